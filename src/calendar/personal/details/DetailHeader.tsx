import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { CircleButton } from '../../../main/components/buttons/CircleButton';
import { bySystem } from '../../../main/platform/system';
import { Colors, Fonts, Metrics } from '../../../main/theme';

interface Props {
  title?: string;
  mainColor?: string;
  /** Shows a pen over the lower edge. */
  onEdit?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The name of an item, in the colour of the header that it continues. */
export function DetailHeader({ title, mainColor = Colors.aquaGreen, onEdit, style }: Props) {
  return (
    <View style={[styles.bar, { backgroundColor: mainColor }, onEdit ? styles.withPen : styles.withoutPen, style]}>
      <Text role="heading" numberOfLines={6} style={styles.title}>
        {title}
      </Text>
      {onEdit && (
        <CircleButton
          label={t('actions.edit')}
          color={Colors.androidEditButton}
          icon={{ name: 'pen_full', color: Colors.wood }}
          onPress={onEdit}
          style={styles.pen}
        />
      )}
    </View>
  );
}

const PEN = Metrics.button + Metrics.tightMargin;

const styles = StyleSheet.create({
  bar: {
    paddingBottom: Metrics.largeMargin,
    paddingHorizontal: Metrics.xregularMargin,
    zIndex: Metrics.elevation.medium,
  },
  withPen: { paddingLeft: 4 * Metrics.largeMargin, marginBottom: Metrics.xlargeMargin },
  withoutPen: { marginBottom: bySystem({ android: Metrics.smallMargin, ios: 0 }) },
  title: { ...Fonts.secondary('medium'), lineHeight: 26 },
  pen: { position: 'absolute', left: Metrics.largeMargin, bottom: -PEN / 2, width: PEN, height: PEN },
});
