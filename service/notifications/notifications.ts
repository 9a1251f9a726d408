import { person } from '../contacts/people';
import type { NotificationContent, NotificationEntry } from '../entities/notifications';
import type { Instant } from '../frame/clock';
import { timeText } from '../frame/time';
import type { Store, Viewer } from '../store';
import { sendPush } from './push';

/** Somebody is told of something, or asked to do something about it. */
export interface Notice {
  id: number;
  accountId: number;
  initiatedAt: Instant;
  initiatedById: number;
  /** An activity; otherwise an action is required. */
  log: boolean;
  /** What it is about, such as "trade 81": whoever answers there withdraws it here. */
  about: string;
  /** Made anew for each answer, so that it shows things as they are then. */
  content: (viewer: Viewer) => NotificationContent;
}

export function notify(store: Store, notice: Omit<Notice, 'id' | 'initiatedAt'>): void {
  const { accountId, log } = notice;
  const id = store.newId('notice');
  store.notices.push({ ...notice, id, initiatedAt: store.clock.now() });
  if (log) return;
  const french = store.account(accountId).language === 'fr_CA';
  sendPush(store, accountId, {
    notification_id: id,
    title: french ? 'Action requise' : 'Action required',
    body: french ? 'Ouvrez vos notifications pour y répondre.' : 'Open your notifications to answer.',
    channel: 'default',
    sound: 'ding.mp3',
    priority: 'high',
  });
}

/** The matter is settled: nobody, or not this account, has to do anything about it any more. */
export function withdrawNotices(store: Store, about: string, accountId?: number): void {
  store.notices = store.notices.filter(
    (notice) => notice.log || notice.about !== about || (accountId !== undefined && notice.accountId !== accountId),
  );
}

/** Newest first. */
export function noticesOf(store: Store, accountId: number, log: boolean): Notice[] {
  return store.notices
    .filter((notice) => notice.accountId === accountId && notice.log === log)
    .sort((a, b) => b.initiatedAt - a.initiatedAt || b.id - a.id);
}

export function notificationEntry(viewer: Viewer, notice: Notice): NotificationEntry {
  return {
    id: notice.id,
    initiatedAt: timeText(notice.initiatedAt),
    initiatedBy: person(viewer, viewer.store.account(notice.initiatedById)),
    pending: !notice.log,
    log: notice.log,
    read: false,
    ...notice.content(viewer),
  };
}
