import type { Json } from '../../models/record';
import { readText, send } from '../rest/send';
import { UserAPI } from '../session/UserAPI';
import { settings } from '../settings';
import { loadToken } from '../storage/authStorage';
import { files } from './files';

/** Somebody who may ask for help. The key is asked for when it is first needed. */
interface SupportUser {
  email?: string;
  name: string;
  key?: Promise<string>;
}

/** An uploaded file that goes with a ticket or an answer. */
export interface JoinedAttachment {
  uploadToken?: string;
  /** As the upload gave it. */
  attachment: Json;
}

/** Concerns nobody any more. */
export class UserHasLeft extends Error {}

let user: SupportUser | undefined;

const address = (path: string) => `${settings.supportService}/support/${path}`;
const json = { Accept: 'application/json', 'Content-Type': 'application/json' };

async function read(answer: Response): Promise<Json> {
  if (!answer.ok) throw { status: answer.status };
  return answer.status === 204 ? undefined : JSON.parse((await readText(answer)) ?? '');
}

/** An e-mail address proves nothing: the session's token tells whose tickets these are. */
async function identify(asker: SupportUser): Promise<string> {
  const token = (await loadToken()) ?? '';
  const headers = { ...json, Authorization: `Bearer ${token}` };
  const ask = async () => {
    const body = JSON.stringify({ email: asker.email, name: asker.name });
    return (await read(await send(address('identity'), { method: 'POST', headers, body }))).key;
  };
  return ask().catch(async (failure) => {
    if (failure.status !== 403) throw failure;
    // A new address may have been confirmed since the login.
    const { email } = (await UserAPI.authenticate(token)).account;
    if (email === asker.email) throw failure;
    asker.email = email;
    return ask();
  });
}

/** Asks as the user of this moment; what comes for one who has left meanwhile fails. */
async function asUser(ask: (headers: { Authorization: string }) => Promise<Response>) {
  const asker = user;
  if (!asker) throw new Error('Nobody is signed in');
  const askWithKey = async () => {
    const key = asker.key ?? identify(asker);
    asker.key = key;
    const forget = () => {
      if (asker.key === key) asker.key = undefined;
    };
    try {
      const answer = await ask({ Authorization: `Bearer ${await key}` });
      if (answer.status === 401) forget();
      return answer;
    } catch (failure) {
      forget();
      throw failure;
    }
  };
  let answer = await askWithKey();
  if (answer.status === 401) answer = await askWithKey();
  if (user !== asker) throw new UserHasLeft();
  return read(answer);
}

const request = (method: string, path: string, body?: Json) =>
  asUser((headers) =>
    send(address(path), { method, headers: { ...json, ...headers }, body: body && JSON.stringify(body) }),
  );

/** The service that keeps the support tickets. Its lists are as it sends them. */
export const ZendeskAPI = {
  authentifyUser(email: string | undefined, name: string) {
    user = { email, name };
  },

  clearUser() {
    user = undefined;
  },

  fetchAllRequests: () => request('GET', 'requests'),

  /** The newest first, as after an answer. */
  fetchCommentsForRequestId: (id: string) => request('GET', `requests/${encodeURIComponent(id)}/comments`),

  /** Gives all tickets, the new one among them. */
  createRequest: (subject: string, description: string, attachments: JoinedAttachment[]) =>
    request('POST', 'requests', { subject, description, attachments }),

  addComment: (id: string, body: string, attachments: JoinedAttachment[]) =>
    request('POST', `requests/${encodeURIComponent(id)}/comments`, { body, attachments }),

  uploadAttachment: (fileName: string, uri: string, type: string) =>
    asUser(async (headers) => {
      const { status, body } = await files.upload(address('uploads'), headers, {}, { fileName, uri, type });
      return new Response(body, { status });
    }),

  deleteAttachment: (uploadToken: string) => request('DELETE', `uploads/${encodeURIComponent(uploadToken)}`),
};
