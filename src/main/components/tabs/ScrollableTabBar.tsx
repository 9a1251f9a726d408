/*
 * Draws a row of equally wide tabs in one of three looks, with a badge on those that have
 * something new behind them. The mode picks the colours, decides whether a label is drawn as text
 * or as a glyph, and changes what a badge may say. Which tab is active comes from the parent, and
 * a press only reports its index through `goToPage`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { getMessagingCommunicationsAvailable } from '../../session/products';
import { useSelector } from '../../store/hooks';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { Badge } from './Badge';

export const TabBarModes = { DEFAULT: 'default', ATTENDEES: 'attendees', NOTIFICATIONS: 'notifications' } as const;

export interface TabBarProps {
  mode?: (typeof TabBarModes)[keyof typeof TabBarModes];
  /** What is new behind each tab, by its label. */
  badgesCounts?: Record<string, number>;
  /** By the tab's place. For attendees, whose labels are glyphs. */
  attendeesCount?: number[];
  /** The colour behind the tabs of attendees. */
  tabsColor?: string;
  /**
   * Not called by the bar itself: `ScrollableTabView` calls it from its `goToPage`, once it has
   * started to turn the page.
   */
  onPressTab?: (index: number) => void;
}

interface Props {
  tabBarProps?: TabBarProps;
  /**
   * Each label is also the React key and the name under which its badge is looked up, so no two
   * may be alike. For attendees they are glyph names.
   */
  tabs: string[];
  activeTab: number;
  goToPage?: (index: number) => void;
}

const faded = Colors.hexToRGBA(Colors.primary, 0.7);
/**
 * In each pair the first colour is for the active tab, the second for the others.
 */
const looks = {
  default: {
    background: Colors.primary,
    underline: [Colors.wood, Colors.primary],
    label: [Colors.primaryText, Colors.hexToRGBA(Colors.primaryText, 0.8)],
  },
  attendees: { background: undefined, underline: [Colors.primary, Colors.divider], label: [Colors.primary, faded] },
  notifications: {
    background: Colors.wood,
    underline: [Colors.brightGreen, Colors.divider],
    label: [Colors.primary, faded],
  },
};

/** What the glyphs of attendees' tabs say to those who can't see them. */
const answers: Partial<Record<string, 'coming' | 'notComing' | 'noAnswer'>> = {
  check_circle: 'coming',
  close_circle: 'notComing',
  question_mark_circle: 'noAnswer',
};

export function ScrollableTabBar({ tabBarProps = {}, tabs, activeTab, goToPage }: Props) {
  const { mode = TabBarModes.DEFAULT, badgesCounts = {}, attendeesCount = [], tabsColor } = tabBarProps;
  const hasCommunications = useSelector((state) => getMessagingCommunicationsAvailable(state));
  // A default in destructuring applies only to `undefined`, so `tabsColor` has an effect for
  // attendees alone; the other modes bring their own background.
  const { background = tabsColor, underline, label } = looks[mode];

  // Gives `undefined` for no badge, 0 for a dot and a positive number for a count. For
  // notifications, 5 required actions stay 5, while 7 activities become 0, a dot.
  const badgeOf = (tab: string) => {
    const count = badgesCounts[tab] ?? 0;
    if (count <= 0) return undefined;
    if (mode === TabBarModes.NOTIFICATIONS) {
      // Compared with the translated text, so the caller's labels and the keys of `badgesCounts`
      // must come from the same translations.
      if (tab === t('notification.actionRequired')) return count;
      // Of the activities it says only that there are new ones.
      return tab === t('notification.activity') ? 0 : undefined;
    }
    // The messages tab shows its count only to accounts with communications; other tabs don't
    // depend on that.
    return tab === t('messaging.tabs.messages') && !hasCommunications ? undefined : count;
  };

  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map((tab, index) => {
        const look = index === activeTab ? 0 : 1;
        const color = label[look];
        const badge = badgeOf(tab);
        // A glyph without an entry leaves this `undefined`, and then the tab gets no `aria-label`
        // either.
        const answer = mode === TabBarModes.ATTENDEES ? answers[tab] : undefined;
        return (
          <Touchable
            key={tab}
            role="tab"
            aria-label={answer && `${t(`spoken.${answer}`)} ${attendeesCount[index]}`}
            aria-selected={index === activeTab}
            onPress={() => goToPage?.(index)}
            style={[styles.tab, { backgroundColor: background, borderColor: underline[look] }]}
          >
            {mode === TabBarModes.ATTENDEES ? (
              <>
                <IconTolvix name={tab as TolvixGlyph} size={Metrics.icons.small} color={color} />
                <Text style={[Fonts.small(), styles.count, { color }]}>{attendeesCount[index]}</Text>
              </>
            ) : (
              <Text numberOfLines={1} style={[Fonts.small('medium'), styles.label, { color }]}>
                {tab}
              </Text>
            )}
            {badge !== undefined && <Badge notificationsCount={badge} style={styles.badge} emptyStyle={styles.badge} />}
          </Touchable>
        );
      })}
    </View>
  );
}

/**
 * `badge` undoes the absolute placing that `Badge` has by default, so the disc stands in line
 * after the label. It is passed as both styles to place dot and count alike.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    backgroundColor: Colors.primary,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)',
    zIndex: Metrics.elevation.medium,
  },
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: Metrics.button,
    paddingHorizontal: Metrics.tinyMargin,
    borderBottomWidth: Metrics.border.xsmall,
  },
  label: { flexShrink: 1 },
  count: { paddingLeft: Metrics.tinyMargin },
  badge: { position: 'relative', top: 0, right: 0, marginLeft: Metrics.tinyMargin },
});
