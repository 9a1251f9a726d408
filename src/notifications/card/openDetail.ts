import { openRoute } from '../../main/navigation/NavigationService';
import { parseTime } from '../../models/record';
import type { Notification } from '../notification';
import type { getDetail } from './rules';

/** Opens what a notification is about with what is known of it; the screen loads the rest. */
export function openDetail(notification: Notification, detail: ReturnType<typeof getDetail>) {
  if (detail === 'shift') {
    const shift = notification.getShift();
    if (shift?.id) openRoute('shift', { shift });
    return;
  }
  const { task } = notification;
  if (!task?.eventId) return;
  const { eventId, rrule, startText, dateRanges } = task;
  // Without its start a series would show its first day, and be answered for that one.
  if (detail === 'meeting') openRoute('meeting', { eventId, selectedDate: rrule ? startText : undefined });
  else openRoute('eventDetail', { event: undefined, eventId, date: parseTime(dateRanges?.[0]?.startDate) });
}
