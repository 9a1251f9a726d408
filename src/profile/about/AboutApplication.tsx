import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { openRoute } from '../../main/navigation/NavigationService';
import { applicationVersion, deviceModel, deviceSystem } from '../../main/platform/device';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { DetailRow } from '../DetailRow';
import { ProfilePage } from '../pages';
import { profileStyles } from '../styles';

const separator = <View style={ApplicationStyles.separator} />;

/** Which application runs on what, and on which terms. */
export default function AboutApplication() {
  return (
    <ProfilePage title={t('profile.aboutApplication')}>
      <View style={profileStyles.block}>
        <Title text={t('profile.about.title.applicationInformation')} />
        <DetailRow title={t('profile.about.itemTitles.applicationVersion')} value={applicationVersion} />
        {separator}
        <DetailRow title={t('profile.about.itemTitles.device')} value={deviceModel} />
        {separator}
        <DetailRow title={t('profile.about.itemTitles.osVersion')} value={deviceSystem} />
      </View>
      <View style={profileStyles.block}>
        <Title text={t('profile.about.title.legalInformation')} />
        <NavigableListItem hideArrow onPress={() => openRoute('userAgreement')}>
          <Text style={styles.link}>{t('userAgreement')}</Text>
        </NavigableListItem>
        {separator}
        <NavigableListItem hideArrow onPress={() => openRoute('privacy')}>
          <Text style={styles.link}>{t('privacyStatement')}</Text>
        </NavigableListItem>
      </View>
    </ProfilePage>
  );
}

const Title = ({ text }: { text: string }) => (
  <Text role="heading" style={styles.title}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  title: {
    ...Fonts.big('medium'),
    paddingTop: Metrics.xregularMargin,
    paddingBottom: Metrics.tightMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  link: { ...Fonts.sub(), color: Colors.linkBlue },
});
