import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '../i18n';
import { Touchable } from '../main/components/buttons/Touchable';
import { Icon } from '../main/components/icons/Icon';
import { Colors, Metrics } from '../main/theme';

const quiet = Colors.hexToRGBA(Colors.primaryText, 0.5);

/** How far a message has come: on its way or failed, else how many of the others have read it. */
const looks = {
  failure: { iconName: 'warning_full', color: Colors.paleTigerOrange },
  sending: { iconName: 'circle', color: quiet },
  unread: { iconName: 'check_circle_full', color: quiet },
  partial: { iconName: 'check_read', color: Colors.linkBlue },
  complete: { iconName: 'check_read', color: Colors.linkBlue },
};

interface Props {
  status?: keyof typeof looks;
  style?: StyleProp<ViewStyle>;
  /** Only with it can the mark be pressed. */
  onPress?: () => void;
}

export function MessagingStatus({ status, style, onPress }: Props) {
  if (!status) return null;
  const icon = <Icon {...looks[status]} size={Metrics.icons.smaller} />;
  const label = t(`spoken.messageStatus.${status}`);
  return onPress ? (
    <Touchable aria-label={label} onPress={onPress} style={[styles.button, style]}>
      {icon}
    </Touchable>
  ) : (
    <View role="img" aria-label={label} style={style}>
      {icon}
    </View>
  );
}

const styles = StyleSheet.create({
  // Room for a finger, above the mark: below it the row ends. It takes no more than the mark.
  button: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    width: Metrics.button,
    height: Metrics.button,
    marginHorizontal: (Metrics.icons.smaller - Metrics.button) / 2,
    marginTop: Metrics.icons.smaller + Metrics.tightMargin - Metrics.button,
    marginBottom: -Metrics.tightMargin,
    paddingBottom: Metrics.tightMargin,
  },
});
