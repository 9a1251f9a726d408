import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { CloseButton } from '../../main/components/headers/headerButtons';
import { PatternText } from '../../main/components/text/PatternText';
import { system } from '../../main/platform/system';
import { Colors, Fonts, Metrics } from '../../main/theme';

/** Tells how to see this calendar in another one. */
export default function SyncCalendar() {
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<CloseButton />}
        centerSection={system === 'android' && <HeaderTitle text={t('calendar.sync.headerTitle')} />}
      />
      <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
        <Image source={Images.syncCalendarImage} style={styles.picture} />
        <Text style={styles.title}>{t('calendar.sync.title')}</Text>
        <Text style={styles.text}>{t('calendar.sync.description')}</Text>
        <Step
          number="1."
          text={t('calendar.sync.firstInstruction')}
          pattern={t('calendar.sync.firstInstructionPattern')}
        />
        <Step
          number="2."
          text={t('calendar.sync.secondInstruction')}
          pattern={t('calendar.sync.secondInstructionPattern')}
        />
      </ScrollView>
    </>
  );
}

function Step({ number, text, pattern }: { number: string; text: string; pattern: string }) {
  return (
    <View style={styles.step}>
      <Text style={styles.text}>{number}</Text>
      <PatternText pattern={pattern} style={[styles.text, styles.instruction]}>
        {text}
      </PatternText>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.primary },
  content: { gap: Metrics.largeMargin, padding: Metrics.xlargeMargin },
  picture: { alignSelf: 'center' },
  title: { ...Fonts.sub('medium'), lineHeight: 23 },
  text: { ...Fonts.sub(), lineHeight: 23 },
  step: { flexDirection: 'row', gap: Metrics.smallMargin },
  instruction: { flex: 1 },
});
