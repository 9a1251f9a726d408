import { Client } from '../../main/rest/client';
import type { Json } from '../../models/record';

const endpoint = 'api/v2/account/notification_preference';

let last: Promise<unknown> = Promise.resolve();

/** Each waits for the one before it, whichever page had asked: none reads what another is about to change. */
function inTurn(work: () => Promise<Json>): Promise<Json> {
  const result = last.then(work);
  last = result.catch(() => {});
  return result;
}

export const NotificationsPreferencesAPI = {
  getNotificationsPreferences: (token: string) => inTurn(() => new Client({ endpoint, token }).get()),

  /** The service takes the whole object: as it has it by then, with this one value changed. */
  saveNotificationsPreferences: (token: string, key: string, value: boolean) =>
    inTurn(async () => {
      const body = { ...(await new Client({ endpoint, token }).get()), [key]: value };
      await new Client({ endpoint, token, body }).put();
      return body;
    }),
};
