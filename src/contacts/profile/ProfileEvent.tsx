/*
 * Lays out one event as a row: its time period, a thin bar in its group's colour, then its name
 * with the group's acronym beneath. The event arrives complete as a prop; only the colour is read
 * from the store.
 */
import { StyleSheet, Text, View } from 'react-native';
import { EventTimePeriod } from '../../calendar/days/EventTimePeriod';
import { getGroupColor } from '../../calendar/personal/personalCalendarState';
import { useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Event } from '../../models/event';

/** Something that a colleague does at this moment. */
export function ProfileEvent({ event }: { event: Event }) {
  // An event may have no group: the selector then gets undefined, and the acronym below is left
  // out.
  const color = useSelector((state) => getGroupColor(state, event.group));
  return (
    <View style={styles.row}>
      <EventTimePeriod event={event} />
      <View style={[styles.bar, { backgroundColor: color }]} />
      <View style={styles.texts}>
        <Text style={styles.name}>{event.name}</Text>
        {event.group && <Text style={styles.group}>{event.group.acronym}</Text>}
      </View>
    </View>
  );
}

/**
 * The bar has no height of its own: alignSelf 'stretch' overrides the row's centring, so it grows
 * with the texts.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Metrics.listItem.normal,
    paddingVertical: Metrics.smallerMargin,
    paddingRight: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  bar: { alignSelf: 'stretch', width: Metrics.border.small, marginRight: Metrics.littleMargin },
  texts: { flex: 1 },
  name: Fonts.sub(),
  group: { ...Fonts.small(), color: Colors.onSurface.secondary },
});
