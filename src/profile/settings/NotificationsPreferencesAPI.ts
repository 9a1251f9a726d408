import { Client } from '../../main/rest/client';
import type { Json } from '../../models/record';

const endpoint = 'api/v2/account/notification_preference';

export const NotificationsPreferencesAPI = {
  getNotificationsPreferences: (token: string): Promise<Json> => new Client({ endpoint, token }).get(),
  /** Takes the whole object as the service gave it, with whatever was changed in it. */
  saveNotificationsPreferences: (token: string, preferences: Json): Promise<Json> =>
    new Client({ endpoint, token, body: preferences }).put(),
};
