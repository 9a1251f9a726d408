/** The kinds of entries that the service sends, by what they are about. */
export const notificationKinds = {
  exchange: [
    'exchange_created',
    'exchange_to_accept',
    'exchange_to_approve',
    'exchange_to_process',
    'exchange_completed',
    'exchange_cancelled',
  ],
  transfer: [
    'transfer_created',
    'transfer_to_accept',
    'transfer_to_approve',
    'transfer_to_process',
    'transfer_completed',
    'transfer_cancelled',
  ],
  marketplace: ['marketplace_offer_created', 'marketplace_exchange_proposition', 'marketplace_cancelled'],
  /** A planner offers a task that nobody holds. */
  shortage: ['marketplace_shortage_offer_created'],
  meeting: [
    'invite_event',
    'invite_recurring_event',
    'update_event',
    'update_recurring_event',
    'update_event_log',
    'update_recurring_event_log',
    /** A guest answered. */
    'update_participant',
    'cancel_event',
    'cancel_recurring_event',
  ],
  ownership: [
    'meeting_ownership_pending',
    'meeting_ownership_accepted',
    'meeting_ownership_refused',
    'meeting_ownership_cancelled',
  ],
  absence: [
    'absence_created',
    'absence_to_accept',
    'absence_to_approve',
    'absence_to_process',
    'absence_completed',
    'absence_cancelled',
  ],
} as const;

/**
 * The keys of the table, such as 'meeting' or 'absence'. A group added above becomes a member of
 * this union by itself.
 */
export type NotificationType = keyof typeof notificationKinds;
/**
 * The strings of one group, or of all groups when no type is given: NotificationKind<'shortage'>
 * is just 'marketplace_shortage_offer_created'. This rests on the table's "as const"; without it
 * each list would be a string[] and the union would widen to string, so a misspelt kind would no
 * longer be caught.
 */
export type NotificationKind<Type extends NotificationType = NotificationType> =
  (typeof notificationKinds)[Type][number];
