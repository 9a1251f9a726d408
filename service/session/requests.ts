import { consolesOf, fullGroup, groupsOf } from '../contacts/groups';
import { ownAccount } from '../contacts/people';
import type { ProductsAnswer, SessionAnswer } from '../entities/session';
import { invalid, unauthorized } from '../frame/failure';
import type { Requests } from '../frame/request';
import { specialties } from '../profile/references';
import { commonProducts } from './products';
import { endSession, renewToken } from './sessions';

export const sessionRequests: Requests = {
  'GET api/v2.1/session': (request): SessionAnswer => {
    const { store, me } = request;
    const known = new Set([...store.accounts.values()].map((account) => account.specialty));
    return {
      account: ownAccount(request),
      profilePreferences: me.preferences,
      groups: groupsOf(store, me.id).map((group) => fullGroup(request, group)),
      consoleGroups: consolesOf(store, me.id).map((group) => fullGroup(request, group)),
      commonProducts,
      accountProducts: me.products,
      specialties: specialties
        .filter(({ mnemonic }) => known.has(mnemonic))
        .map(({ mnemonic, en, fr }) => ({ code: mnemonic, descriptions: { en, fr } })),
      remoteToken: `remote-${me.id}`,
    };
  },

  'GET api/v2/ping': ({ store, session }): { token: string } => {
    if (!session) throw unauthorized();
    return { token: renewToken(store, session) };
  },

  'GET api/v2/account/products': ({ store, me }): ProductsAnswer => ({
    accountProducts: me.products,
    commonProducts,
    groupProducts: Object.fromEntries(groupsOf(store, me.id).map((group) => [group.id, group.products])),
  }),

  'POST api/v2/auth': (request) => {
    if (request.body<{ accepted_agreement: boolean }>().accepted_agreement) request.me.terms = 'accepted';
  },

  'POST api/v2/devices': (request) => {
    const { token } = request.body<{ token: string }>();
    if (!token) throw invalid();
    request.store.devices.set(token, request.me.id);
  },

  'DELETE api/v1/session': (request) => {
    const { store, session } = request;
    const { device_tokens = [] } = request.body<{ device_tokens: (string | null)[] }>();
    for (const device of device_tokens) if (device) store.devices.delete(device);
    if (session) endSession(store, session);
  },

  // Comes after the session has ended, hence without a token.
  'POST api/v2/account/logout': () => undefined,
};
