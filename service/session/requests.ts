/*
 * Answers what a logged-in client asks about itself: the session with its account and groups, a
 * renewed token, the products, the consent to the terms and the logout. The answers are views of
 * the store, made anew for each request. Tokens change only through renewToken and endSession,
 * which keep the session and the store's map in step.
 */
import { consolesOf, fullGroup, groupsOf } from '../contacts/groups';
import { ownAccount } from '../contacts/people';
import type { ProductsAnswer, SessionAnswer } from '../entities/session';
import { unauthorized } from '../frame/failure';
import type { Requests } from '../frame/request';
import { specialties } from '../profile/references';
import { commonProducts } from './products';
import { endSession, renewToken } from './sessions';

export const sessionRequests: Requests = {
  'GET api/v2.1/session': (request): SessionAnswer => {
    const { store, me } = request;
    // Specialties that no account has are left out of the answer below.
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
    // Adds a token and withdraws none: after a login and two pings, three tokens are valid.
    return { token: renewToken(store, session) };
  },

  'GET api/v2/account/products': ({ store, me }): ProductsAnswer => ({
    accountProducts: me.products,
    commonProducts,
    groupProducts: Object.fromEntries(groupsOf(store, me.id).map((group) => [group.id, group.products])),
  }),

  'POST api/v2/auth': (request) => {
    // A refusal sent here changes nothing; the terms stay as they were.
    if (request.body<{ accepted_agreement: boolean }>().accepted_agreement) request.me.terms = 'accepted';
  },

  // No push service stands behind this one: the sockets bring push messages, to whoever is connected.
  'POST api/v2/devices': () => undefined,

  'DELETE api/v1/session': ({ store, session }) => {
    // Ends every token of the session, renewed ones too, and closes its sockets.
    if (session) endSession(store, session);
  },

  'POST api/v2/analytics/action': () => undefined,

  // Comes after the session has ended, hence without a token.
  'POST api/v2/account/logout': () => undefined,
};
