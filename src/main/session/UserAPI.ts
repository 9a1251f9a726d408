import type { Account } from '../../models/account';
import { Client } from '../rest/client';

/** What the service answers about the session itself. */
export const UserAPI = {
  authenticate: (token: string) => new Client({ endpoint: 'api/v2.1/session', token }).get(),
  fetchProducts: (token: string) => new Client({ endpoint: 'api/v2/account/products', token }).get(),
  /** Comes after the session has ended, hence without a token. */
  logout: () => new Client({ endpoint: 'api/v2/account/logout' }).post(),
  acceptUserAgreement: (token: string) =>
    new Client({ endpoint: 'api/v2/auth', token, body: { accepted_agreement: true } }).post(),
  deleteSession: (pushToken: string | undefined, token: string) =>
    new Client({ endpoint: 'api/v1/session', token, body: { device_tokens: [pushToken] } }).delete(),
  fetchSummary: (token: string, account: Account) =>
    new Client({ endpoint: `api/v1/accounts/${account.id}/summary`, token }).get(),
  /** May bring a renewed token. */
  ping: (token: string) => new Client({ endpoint: 'api/v2/ping', token }).get(),
};
