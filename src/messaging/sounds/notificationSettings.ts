import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';

/** Chat and secure messages have their own. */
export type Category = 'conversations' | 'communications';

interface NotificationSound {
  /** The name of its file; absent until the settings have been loaded. */
  sound?: string;
  vibration: boolean;
}

export interface NotificationSettings {
  /** Which messages notify; absent until the settings have been loaded. */
  mode?: string;
  normalNotifications: NotificationSound;
  /** For urgent messages and mentions. */
  specialNotifications: NotificationSound;
}

export const defaultNotificationSettings: NotificationSettings = {
  mode: undefined,
  normalNotifications: { sound: undefined, vibration: true },
  specialNotifications: { sound: undefined, vibration: true },
};

/** As the service has them, but for the mode's spelling. */
export interface LoadedSettings {
  mode: string;
  normalSoundName: string;
  specialSoundName: string;
  vibrationNormalActivated: boolean;
  vibrationSpecialActivated: boolean;
}

export const setNotificationSettings = action(
  'messaging/FETCH_NOTIFICATIONS_SETTINGS',
  (category: Category, settings: LoadedSettings) => ({ ...settings, category }),
);
export const setMode = action('messaging/SET_NOTIFICATIONS_MODE', (category: Category, mode: string) => ({
  category,
  mode,
}));
export const setSound = action(
  'messaging/SET_NOTIFICATIONS_SOUND',
  (category: Category, special: boolean, sound: string) => ({ category, special, sound }),
);
export const setVibration = action(
  'messaging/SET_NOTIFICATIONS_VIBRATION',
  (category: Category, special: boolean, activate: boolean) => ({ category, special, activate }),
);

const settingsOf = (state: RootState, category: Category) => state.sharedMessaging.notifications[category];
export const getNotificationsModeSetting = (state: RootState, category: Category) => settingsOf(state, category).mode;
export const getNotificationsNormalSetting = (state: RootState, category: Category) =>
  settingsOf(state, category).normalNotifications;
export const getNotificationsSpecialSetting = (state: RootState, category: Category) =>
  settingsOf(state, category).specialNotifications;
