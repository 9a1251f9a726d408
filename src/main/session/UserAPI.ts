import { Client } from '../rest/client';

/** What the service answers about the session itself. */
export const UserAPI = {
  authenticate: (token: string) => new Client({ endpoint: 'api/v2.1/session', token }).get(),
};
