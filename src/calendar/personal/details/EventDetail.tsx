import type { Moment } from 'moment-timezone';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { nowWithTimezone, t } from '../../../i18n';
import { StateBand } from '../../../main/components/cards/StateBand';
import { LoadingFailed } from '../../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { useParams } from '../../../main/navigation/useParams';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Metrics } from '../../../main/theme';
import type { Event } from '../../../models/event';
import { Absence } from '../absence';
import { fetchEvents } from '../personalCalendarActions';
import { getEvents } from '../personalCalendarState';
import { AbsenceDetailInformation } from './AbsenceDetailInformation';
import { DefaultEventNavBar } from './DefaultEventNavBar';
import { EventTextField } from './EventTextField';
import { useShownItem } from './useShownItem';

/** An absence, of which the calendar holds all there is to tell. */
export default function EventDetail() {
  const params = useParams<'eventDetail'>();
  if (params.event) return <Detail event={params.event} />;
  // Another one may be opened on the same screen.
  return <NotifiedAbsence key={params.eventId} {...params} />;
}

/** The absence that a notification names. Its month is loaded when the calendar doesn't hold it. */
function NotifiedAbsence({ eventId, date }: { eventId: number; date?: Moment }) {
  const dispatch = useDispatch();
  const [hasAsked, setAsked] = useState(false);
  const held = useSelector((state) => {
    // The days of an absence share its id, and may have been removed one by one.
    const days = getEvents(state).absences.filter(({ id }) => id === eventId);
    return days.find(({ startTime }) => date?.isSame(startTime, 'day')) ?? (hasAsked || !date ? days[0] : undefined);
  });
  // The calendar may turn to another month meanwhile.
  const [found, setFound] = useState(held);
  if (held && held !== found) setFound(held);

  const load = async () => {
    setAsked(false);
    await dispatch(fetchEvents(date ?? nowWithTimezone()));
    setAsked(true);
  };
  useUpToDate(() => !found && load());

  if (found) return <Detail event={found} />;
  return (
    <>
      <DefaultEventNavBar />
      {hasAsked ? <LoadingFailed onRetry={load} /> : <PlaceholderRows count={2} avatarSize={Metrics.icons.small} />}
    </>
  );
}

function Detail({ event: known }: { event: Event }) {
  const event = useShownItem(known);
  return (
    <>
      <DefaultEventNavBar event={event} />
      <ScrollView style={styles.body} contentContainerStyle={styles.content}>
        {event instanceof Absence && <AbsenceDetailInformation absence={event} />}
        {event.hasLocation() && (
          <>
            <EventTextField icon="location" fieldTitle={t('calendar.location')} fieldText={event.location} />
            <View style={ApplicationStyles.separator} />
          </>
        )}
        {event.hasDescription() && (
          <EventTextField icon="description" fieldTitle={t('calendar.description')} fieldText={event.description} />
        )}
      </ScrollView>
      {event.isPending() && <StateBand color="brightGreen" text={t('calendar.event.awaitingApproval')} />}
    </>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  content: { paddingBottom: Metrics.xlargeMargin },
});
