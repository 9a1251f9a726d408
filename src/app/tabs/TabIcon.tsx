import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '../../main/components/buttons/Touchable';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { type DrawnIconName, Icon } from '../../main/components/icons/Icon';
import { Badge } from '../../main/components/tabs/Badge';
import { Colors, Fonts, Metrics } from '../../main/theme';

interface TabIconProps {
  title: string;
  /** The name of a drawing, or the glyph itself, drawn in the colour it is given. */
  icon: DrawnIconName | ((color: string) => ReactNode);
  selected: boolean;
  /** Dimmed; it still reacts. */
  disabled?: boolean;
  notificationsCount?: number;
  /** Something waits behind the tab that matters more than a count. */
  warning?: boolean;
  /** For a tab that opens a menu in place of a screen. */
  expanded?: boolean;
  onPress: () => void;
}

/** Five titles stand side by side: however large the phone's texts are, these grow no further. */
const LARGEST_TITLE = 1.4;

/** Quiet beside the selected tab, and still readable at night. */
const resting = Colors.hexToRGBA(Colors.nightSky, 0.7);

/** One tab of the bar at the bottom. */
export function TabIcon({
  title,
  icon,
  selected,
  disabled = false,
  notificationsCount = 0,
  warning = false,
  expanded,
  onPress,
}: TabIconProps) {
  const color = selected ? Colors.wood : resting;
  return (
    <Touchable
      role={expanded === undefined ? 'tab' : 'button'}
      aria-selected={expanded === undefined ? selected : undefined}
      aria-expanded={expanded}
      onPress={onPress}
      style={[styles.tab, disabled && styles.dimmed]}
      pressedStyle={null}
    >
      <View style={styles.glyph}>
        {typeof icon === 'string' ? <Icon iconName={icon} size={Metrics.icons.normal} color={color} /> : icon(color)}
        {warning && (
          <View style={styles.warning}>
            <Icon iconName="error_full" size={Metrics.icons.smaller} color={Colors.foxOrange} />
          </View>
        )}
        {!warning && notificationsCount > 0 && <Badge notificationsCount={notificationsCount} style={styles.badge} />}
      </View>
      <Text numberOfLines={1} maxFontSizeMultiplier={LARGEST_TITLE} style={[styles.title, { color }]}>
        {title}
      </Text>
    </Touchable>
  );
}

/** A sheet of the calendar that shows the day of the month. */
export function DayGlyph({ day, color }: { day: number; color: string }) {
  return (
    <View>
      <Icon iconName="calendar" size={Metrics.icons.normal} color={color} />
      <Text allowFontScaling={false} aria-hidden style={[styles.day, { color }]}>
        {day}
      </Text>
    </View>
  );
}

/** A plus that reads as a cross while the menu is open. */
export function MoreGlyph({ isOpen, color }: { isOpen: boolean; color: string }) {
  return (
    <IconTolvix
      name={isOpen ? 'plus_circle_full' : 'plus_circle'}
      size={Metrics.icons.normal}
      color={color}
      style={isOpen && styles.turned}
    />
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Metrics.hairlineMargin },
  dimmed: { opacity: 0.2 },
  glyph: { paddingHorizontal: Metrics.smallMargin },
  badge: { top: -Metrics.hairlineMargin },
  warning: { position: 'absolute', top: -2, right: 4, borderRadius: 9, backgroundColor: Colors.primary },
  title: Fonts.xxsmall(),
  day: {
    ...Fonts.xxsmall('medium'),
    position: 'absolute',
    top: 9,
    width: '100%',
    lineHeight: 14,
    textAlign: 'center',
  },
  turned: { transform: [{ rotate: '45deg' }] },
});
