import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../app/store';
import {
  type MessagingPushNotification,
  resetPushNotification,
  setPushNotification,
} from '../main/push/messagingPushNotification';
import { addOrUpdateAccountsStatusToStatusList, updateAccountsStatus } from '../main/session/accountsStatus';
import { action } from '../main/store/action';
import type { AccountStatus } from '../models/accountStatus';
import {
  defaultNotificationSettings,
  type NotificationSettings,
  setMode,
  setNotificationSettings,
  setSound,
  setVibration,
} from './sounds/notificationSettings';

export enum TabsName {
  CHAT = 'chat',
  COMMUNICATION = 'communication',
}

/** What conversations and secure messages have in common. */
export interface SharedMessagingState {
  messagingMenu: {
    /** What both lists show. */
    selectedMenuType: 'messaging' | 'archives' | 'trash';
  };
  messagingSearch: { searchQuery?: string };
  /** The notification that the user tapped, until what it is about has been opened. */
  messagingPushNotification: { pushNotification?: MessagingPushNotification };
  notifications: { conversations: NotificationSettings; communications: NotificationSettings };
  /** By the id of the account. Who isn't in it may be present or not. */
  accountsStatus: { accountsStatus: Record<string, AccountStatus> };
  sharedMessagingTabs: {
    /** Null while the messaging screen is closed. */
    currentTab: TabsName | null;
    isSearchFocused: boolean;
  };
  /** The ids of the secure messages selected, the last one first. */
  multiselect: { itemsSelected: number[] };
}

export const defaultSharedMessagingState: SharedMessagingState = {
  messagingMenu: { selectedMenuType: 'messaging' },
  messagingSearch: { searchQuery: undefined },
  messagingPushNotification: { pushNotification: undefined },
  notifications: { conversations: defaultNotificationSettings, communications: defaultNotificationSettings },
  accountsStatus: { accountsStatus: {} },
  sharedMessagingTabs: { currentTab: null, isSearchFocused: false },
  multiselect: { itemsSelected: [] },
};

export const selectItem = action('sharedMessaging/SELECT_ITEM', (id: number) => ({ id }));
/** With the last one the selection ends. */
export const deselectItem = action('sharedMessaging/DESELECT_ITEM', (id: number) => ({ id }));
/** Ends the selection of messages. */
export const clearItems = action('sharedMessaging/CLEAR_ITEMS');

export const selectMenu = action(
  'messagingMenu/SET_SELECTED_MENU',
  (key: SharedMessagingState['messagingMenu']['selectedMenuType']) => ({ key }),
);
export const updateSearchQuery = action('sharedMessaging/UPDATE_SEARCH_QUERY', (searchQuery: string) => ({
  searchQuery,
}));
export const cancelSearchQuery = action('sharedMessaging/CANCEL_SEARCH_QUERY');
export const selectTab = action('sharedMessaging/SET_CURRENT_TAB', (currentTab: TabsName | null) => ({ currentTab }));
export const setSearchBarFocus = action('sharedMessaging/SET_SEARCH_FOCUS', (isFocused: boolean) => ({ isFocused }));

export const sharedMessagingReducer = createReducer(defaultSharedMessagingState, (builder) => {
  builder
    .addCase(setPushNotification, (state, { notification }) => {
      state.messagingPushNotification.pushNotification = notification;
    })
    .addCase(resetPushNotification, (state) => {
      state.messagingPushNotification.pushNotification = undefined;
    })
    .addCase(addOrUpdateAccountsStatusToStatusList, (state, { uniqueAccounts }) => {
      for (const { id, status } of uniqueAccounts) if (id && status) state.accountsStatus.accountsStatus[id] = status;
    })
    .addCase(updateAccountsStatus, (state, { accountsStatus }) => {
      for (const status of accountsStatus) if (status.id) state.accountsStatus.accountsStatus[status.id] = status;
    })
    .addCase(setNotificationSettings, (state, { category, ...settings }) => {
      state.notifications[category] = {
        mode: settings.mode,
        normalNotifications: { sound: settings.normalSoundName, vibration: settings.vibrationNormalActivated },
        specialNotifications: { sound: settings.specialSoundName, vibration: settings.vibrationSpecialActivated },
      };
    })
    .addCase(setMode, (state, { category, mode }) => {
      state.notifications[category].mode = mode;
    })
    .addCase(setSound, (state, { category, special, sound }) => {
      state.notifications[category][special ? 'specialNotifications' : 'normalNotifications'].sound = sound;
    })
    .addCase(setVibration, (state, { category, special, activate }) => {
      state.notifications[category][special ? 'specialNotifications' : 'normalNotifications'].vibration = activate;
    })
    .addCase(selectMenu, (state, { key }) => {
      state.messagingMenu.selectedMenuType = key;
    })
    .addCase(updateSearchQuery, (state, { searchQuery }) => {
      state.messagingSearch.searchQuery = searchQuery;
    })
    .addCase(cancelSearchQuery, (state) => {
      state.messagingSearch.searchQuery = undefined;
    })
    .addCase(selectTab, (state, { currentTab }) => {
      state.sharedMessagingTabs.currentTab = currentTab;
    })
    .addCase(setSearchBarFocus, (state, { isFocused }) => {
      state.sharedMessagingTabs.isSearchFocused = isFocused;
    })
    .addCase(selectItem, ({ multiselect }, { id }) => {
      if (!multiselect.itemsSelected.includes(id)) multiselect.itemsSelected.unshift(id);
    })
    .addCase(deselectItem, ({ multiselect }, { id }) => {
      multiselect.itemsSelected = multiselect.itemsSelected.filter((selected) => selected !== id);
    })
    .addCase(clearItems, (state) => {
      state.multiselect = defaultSharedMessagingState.multiselect;
    });
});

export const getMessagingMenuSelectedMenuType = (state: RootState) =>
  state.sharedMessaging.messagingMenu.selectedMenuType;
export const getMessagingSearchQuery = (state: RootState) => state.sharedMessaging.messagingSearch.searchQuery;
export const getSharedMessagingSearchFocus = (state: RootState) =>
  state.sharedMessaging.sharedMessagingTabs.isSearchFocused;
export const getSharedMessagingCurrentTab = (state: RootState) => state.sharedMessaging.sharedMessagingTabs.currentTab;
export const getMessagingPushNotification = (state: RootState) =>
  state.sharedMessaging.messagingPushNotification.pushNotification;
export const getItemsSelected = (state: RootState) => state.sharedMessaging.multiselect.itemsSelected;
/** Whether messages are being selected: a tap on a row adds it then. */
export const getToggleMultiselection = (state: RootState) => getItemsSelected(state).length > 0;
