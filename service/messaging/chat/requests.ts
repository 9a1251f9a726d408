/*
 * Answers the HTTP requests about conversations: listing, opening, moving, muting, membership,
 * posting, reading and exporting. The handlers find the conversation, check that the caller is a
 * member and, where needed, an administrator, and leave the change itself to the modules beside
 * this one. Views are built per caller, since unread counts and states differ from member to
 * member. Handlers that share their steps are made by small factories such as moveTo and setAdmin,
 * which fix the one value that differs when the table is built.
 */
import { fullName, isNamed, person, plain } from '../../contacts/people';
import type { ChatMessage, Conversation, Member } from '../../entities/chat';
import type { Person } from '../../entities/people';
import { storeFile } from '../../files/files';
import { forbidden, invalid } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { addMembers, asAdministrator, openConversation, removeMember, setAdministrator } from './conversations';
import { exportConversation } from './exports';
import {
  addressees,
  type ConversationFacts,
  conversationOf,
  conversationsOf,
  hasRead,
  lastMessage,
  type MemberFacts,
  memberOf,
  privateConversation,
} from './facts';
import { markAsRead, postMessage, setTyping } from './messages';
import { answerAsAlma } from './script';
import { changeMuting, changeState, checkRecoverable } from './states';
import { conversationView, member, messageView } from './views';

/** The conversation in the path; others than its members are refused. */
function openedConversation(request: ServiceRequest): ConversationFacts {
  const conversation = conversationOf(request.store, request.id('conversation'));
  // Called for its refusal alone; the result isn't needed. Somebody whose state is 'deleted' is
  // still a member and passes, which recovering depends on.
  memberOf(conversation, request.me.id);
  return conversation;
}

/** Unread urgent ones first, then unread ones, then the newest. */
function inListOrder(a: Conversation, b: Conversation): number {
  // Each difference counts only when the one before it is 0. True becomes 1, so an urgent unread
  // conversation gives 1 - 0 against another and wins. The dates are ISO strings in UTC, which
  // sort as text in the order of time.
  return (
    Number(b.unreadUrgent) - Number(a.unreadUrgent) ||
    Number(a.read) - Number(b.read) ||
    b.createdAt.localeCompare(a.createdAt)
  );
}

function isTitled({ store, me }: ServiceRequest, { name, members }: ConversationFacts, query: string): boolean {
  if (!query) return true;
  // A name settles the matter: members of a named conversation aren't searched.
  if (name) return plain(name).includes(plain(query));
  // The viewer is left out, or a search for their own name would find every unnamed conversation.
  // Only in the conversation they have with themselves are they the one to look for.
  const others = [...members.keys()].filter((id) => id !== me.id || members.size === 1);
  return others.some((id) => isNamed(store.account(id), query) || plain(fullName(store.account(id))) === plain(query));
}

const moveTo =
  (state: MemberFacts['state']): Requests[string] =>
  (request) => {
    const conversation = openedConversation(request);
    // The check needs the old state and so comes before the change. Archiving and trashing go
    // through it as well: within the time allowed, each of them also brings back a deleted
    // conversation.
    checkRecoverable(request.store, memberOf(conversation, request.me.id));
    changeState(request.store, conversation, request.me.id, state);
  };

const accountInBody = (request: ServiceRequest) => {
  const { accountId } = request.body<{ accountId: number }>();
  // A missing id and 0 are both refused.
  if (!accountId) throw invalid();
  return accountId;
};

const setAdmin =
  (admin: boolean): Requests[string] =>
  (request) => {
    const conversation = openedConversation(request);
    // Checked before the body is read, so a member without the right is refused whatever they
    // send.
    asAdministrator(conversation, request.me.id);
    setAdministrator(request.store, conversation, accountInBody(request), admin);
  };

function thread(request: ServiceRequest): ChatMessage[] {
  const conversation = openedConversation(request);
  // Copied first, because reverse works in place and would turn round the stored messages, whose
  // order the last message and the page numbers depend on.
  const newestFirst = [...conversation.messages].reverse();
  // The page size has to agree with usualPage in the search, which works out on which page of this
  // thread a message lies.
  return request.page(newestFirst, 50).map((message) => messageView(request, conversation, message));
}

function readers(request: ServiceRequest): { read: number[]; unread: number[] } {
  const conversation = openedConversation(request);
  const id = Number(request.text('messageId'));
  const message = conversation.messages.find((candidate) => candidate.id === id);
  // An id that is no number becomes NaN, matches no message and ends here too.
  if (!message) throw invalid();
  const accountIds = addressees(conversation, message);
  const isReader = (accountId: number) => hasRead(conversation, message, accountId);
  // Both lists come from the same test, so each addressee is in exactly one of them.
  return { read: accountIds.filter(isReader), unread: accountIds.filter((accountId) => !isReader(accountId)) };
}

const examplePost = {
  messageText: '',
  messageType: 'urgent',
  mentions: [{ accountId: 0, firstIndex: 0, lastIndex: 0, text: '' }],
  attachmentIds: [0],
  handshake: '',
};

/** An audio file of a browser is in its own format, and has to be served as that. */
function audioType(bytes: Buffer): string {
  // Reads four bytes and throws on a shorter buffer, so the caller has to check the length first.
  if (bytes.readUInt32BE(0) === 0x1a45dfa3) return 'audio/webm';
  // Whatever is neither of the two known beginnings is served as mp4.
  return bytes.toString('latin1', 0, 4) === 'RIFF' ? 'audio/wav' : 'audio/mp4';
}

export const chatRequests: Requests = {
  'GET api/v2/conversations': (request): Conversation[] => {
    const { store, me } = request;
    // With both flags set, archived wins. Deleted conversations can't be asked for, and
    // conversationView would refuse them anyway.
    const state = request.flag('archived') ? 'archived' : request.flag('trashed') ? 'trashed' : 'available';
    const found = conversationsOf(store, me.id)
      .filter((conversation) => memberOf(conversation, me.id).state === state)
      .filter((conversation) => isTitled(request, conversation, request.text('searchQuery')));
    // Counted before the page is cut, so the client learns the full number of hits.
    request.answerHeaders['x-total-conversations'] = String(found.length);
    // All views are built and sorted before the page is taken, because the order rests on unread
    // counts that only the views hold.
    return request.page(found.map((conversation) => conversationView(request, conversation)).sort(inListOrder));
  },

  'GET api/v2/conversations/solo': (request) => {
    const { store, me } = request;
    const solo = privateConversation(store, new Set([me.id]));
    // A deleted conversation would make conversationView throw, so it is treated like one that was
    // never opened: the answer then has only the fixed fields and no conversationId.
    const known = solo && memberOf(solo, me.id).state !== 'deleted' ? conversationView(request, solo) : {};
    return { ...known, private: true, accountsCount: 1, authorAccountInfo: person(request, me) };
  },

  'GET api/v2/conversations/{conversation}': (request): Conversation =>
    conversationView(request, openedConversation(request)),

  'POST api/v2/conversations': (request): { id: number } => {
    const { store, me } = request;
    const { accountIds = [], conversationName } = request.body({ accountIds: [0], conversationName: '' });
    // The caller has to list themselves among the members; nobody opens a conversation for others
    // only.
    if (!accountIds.includes(me.id)) throw invalid();
    return { id: openConversation(store, me.id, accountIds, conversationName).id };
  },

  'PATCH api/v2/conversations/{conversation}': (request) => {
    const conversation = openedConversation(request);
    asAdministrator(conversation, request.me.id);
    const { conversation_name: name = '' } = request.body({ conversation_name: '' });
    // A name of blanks, or none at all, becomes null. Null is what makes the search and the push
    // title fall back on people's names.
    conversation.name = name.trim() || null;
  },

  'DELETE api/v2/conversations/{conversation}': (request) => {
    const conversation = openedConversation(request);
    // Deleting takes two steps: the conversation has to be in the caller's trash already. The
    // others keep theirs.
    if (memberOf(conversation, request.me.id).state !== 'trashed') throw invalid();
    changeState(request.store, conversation, request.me.id, 'deleted');
  },

  'DELETE api/v2/conversers': ({ store, me }) => {
    for (const conversation of conversationsOf(store, me.id)) {
      if (memberOf(conversation, me.id).state === 'trashed') changeState(store, conversation, me.id, 'deleted');
    }
  },

  'PATCH api/v2/conversations/{conversation}/archive': moveTo('archived'),
  'PATCH api/v2/conversations/{conversation}/trash': moveTo('trashed'),
  'PATCH api/v2/conversations/{conversation}/recover': moveTo('available'),

  'PATCH api/v2/conversations/{conversation}/mute': (request) => {
    const { duration } = request.body({ duration: 0 });
    // The duration is in seconds and the clock in milliseconds: 3600 gives now + 3,600,000. With 0
    // or no duration, mutedUntil is null and mutedForever is true.
    const mutedUntil = duration ? request.store.clock.now() + 1000 * duration : null;
    const muting = { mutedForever: !duration, mutedUntil };
    changeMuting(request.store, openedConversation(request), request.me.id, muting);
  },

  'PATCH api/v2/conversations/{conversation}/unmute': (request) => {
    // Both fields are reset, since either of them alone is enough to mute.
    const muting = { mutedForever: false, mutedUntil: null };
    changeMuting(request.store, openedConversation(request), request.me.id, muting);
  },

  'GET api/v2/conversations/{conversation}/accounts': (request): Member[] =>
    [...openedConversation(request).members.values()].map((facts) => member(request, facts)),

  'PATCH api/v2/conversations/{conversation}/conversers/add': (request) => {
    const conversation = openedConversation(request);
    asAdministrator(conversation, request.me.id);
    addMembers(request.store, conversation, request.body({ accountIds: [0] }).accountIds ?? []);
  },

  'PATCH api/v2/conversations/{conversation}/conversers/remove': (request) => {
    const conversation = openedConversation(request);
    asAdministrator(conversation, request.me.id);
    removeMember(request.store, conversation, accountInBody(request));
  },

  'PATCH api/v2/conversations/{conversation}/conversers/admin/add': setAdmin(true),
  'PATCH api/v2/conversations/{conversation}/conversers/admin/remove': setAdmin(false),

  'POST api/v2/conversations/{conversation}/conversers/admin/send_invite': (request) => {
    const conversation = openedConversation(request);
    asAdministrator(conversation, request.me.id);
    memberOf(conversation, accountInBody(request));
    if (request.store.account(accountInBody(request)).confirmed) throw invalid();
  },

  'DELETE api/v2/conversations/{conversation}/conversers/left': (request) =>
    removeMember(request.store, openedConversation(request), request.me.id),

  'GET api/v2/conversers': (request): { accounts: Person[]; conversations: Conversation[] } => {
    const { store, me } = request;
    // The caller is excluded along with the ids asked for, so conversations aren't found merely
    // because the caller is in them.
    const excluded = new Set([me.id, ...request.ids('excludedIds')]);
    const query = request.text('searchQuery');
    const people = [...store.accounts.values()].filter((account) => account.hasMessaging && !excluded.has(account.id));
    // The conversations below are looked up from these 20 people at most, so a wide query may
    // leave some out.
    const found = people.filter((account) => isNamed(account, query)).slice(0, 20);
    const conversations = conversationsOf(store, me.id).filter(({ members }) =>
      found.some(({ id }) => members.has(id)),
    );
    return {
      accounts: found.map((account) => person(request, account)),
      conversations: conversations.map((conversation) => conversationView(request, conversation)),
    };
  },

  'GET api/v2/conversations/{conversation}/thread': thread,
  'GET api/v2/conversations/{conversation}/thread/preview': thread,

  'POST api/v2/conversations/{conversation}': (request) => {
    const { store, me } = request;
    const conversation = openedConversation(request);
    const { messageText, messageType, attachmentIds = [], handshake, ...post } = request.body(examplePost);
    // An id without a stored file gives undefined, which isn't the caller's id, so unknown files
    // are refused like those of others.
    const isOwn = (id: number) => store.files.get(id)?.uploadedById === me.id;
    if (!attachmentIds.every(isOwn)) throw forbidden();
    // Anything but 'urgent' becomes normal, so a client can't post the types kept for system rows,
    // such as 'joined'.
    const type = messageType === 'urgent' ? 'urgent' : 'normal';
    // Copied field by field, so that no other key of the body gets into the stored message. The
    // mention view spreads these facts over the person's own fields, where an extra key would
    // replace one.
    const mentions = post.mentions?.map(({ accountId, firstIndex, lastIndex, text }) => {
      return { accountId, firstIndex, lastIndex, text };
    });
    postMessage(store, conversation, me.id, { type, text: messageText, mentions, fileIds: attachmentIds, handshake });
    // Has to follow the post: the answer is picked by the id of the last message.
    answerAsAlma(store, conversation, me.id);
  },

  'POST api/v2/messaging/upload/audio': (request) => {
    const { store, me } = request;
    const { fields, file } = request.form();
    const conversation = conversationOf(store, Number(fields.conversationId));
    // The conversation is named in the form and not in the path, so openedConversation can't be
    // used and membership is checked here.
    memberOf(conversation, me.id);
    if (!file || file.bytes.length < 4) throw invalid();
    const { bytes } = file;
    // Keeps only what follows the last slash or backslash: "notes/one.webm" becomes "one.webm". A
    // name that ends in a slash leaves nothing and gets the default.
    const name = file.name.split(/[\\/]/).at(-1) || 'audio.mp4';
    const facts = { name, contentType: 'mp4', servedAs: audioType(bytes), duration: Number(fields.duration) };
    // Stored before the post, because postMessage looks up each file it is given.
    const { id } = storeFile(store, { ...facts, bytes: () => bytes, uploadedById: me.id });
    postMessage(store, conversation, me.id, { fileIds: [id] });
  },

  'POST api/v2/conversations/{conversation}/typing': (request) => {
    // A body without the field counts as having stopped.
    const { active = false } = request.body<{ active: boolean }>();
    setTyping(request.store, openedConversation(request), request.me.id, active);
  },

  'PATCH api/v2/conversations/{conversation}/read': (request) =>
    markAsRead(request.store, openedConversation(request), request.me.id),

  'GET api/v2/conversations/{conversation}/read': (request): { readAccounts: number[]; unreadAccounts: number[] } => {
    const { read, unread } = readers(request);
    return { readAccounts: read, unreadAccounts: unread };
  },

  'GET api/v2/conversations/{conversation}/thread/read_count': (request): { read: Person[]; unread: Person[] } => {
    const { read, unread } = readers(request);
    const people = (ids: number[]) => ids.map((id) => person(request, request.store.account(id)));
    return { read: people(read), unread: people(unread) };
  },

  'POST api/v2/conversations/{conversation}/export/to_conversation': (request) => {
    const { store, me } = request;
    const source = openedConversation(request);
    const { toConversationId = 0, ...range } = request.body<{ toConversationId: number }>();
    const target = conversationOf(store, toConversationId);
    // The caller has to belong to both conversations, the one read from and the one written to.
    memberOf(target, me.id);
    exportConversation(store, me.id, source, range, () => ({ target, isNewConversation: false }));
  },

  'POST api/v2/conversations/{conversation}/export/to_accounts': (request) => {
    const { store, me } = request;
    const source = openedConversation(request);
    const { toAccountIds = [], ...range } = request.body<{ toAccountIds: number[] }>();
    // Looks up every account before the export starts.
    for (const id of toAccountIds) store.account(id);
    // Passed as a function, so the conversation isn't opened here but when exportConversation asks
    // for it.
    exportConversation(store, me.id, source, range, () => {
      const target = openConversation(store, me.id, toAccountIds);
      // A conversation whose last message is still the 'created' row has had nothing posted in it
      // since, and counts as new.
      return { target, isNewConversation: lastMessage(target).type === 'created' };
    });
  },
};
