import { Client } from '../main/rest/client';
import { Account } from '../models/account';

/** What is asked of the service about other people. */
export const ContactAPI = {
  fetchContact: async (token: string, id?: number) =>
    Account.parse(await new Client({ endpoint: `api/v2/contacts/${id}`, token }).get()),
};
