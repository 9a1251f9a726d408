import { nowWithTimezone } from '../../../i18n';
import { useClose } from '../../../main/navigation/useClose';
import { useLoaded } from '../../../main/navigation/useLoaded';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import type { Event } from '../../../models/event';
import { fetchDays } from '../eventActions';

/** An item of the calendar, as it is by now. When it isn't there any more, or has become something else, the screen closes. */
export function useShownItem<Item extends Event>(opened: Item) {
  const close = useClose();
  const token = useSelector(getUserToken);
  const { value = opened } = useLoaded(async () => {
    const { id, startTime = nowWithTimezone() } = opened;
    // The days of an absence share its id, and begin at another moment when their reader has moved to another time zone.
    const isSameDay = (item: Event) => Math.abs(startTime.diff(item.startTime, 'hours')) < 12;
    // A request has the id of the shift it leads to.
    const isIt = (item: Event): item is Item =>
      item.id === id && item.constructor === opened.constructor && isSameDay(item);
    const now = (await fetchDays(token, startTime)).getAll().find(isIt);
    if (!now) close();
    return now;
  });
  return value;
}
