/*
 * Handlers keyed by method and path let a test arrange the service's state and look at what it was
 * asked. They act on the request's store: faults pushed here are used up later by `takeFault`, and
 * the log handed out is the list that `logRequest` fills. Signing in takes just an e-mail address,
 * and the token it returns goes with the requests that follow.
 */
import type { SocketEvents } from '../entities/events';
import type { PushNotification } from '../entities/notifications';
import { invalid, notFound } from '../frame/failure';
import type { Requests } from '../frame/request';
import { readTime } from '../frame/time';
import { sendPush } from '../notifications/push';
import { accountWith, endAllSessions, startSession } from '../session/sessions';
import { endFaults, type Fault } from './faults';
import type { LoggedRequest } from './log';

/** Controls for tests. The client never calls them, and they need no token. */
export const testRequests: Requests = {
  'POST test/reset': (request) => {
    const { now } = request.body<{ now: string }>();
    // Without a moment in the body, undefined is passed on instead of a parsed time.
    request.store.host.startAgain(now === undefined ? undefined : readTime(now));
  },

  'POST test/login': (request): { token: string; accountId: number } => {
    const { store } = request;
    const account = accountWith(store, request.body<{ email: string }>().email);
    if (!account) throw notFound();
    return { token: startSession(store, account.id), accountId: account.id };
  },

  'POST test/faults': (request) => {
    const { path, ...fault } = request.body<Fault>();
    if (!path) throw invalid();
    // The spread comes after the default, so a fault without `times` serves one request and a
    // given number wins.
    request.store.faults.push({ times: 1, ...fault, path });
  },

  'DELETE test/faults': ({ store }) => endFaults(store),

  'GET test/requests': ({ store }): LoggedRequest[] => store.requests,

  'DELETE test/requests': ({ store }) => {
    store.requests.length = 0;
  },

  'PATCH test/accounts/{account}': (request) => {
    const { store } = request;
    const account = store.account(request.id('account'));
    const {
      addProducts = [],
      removeProducts = [],
      terms,
      expired,
      language = account.language,
      confirmEmail,
    } = request.body<{
      addProducts: string[];
      removeProducts: string[];
      terms: typeof account.terms;
      expired: true;
      language: typeof account.language;
      /** As the owner of a new address does by the link in the mail. */
      confirmEmail: true;
    }>();
    account.language = language;
    // Additions come first and the Set drops duplicates; a product named in both lists ends up
    // removed. With ['a'], adding ['a', 'b'] and removing ['a'] leaves ['b'].
    account.products = [...new Set([...account.products, ...addProducts])].filter(
      (product) => !removeProducts.includes(product),
    );
    // Without an address waiting for confirmation this does nothing, so `email` isn't overwritten
    // with null.
    if (confirmEmail && account.unconfirmedEmail) {
      Object.assign(account, { email: account.unconfirmedEmail, unconfirmedEmail: null });
    }
    if (terms) account.terms = terms;
    if (expired) endAllSessions(store, account.id);
  },

  'POST test/events': (request) => {
    const { channel, event, payload } = request.body<{ channel: string; event: keyof SocketEvents; payload: never }>();
    if (!channel || !event) throw invalid();
    request.store.channels.send(channel, event, payload as never);
  },

  'POST test/push': (request) => {
    const { accountId, notification } = request.body<{ accountId: number; notification: PushNotification }>();
    // An id of 0 counts as missing as well.
    if (!accountId || !notification) throw invalid();
    sendPush(request.store, accountId, notification);
  },

  'POST test/sockets/close': (request) => {
    request.store.channels.close(request.body<{ accountId: number }>().accountId);
  },
};
