import { StyleSheet, Text, View } from 'react-native';
import { capitalized, displayDate, t, tCode } from '../../../i18n';
import { ApplicationStyles, Fonts } from '../../../main/theme';
import type { Absence } from '../absence';
import { CommentSection } from './CommentSection';
import { EventDetailRow } from './EventDetailRow';

/** What the absence keeps away, when it begins, and what was said about it last. */
export function AbsenceDetailInformation({ absence }: { absence: Absence }) {
  const { startTime, allDay, slots, restrictionKind, lastComment } = absence;
  const dayFormat = allDay ? 'long_day_month_date_year' : 'long_day_month_date_year_hour_minute';
  return (
    <>
      {(restrictionKind === 'oncall' || restrictionKind === 'normal') && (
        <>
          <EventDetailRow icon={restrictionKind === 'oncall' ? 'on_call_only' : 'task_only'}>
            <Text style={styles.text}>{absence.displayRestrictionKind()}</Text>
          </EventDetailRow>
          <View style={ApplicationStyles.separator} />
        </>
      )}
      <EventDetailRow icon="time">
        {startTime && <Text style={styles.start}>{capitalized(displayDate(dayFormat, startTime))}</Text>}
        {(allDay || slots.length > 0) && (
          <Text style={styles.text}>
            {allDay ? t('calendar.event.allDaySlot') : slots.map((slot) => tCode('calendar.event', slot)).join(' - ')}
          </Text>
        )}
      </EventDetailRow>
      <View style={ApplicationStyles.separator} />
      {!!lastComment && <CommentSection comment={lastComment} />}
    </>
  );
}

const styles = StyleSheet.create({
  start: { ...Fonts.sub('medium'), lineHeight: 24 },
  text: { ...Fonts.sub(), lineHeight: 24 },
});
