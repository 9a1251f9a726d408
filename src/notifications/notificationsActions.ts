import type { RootState } from '../app/store';
import { t } from '../i18n';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { sendChange } from '../main/rest/changes';
import { joinPages, sharedNews } from '../main/rest/latest';
import { getUserToken } from '../main/session/authenticationState';
import type { AsyncAction } from '../main/store/action';
import { fetchMenuContextPane } from '../messaging/communications/messagesMenuActions';
import { badgesFetched } from './badgesState';
import { NotificationAPI } from './NotificationAPI';
import type { Notification } from './notification';
import { actionsRequired } from './notificationActionsState';
import { activities, activitiesCleared } from './notificationActivitiesState';
import { notificationHidden } from './notificationListState';

const lists = {
  actionsRequired: {
    ...actionsRequired,
    held: (state: RootState) => state.notificationActions,
    fetch: NotificationAPI.fetchActionsRequired,
  },
  activities: {
    ...activities,
    held: (state: RootState) => state.notificationActivities,
    fetch: NotificationAPI.fetchActivities,
  },
};
type List = (typeof lists)[keyof typeof lists];

// A load that fails leaves what is held as it was, and the next one brings the news.

export const fetchBadges = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const token = getUserToken(getState());
  if (!token) return;
  const { told } = getState().badges;
  try {
    dispatch(badgesFetched(await NotificationAPI.fetchBadges(token), told));
  } catch {}
};

/** The first pages, as far as the list is held: nobody who has scrolled down loses their place. */
async function fetchHeld({ held, fetch }: List, getState: () => RootState) {
  const { itemPerPage } = held(getState());
  let rows: Notification[] = [];
  for (let page = 1; ; page++) {
    const { notifications, total } = await fetch(getUserToken(getState()), page, itemPerPage);
    rows = joinPages(rows, notifications, ({ id }) => id);
    const isHeldFurther = rows.length < held(getState()).notifications.length;
    if (!isHeldFurther || notifications.length < itemPerPage) return { notifications: rows, total };
  }
}

const reload =
  (list: List): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const held = () => list.held(getState());
    const before = held();
    const isWanted = () => held().clearings === before.clearings;
    dispatch(list.requested());
    try {
      const { notifications, total } = await fetchHeld(list, getState);
      if (!isWanted()) return;
      // What the user hides or answers while the request is under way may still stand in its answer.
      const removed = before.notifications.filter((row) => !held().notifications.some((other) => other.isSame(row)));
      const rows = notifications.filter((row) => !removed.some((other) => other.isSame(row)));
      dispatch(list.fetched(rows, total - (notifications.length - rows.length)));
    } catch {
      if (isWanted()) dispatch(list.failed());
    }
  };

/** Loads both lists, then the folders of the messages that they tell of. */
export const fetchNotifications = (): AsyncAction<Promise<void>> => (dispatch, getState) =>
  sharedNews(`notifications ${getUserToken(getState())}`, async () => {
    await dispatch(reload(lists.actionsRequired));
    await dispatch(reload(lists.activities));
    dispatch(fetchMenuContextPane());
  });

const loadMore =
  (list: List): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { fetching, hasReachedEnd, page, itemPerPage, notifications, total, clearings } = list.held(getState());
    // Without a total no first page has arrived yet.
    if (fetching || hasReachedEnd || !total) return;
    dispatch(list.pageRequested());
    const isWanted = () => list.held(getState()).clearings === clearings;
    try {
      const next = await list.fetch(getUserToken(getState()), page + 1, itemPerPage);
      if (isWanted()) dispatch(list.pageFetched(next.notifications, page + 1));
    } catch {
      if (isWanted()) dispatch(list.pageFailed());
      return;
    }
    // A page may bring only rows that are held, when new entries have moved the others down, or come too late to be
    // joined. A list that doesn't grow doesn't ask again.
    if (list.held(getState()).notifications.length <= notifications.length) await dispatch(loadMore(list));
  };

export const loadMoreActionsRequired = () => loadMore(lists.actionsRequired);
export const loadMoreActivities = () => loadMore(lists.activities);

/** Whether the service lists that entry no more. */
export const isSettled =
  (notification: Notification): AsyncAction<Promise<boolean>> =>
  async (_, getState) => {
    const { held, fetch } = notification.log ? lists.activities : lists.actionsRequired;
    const { itemPerPage } = held(getState());
    for (let page = 1; ; page++) {
      const { notifications, total } = await fetch(getUserToken(getState()), page, itemPerPage);
      if (notifications.some((row) => row.isSame(notification))) return false;
      if (page * itemPerPage >= total) return true;
    }
  };

/** Fails when the service refuses; the entry then stays. */
export const hideNotification =
  (notification: Notification): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { id } = notification;
    await sendChange(
      `notification ${id}: hide`,
      () => NotificationAPI.hideNotification(getUserToken(getState()), id),
      () => dispatch(isSettled(notification)),
    );
    dispatch(notificationHidden(notification));
  };

export const clearActivitiesNotifications = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const [newest] = getState().notificationActivities.notifications;
  try {
    await sendChange(
      'notification log: clear',
      () => NotificationAPI.clearNotifications(getUserToken(getState()), 'log'),
      async () => newest && dispatch(isSettled(newest)),
    );
    dispatch(activitiesCleared());
  } catch (failure) {
    ToastMessage({ text: t('error.unknownError'), failure });
  }
};
