import { useIsFocused } from '@react-navigation/native';
import type { Moment } from 'moment-timezone';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { startOfWeek, toDayString } from '../../i18n';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { latest } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionUnpaidGroups } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import type { Json } from '../../models/record';
import { PromoGroup } from '../../promo/pages';
import { Calendar } from '../days/Calendar';
import type { EventsPerDay } from '../days/dayMarks';
import { EventListingPlaceholder } from '../days/listNotices';
import { useNewDay } from '../days/useNewDay';
import { alertCalendarMenuFetchingFailure, fetchContextualMenu } from '../personal/calendarMenuActions';
import { isCalendarMenuFetching, isCalendarsMenuLoaded } from '../personal/calendarMenuState';
import { fetchFavorites } from './favorites/favoritesActions';
import { GroupAPI } from './GroupAPI';
import { GroupCalendarNavBar } from './GroupCalendarNavBar';
import { fetchRequirements } from './groupActions';
import type { GroupCalendarMenuItem } from './groupCalendarMenuItem';
import { getCurrentGroup, getGroupCalendarSelectedDate, getGroups, selectDate } from './groupState';
import { RequirementListing } from './RequirementListing';

/** Who works in a group, day by day. */
export default function GroupCalendar() {
  const dispatch = useDispatch();
  const hasGroups = useSelector(getGroups).length > 0;
  const group = useSelector(getCurrentGroup);
  const isLoaded = useSelector(isCalendarsMenuLoaded);
  const isFetching = useSelector(isCalendarMenuFetching);
  const isFocused = useIsFocused();
  const isOpeningRef = useRef(true);

  const loadMenu = () => dispatch(fetchContextualMenu());
  const wasFetching = useRef(isFetching);
  const tellOfFailure = useEffectEvent(() => {
    if (wasFetching.current && !isFetching && !isLoaded && isFocused) alertCalendarMenuFetchingFailure(loadMenu);
    wasFetching.current = isFetching;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it tells of the end of a load
  useEffect(() => tellOfFailure(), [isFetching]);

  return (
    <>
      <GroupCalendarNavBar />
      {hasGroups ? (
        // Nothing of one group may stand below the name of another.
        group && <Schedule key={group.id} group={group} isOpeningRef={isOpeningRef} />
      ) : isLoaded ? (
        <PromoGroup />
      ) : isFetching ? (
        <EventListingPlaceholder />
      ) : (
        <LoadingFailed onRetry={loadMenu} />
      )}
    </>
  );
}

interface ScheduleProps {
  group: GroupCalendarMenuItem;
  /** By its name the React Compiler knows that it may be written to. */
  isOpeningRef: RefObject<boolean>;
}

function Schedule({ group, isOpeningRef }: ScheduleProps) {
  const dispatch = useDispatch();
  const selectedDate = useSelector(getGroupCalendarSelectedDate);
  const isUnpaid = useSelector(getSessionUnpaidGroups).some(({ id }) => id === group.id);
  const { marks, mark } = useMarkedDays(group);

  const day = toDayString(selectedDate);
  const month = day.slice(0, 7);
  const load = (isQuiet = false) => dispatch(fetchRequirements(group, selectedDate, isQuiet));
  // An unpaid group is asked for only when the user turns to it, or to another of its days.
  const isAsked = () => !(isOpeningRef.current && isUnpaid);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it ends with the group and the day that it opened with
  useEffect(
    () => () => {
      isOpeningRef.current = false;
    },
    [day],
  );
  useUpToDate((occasion) => isAsked() && load(occasion !== 'opened'), day);
  useUpToDate(() => isAsked() && mark(selectedDate), month);
  useEffect(() => {
    dispatch(fetchFavorites());
  }, [dispatch]);

  useNewDay(selectedDate, (today) => dispatch(selectDate(today)));

  return (
    <Calendar
      toggleWeekOnDateSelect
      selectedDate={selectedDate}
      onDateSelected={(date) => dispatch(selectDate(date))}
      eventsPerDay={marks}
    >
      <RequirementListing day={day} onReload={() => load()} />
    </Calendar>
  );
}

/** The days on which the group has anything, around the month shown. */
function useMarkedDays(group: GroupCalendarMenuItem) {
  const token = useSelector(getUserToken);
  const [marks, setMarks] = useState<EventsPerDay>();
  const [newLoad] = useState(latest);
  const mark = async (date: Moment) => {
    const isLatest = newLoad();
    const start = startOfWeek(date.clone().subtract(1, 'month').startOf('month'));
    const end = date.clone().add(1, 'month').add(6, 'weeks');
    try {
      const { data } = await GroupAPI.fetchGroupCalendarEventsSummary(token, group, start, end);
      const days = data.summary.filter((entry: Json) => entry.has_event);
      if (isLatest()) setMarks(Object.fromEntries(days.map((entry: Json) => [entry.date, { items: 1 }])));
    } catch {
      // The marks only help; those from before stay.
    }
  };
  return { marks, mark };
}
