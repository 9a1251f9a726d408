/*
 * Plays the support service, which knows its users by a key of its own. A logged-in client first
 * trades its session for a key; every other route finds the account by that key through asker,
 * directly or by way of ticketOf. Files are uploaded first and wait under a token until a ticket
 * or a comment takes them. Tickets belong to an e-mail address, not to an account id.
 */
import type { AccountFacts } from '../contacts/people';
import type { Ticket, TicketComment } from '../entities/support';
import { fileAddress, storeFile } from '../files/files';
import { forbidden, invalid, notFound, unauthorized } from '../frame/failure';
import type { Requests, ServiceRequest } from '../frame/request';
import { newSecret } from '../session/sessions';
import { addComment, addTicket, type TicketFacts, ticket, ticketComment } from './tickets';

/** What a client hands over with a ticket or an answer: the uploads as it got them. */
type Joined = { uploadToken: string }[];

/** Who asks: the key stands in place of the session's token. */
function asker({ store, headers }: ServiceRequest): AccountFacts {
  // A missing header turns into the text "undefined", which doesn't match the pattern, so the
  // request ends as unauthorized.
  const accountId = store.supportKeys.get(/^Bearer (.+)$/.exec(`${headers.authorization}`)?.[1] ?? '');
  if (accountId === undefined) throw unauthorized();
  return store.account(accountId);
}

function ticketOf(request: ServiceRequest): TicketFacts {
  const { email } = asker(request);
  // Somebody else's ticket is answered like one that doesn't exist.
  const found = request.store.tickets.find((other) => other.id === request.id('ticket') && other.email === email);
  if (!found) throw notFound();
  return found;
}

/**
 * Puts the ticket stored last first. filter and map make new arrays, so reverse leaves the store's
 * order alone.
 */
const listTickets = ({ store }: ServiceRequest, { email }: AccountFacts): Ticket[] =>
  store.tickets
    .filter((other) => other.email === email)
    .map(ticket)
    .reverse();

const listComments = (request: ServiceRequest, { comments }: TicketFacts): TicketComment[] => {
  const { firstName, lastName } = asker(request);
  // One name serves all comments: the asker's, whom ticketOf has matched to the ticket by address.
  return comments.map((comment) => ticketComment(request.store, `${firstName} ${lastName}`, comment)).reverse();
};

/**
 * Trades upload tokens for file ids, in the order given. Each token counts once: if a list names
 * the same one twice, the second is refused as invalid. Without attachments the result is an empty
 * list.
 */
function takeFiles({ store }: ServiceRequest, joined: Joined = []): number[] {
  return joined.map(({ uploadToken }) => {
    const fileId = store.supportUploads.get(uploadToken);
    if (fileId === undefined) throw invalid();
    store.supportUploads.delete(uploadToken);
    return fileId;
  });
}

export const supportRequests: Requests = {
  'POST support/identity': (request): { key: string } => {
    // The only route here that relies on the session's account; the address sent has to match it.
    const { store, me } = request;
    // An address proves nothing by itself.
    if (request.body<{ email: string }>().email !== me.email) throw forbidden();
    const key = newSecret();
    store.supportKeys.set(key, me.id);
    return { key };
  },

  'GET support/requests': (request): Ticket[] => listTickets(request, asker(request)),

  'POST support/requests': (request): Ticket[] => {
    const { store } = request;
    const user = asker(request);
    const { subject, description, attachments } = request.body<{
      subject: string;
      description: string;
      attachments: Joined;
    }>();
    // Checked before takeFiles, which uses tokens up: after a missing subject the client can send
    // the same uploads again.
    if (!subject || !description) throw invalid();
    const fileIds = takeFiles(request, attachments);
    addTicket(store, user.email, subject, { at: store.clock.now(), body: description, fileIds });
    return listTickets(request, user);
  },

  'GET support/requests/{ticket}/comments': (request): TicketComment[] => listComments(request, ticketOf(request)),

  'POST support/requests/{ticket}/comments': (request): TicketComment[] => {
    const { store } = request;
    const found = ticketOf(request);
    const { body, attachments } = request.body<{ body: string; attachments: Joined }>();
    // Here too the check comes first, so that an empty comment costs no upload token.
    if (!body) throw invalid();
    addComment(store, found, { at: store.clock.now(), body, fileIds: takeFiles(request, attachments) });
    return listComments(request, found);
  },

  'POST support/uploads': (request): { uploadToken: string; attachment: { contentUrl: string } } => {
    // Called only for its refusal of a missing or unknown key; the account isn't needed.
    asker(request);
    const { file } = request.form();
    if (!file) throw invalid();
    const { name, contentType, bytes } = file;
    const stored = storeFile(request.store, { name, contentType, bytes: () => bytes });
    const uploadToken = newSecret();
    // The client gets a random token to attach the file with, and the file's id stays behind it.
    request.store.supportUploads.set(uploadToken, stored.id);
    return { uploadToken, attachment: { contentUrl: fileAddress(request.store, stored) } };
  },

  'DELETE support/uploads/{upload}': (request) => {
    asker(request);
    // delete returns false for an unknown token, and equally for one that a ticket or comment has
    // already taken.
    if (!request.store.supportUploads.delete(request.word('upload'))) throw notFound();
  },
};
