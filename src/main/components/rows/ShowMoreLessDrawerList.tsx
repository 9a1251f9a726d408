/*
 * Shows a titled group of drawer rows, cut to a minimum number until the caller asks for all, with
 * a button below to switch between the two. It keeps no state: presses go out through callbacks,
 * and the list changes only when new props come in.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { DrawerMenuItem } from './DrawerMenuItem';

interface DrawerEntry<Value> {
  /** Handed back when the row is pressed. */
  value: Value;
  /**
   * React's key for the row, so it must be unique within the list.
   */
  key: number;
  label: string;
  isSelected: boolean;
}

interface ListProps<Value> {
  title: string;
  list: DrawerEntry<Value>[];
  /**
   * Also the threshold for the button, which appears only when the list is longer than this.
   */
  minItemsDisplayed: number;
  /**
   * Held by the caller, who has to flip it in `onShowMoreLessPress`.
   */
  showAllItems: boolean;
  onItemPress: (value: Value) => void;
  onShowMoreLessPress: () => void;
  mustOrderItemsAlphabetically?: boolean;
  /** For every row. */
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** A group of places in a drawer: the first few until all are asked for. Without any, nothing at all. */
export function ShowMoreLessDrawerList<Value>({
  title,
  list,
  minItemsDisplayed,
  showAllItems,
  onItemPress,
  onShowMoreLessPress,
  mustOrderItemsAlphabetically = false,
  style,
  textStyle,
  titleStyle,
}: ListProps<Value>) {
  if (list.length === 0) return null;
  // `sort` works in place, so a copy keeps the caller's array in its order. Sorting comes before
  // the cut: the few rows shown are the first of the whole list.
  const items = mustOrderItemsAlphabetically ? [...list].sort(byLabel) : list;
  // With 8 entries and a minimum of 5, five rows show and the button counts 3 more; `slice(0,
  // undefined)` then gives all 8. With exactly 5 there is no button.
  return (
    <View>
      <Text role="heading" style={[styles.title, titleStyle]}>
        {title}
      </Text>
      {items.slice(0, showAllItems ? undefined : minItemsDisplayed).map(({ value, key, label, isSelected }) => (
        <DrawerMenuItem
          key={key}
          subItem
          label={label}
          selected={isSelected}
          onPress={() => onItemPress(value)}
          style={[styles.item, style]}
          textStyle={textStyle}
        />
      ))}
      {list.length > minItemsDisplayed && (
        <ShowMoreLessButton
          count={list.length - minItemsDisplayed}
          showAll={showAllItems}
          onPress={onShowMoreLessPress}
        />
      )}
      <View style={ApplicationStyles.separator} />
    </View>
  );
}

/**
 * Compares UTF-16 code units, not by language: "Zoe" comes before "anna". Equal labels keep their
 * order, as `sort` is stable.
 */
const byLabel = (a: { label: string }, b: { label: string }) => (a.label < b.label ? -1 : a.label > b.label ? 1 : 0);

interface ButtonProps {
  /** How many more there are. */
  count: number;
  onPress: () => void;
  showAll: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * `count` is used only while the list is cut; the text for showing less has no number.
 */
export function ShowMoreLessButton({ count, onPress, showAll, style }: ButtonProps) {
  return (
    <Touchable aria-expanded={showAll} onPress={onPress} style={[styles.button, style]}>
      <Text style={styles.buttonText}>{showAll ? t('drawer.showLess') : t('drawer.showMore', { count })}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  title: {
    ...Fonts.small('medium'),
    color: Colors.onSurface.secondary,
    paddingLeft: Metrics.largeMargin,
    paddingTop: Metrics.regularMargin,
    paddingBottom: Metrics.smallMargin,
  },
  item: { paddingVertical: Metrics.smallMargin },
  button: { minHeight: Metrics.button, justifyContent: 'center', paddingLeft: Metrics.largeMargin },
  buttonText: { ...Fonts.small('medium'), color: Colors.linkBlue },
});
