import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { ListRow } from '../lists/ListRow';

interface Props {
  label: string;
  onPress?: () => void;
  selected?: boolean;
  iconName?: TolvixGlyph;
  iconSize?: number;
  selectedIconColor?: string;
  subItem?: boolean;
  /** A count at the end, shown above 0. */
  chip?: { count: number; color: string };
  disabled?: boolean;
  /** A choice on the edge of lists instead of drawers, marked with a check mark instead of a tint. */
  checkCircle?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A place that a drawer leads to. A damaged name costs its row. */
export const DrawerMenuItem = (props: Props) => <ListRow record={props.label} draw={() => <Item {...props} />} />;

function Item({
  label,
  onPress,
  selected = false,
  iconName,
  iconSize = Metrics.icons.small,
  selectedIconColor = Colors.accent,
  subItem = false,
  chip,
  disabled = false,
  checkCircle = false,
  style,
  textStyle,
}: Props) {
  const labelStyle = subItem ? Fonts.sub() : Fonts.small(selected ? 'medium' : 'regular');
  return (
    <Touchable
      aria-selected={selected}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, selected && !checkCircle && styles.tinted]}
      pressedStyle={styles.tinted}
    >
      <View style={[styles.content, !iconName && styles.spread, checkCircle && styles.listed, style]}>
        {iconName && <IconTolvix name={iconName} size={iconSize} color={selected ? selectedIconColor : Colors.wood} />}
        <Text
          style={[
            labelStyle,
            styles.label,
            { color: selected || checkCircle ? Colors.primaryText : Colors.linkBlue },
            textStyle,
          ]}
        >
          {label}
        </Text>
        {chip && chip.count > 0 && (
          <View style={[styles.chip, { backgroundColor: chip.color }]}>
            <Text style={styles.count}>{chip.count}</Text>
          </View>
        )}
      </View>
      {selected && checkCircle && (
        <IconTolvix
          name="check_circle_full"
          color={Colors.royalBlue}
          size={Metrics.icons.normal}
          style={styles.check}
        />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: Metrics.button, backgroundColor: Colors.primary },
  tinted: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1) },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.regularMargin,
    paddingLeft: Metrics.largeMargin,
    paddingRight: Metrics.smallMargin,
  },
  spread: { justifyContent: 'space-between' },
  listed: { paddingLeft: Metrics.xregularMargin },
  label: { flexShrink: 1 },
  chip: { paddingHorizontal: Metrics.tinyMargin, borderRadius: Metrics.icons.normal },
  count: { ...Fonts.xsmall('medium'), color: Colors.primary, margin: Metrics.hairlineMargin },
  check: { marginLeft: Metrics.smallerMargin, marginRight: Metrics.xregularMargin },
});
