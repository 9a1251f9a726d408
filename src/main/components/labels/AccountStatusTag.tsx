import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';

const tags = {
  inactive: { text: 'contact.inactive', backgroundColor: Colors.hexToRGBA(Colors.nightSky, 0.1) },
  noMessaging: { text: 'contact.noMessaging', backgroundColor: Colors.hexToRGBA(Colors.paleTigerOrange, 0.2) },
  betaMessaging: { text: 'contact.betaMessaging', backgroundColor: Colors.blue100 },
} as const;

/** Says beside a name how far somebody can be written to. */
export function AccountStatusTag({ type }: { type: keyof typeof tags }) {
  const { text, backgroundColor } = tags[type];
  return (
    <Text numberOfLines={1} style={[styles.tag, { backgroundColor }]}>
      {t(text)}
    </Text>
  );
}

const styles = StyleSheet.create({
  tag: {
    ...Fonts.xsmall('medium'),
    color: Colors.onSurface.primary,
    alignSelf: 'center',
    textAlign: 'center',
    flexShrink: 0,
    marginLeft: Metrics.smallerMargin,
    paddingHorizontal: Metrics.smallerMargin,
    paddingVertical: Metrics.hairlineMargin,
    borderRadius: Metrics.radius.buttonCorners,
  },
});
