import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../app/store';
import { action } from '../main/store/action';

interface Count {
  total: number;
}

export interface BadgesState {
  messaging: {
    /** The sum of all counts beside it. */
    total: number;
    chat: Count;
    communication: Count;
    /** The service may count more than the application shows. */
    [product: string]: Count | number;
  };
  /** How often the sockets have told the count of each product. */
  told: Record<string, number>;
}

/** The counts as they arrive: those that didn't change may be missing. */
export interface Badges {
  messaging?: Record<string, Count | number | null>;
}

export const defaultBadgesState: BadgesState = {
  messaging: { total: 0, chat: { total: 0 }, communication: { total: 0 } },
  told: {},
};

/** `told` as it was when the counts were asked for: what the sockets have told since is newer. */
export const badgesFetched = action(
  'notifications/FETCH_BADGES_COUNTS',
  (badges: Badges, told: BadgesState['told']) => ({ badges, told }),
);
export const updateBadges = action('notifications/UPDATE_BADGES', (badges: Badges) => ({ badges }));

export const badgesReducer = createReducer(defaultBadgesState, (builder) => {
  const mergeCounts = ({ messaging }: BadgesState, counts: [string, Count | number | null][]) => {
    for (const [product, count] of counts)
      if (typeof count === 'object' && typeof count?.total === 'number') messaging[product] = count;
    messaging.total = Object.values(messaging).reduce<number>(
      (sum, count) => sum + (typeof count === 'number' ? 0 : count.total),
      0,
    );
  };
  builder
    .addCase(badgesFetched, (state, { badges, told }) => {
      const counts = Object.entries(badges.messaging ?? {});
      mergeCounts(
        state,
        counts.filter(([product]) => state.told[product] === told[product]),
      );
    })
    .addCase(updateBadges, (state, { badges }) => {
      const counts = Object.entries(badges.messaging ?? {});
      for (const [product] of counts) state.told[product] = (state.told[product] ?? 0) + 1;
      mergeCounts(state, counts);
    });
});

export const getMessagingBadgeCount = (state: RootState) => state.badges.messaging.total;
export const getChatBadgeCount = (state: RootState) => state.badges.messaging.chat.total;
export const getCommunicationBadgeCount = (state: RootState) => state.badges.messaging.communication.total;

/** What the application's icon counts: unread messages, and the actions required that are loaded. */
export const getLauncherBadgeCount = (state: RootState) =>
  getMessagingBadgeCount(state) + state.notificationActions.notifications.length;
