import { Client } from '../../main/rest/client';
import type { Category, LoadedSettings } from './notificationSettings';

const words: Record<Category, string> = { conversations: 'messaging', communications: 'communication' };
const settingsOf = (token: string, category: Category, body?: Partial<LoadedSettings>) =>
  new Client({ endpoint: `api/v2/${words[category]}/notifications/mobile/settings`, token, body });

/** Takes one setting at a time, and answers how it has stored it. */
const change =
  <Key extends keyof LoadedSettings>(key: Key) =>
  (token: string, category: Category, value: LoadedSettings[Key]): Promise<Pick<LoadedSettings, Key>> =>
    settingsOf(token, category, { [key]: value }).patch();

/** Which messages notify the phone, and how. */
export const MessagingNotificationsAPI = {
  fetchMobileNotificationsSettings: (token: string, category: Category): Promise<LoadedSettings> =>
    settingsOf(token, category).get(),
  setMobileNotificationsMode: change('mode'),
  setMobileNormalNotificationsSounds: change('normalSoundName'),
  setMobileNormalNotificationsVibration: change('vibrationNormalActivated'),
  setMobileSpecialNotificationsSounds: change('specialSoundName'),
  setMobileSpecialNotificationsVibration: change('vibrationSpecialActivated'),
};
