import type { Event } from '../../../models/event';
import { Meeting } from '../../../models/meeting';
import { Schedule } from '../../../models/trades/schedule';
import { Absence } from '../absence';

type Person = { id?: number };

/** Whether somebody may change the item: a meeting of their own, or their own task while nobody trades it. */
export function canEdit(event: Event, me?: Person) {
  if (event instanceof Meeting) return event.isHost(me);
  return event instanceof Schedule && !!me && event.account?.id === me.id && !event.hasChangeRequests();
}

export function canRemove(event: Event, me?: Person) {
  if (event instanceof Schedule) return !event.hasChangeRequests() && !!event.unassignable;
  return event instanceof Meeting ? event.isHost(me) : event instanceof Absence;
}
