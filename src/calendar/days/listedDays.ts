import moment, { type Moment } from 'moment-timezone';
import { toDayString } from '../../i18n';
import { useScaledHeight } from '../../main/theme';
import type { Event } from '../../models/event';
import { isOverlapping } from './EventListItem';

/** How high the name of a day stands above its rows. */
export const DAY_BAND = 28;

/** One day of the listing. The heights of all rows are known, so its place is too. */
export interface ListedDay {
  /** Such as "2026-03-10". */
  key: string;
  date: Moment;
  rows: { event: Event; height: number }[];
  top: number;
  /** Of its rows, without the header above them. */
  height: number;
}

/** The days on which these items start. They come sorted. */
export function useListedDays(events: Event[]) {
  const headerHeight = useScaledHeight(DAY_BAND);
  const rowHeight = useScaledHeight(56);
  const overlappingHeight = useScaledHeight(82);
  const days = listDays(events, headerHeight, (event) => (isOverlapping(event) ? overlappingHeight : rowHeight));
  return { days, headerHeight };
}

function listDays(events: Event[], headerHeight: number, heightOf: (event: Event) => number): ListedDay[] {
  const days: ListedDay[] = [];
  for (const event of events) {
    if (!event.startTime) continue;
    const key = toDayString(event.startTime);
    let day = days.at(-1);
    if (day?.key !== key) {
      const top = day ? day.top + headerHeight + day.height : 0;
      day = { key, date: moment(key), rows: [], top, height: 0 };
      days.push(day);
    }
    const height = heightOf(event);
    day.rows.push({ event, height });
    day.height += height;
  }
  return days;
}

/** Where the listing stands for a day: there, else at the last day before it that has something, else at its start. */
export const listedDayFor = (days: ListedDay[], key: string) => days.findLast((day) => day.key <= key) ?? days[0];
