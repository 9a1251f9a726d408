import { StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n';
import { Touchable } from '../main/components/buttons/Touchable';
import { IconTolvix } from '../main/components/icons/glyphs';
import { Colors, Fonts, Metrics } from '../main/theme';

interface Props {
  /** "messaging" speaks of a group, anything else of a list. */
  type?: string;
  onPress?: () => void;
}

/** Warns that some of those written to have moved to another messaging, and shows who. */
export function MessagingBetaCard({ type = 'messaging', onPress }: Props) {
  const recipients = t(`sharedMessaging.betaCard.${type === 'messaging' ? 'groupType' : 'listType'}`);
  return (
    <View style={styles.card}>
      <IconTolvix name="warning" size={Metrics.icons.small} color={Colors.warning} style={styles.icon} />
      <View style={styles.texts}>
        <Text style={styles.text}>{t('sharedMessaging.betaCard.description', { type: recipients })}</Text>
        <Touchable onPress={onPress} style={styles.link}>
          <Text style={styles.linkText}>{t('sharedMessaging.betaCard.seeUsers')}</Text>
        </Touchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: Metrics.littleMargin,
    margin: Metrics.smallMargin,
    paddingTop: Metrics.littleMargin,
    paddingHorizontal: Metrics.littleMargin,
    borderLeftWidth: Metrics.border.small,
    borderColor: Colors.warning,
    borderRadius: Metrics.radius.buttonCorners,
    backgroundColor: Colors.primary,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)',
  },
  icon: { marginTop: 1 },
  texts: { flex: 1 },
  text: { ...Fonts.small(), lineHeight: 20 },
  link: { alignSelf: 'flex-start', minHeight: Metrics.button, justifyContent: 'center' },
  linkText: { ...Fonts.small('bold'), textDecorationLine: 'underline' },
});
