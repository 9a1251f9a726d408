/*
 * Searches people, groups, institutions and messages for the messaging screens. The handlers
 * filter the store's lists, and counted then puts the full number of hits in a header before it
 * cuts the page. Message search goes through the caller's own conversations only: matches counts
 * the hits in one text, and withPage adds where in the thread a message lies. Accounts are ordered
 * by the caller's latest private conversations.
 */
import { fullGroup } from '../../contacts/groups';
import { isNamed, person, plain } from '../../contacts/people';
import type { ChatMessage, Conversation } from '../../entities/chat';
import type { Group } from '../../entities/groups';
import type { Institution, Person } from '../../entities/people';
import type { Requests, ServiceRequest } from '../../frame/request';
import { type ConversationFacts, conversationOf, conversationsOf, type MessageFacts, memberOf } from './facts';
import { conversationView, messageView } from './views';

/**
 * Measured after trimming and folding: with two letters matches gives 0, so no message is found.
 */
const shortestQuery = 3;
/**
 * The size of a thread page, used to place a message in it. Of 120 messages, the one at index 70
 * has 49 newer ones and is on page 1; index 69 has 50 newer ones and is on page 2.
 */
const usualPage = 50;

function counted<T>(request: ServiceRequest, found: T[], usualSize?: number): T[] {
  // Has to be set from the whole list, before the page is taken.
  request.answerHeaders['x-total-count'] = String(found.length);
  return request.page(found, usualSize);
}

/** The words that begin like the query, whatever their accents and capitals. */
function matches({ text }: MessageFacts, query: string): number {
  const wanted = plain(query.trim());
  if (wanted.length < shortestQuery) return 0;
  // Signs become spaces and one space goes in front, so each word follows a space. For "pat", the
  // text "Patient, pat" turns into " patient  pat", which splits into three parts: two hits.
  // "Compatible" has no space before its "pat" and gives none.
  return ` ${plain(text).replace(/[^\p{L}\p{N}]/gu, ' ')}`.split(` ${wanted}`).length - 1;
}

/** The newest first. */
const found = ({ messages }: ConversationFacts, query: string) =>
  messages.filter((message) => matches(message, query) > 0).reverse();

/** Whoever the viewer spoke to last comes first, then everybody by name. */
function byAcquaintance({ store, me }: ServiceRequest): (a: { id: number }, b: { id: number }) => number {
  const spoken = new Map<number, number>();
  for (const { members, messages, private: isPrivate } of conversationsOf(store, me.id)) {
    // Only private conversations count as having spoken with somebody. The time is that of the
    // last message, whoever wrote it, and 0 if there is none.
    if (isPrivate) for (const id of members.keys()) spoken.set(id, messages.at(-1)?.at ?? 0);
  }
  // People without a private conversation count as 0 and come after the others. Equal times fall
  // back on the lower id, which keeps the order the same from page to page.
  return (a, b) => (spoken.get(b.id) ?? 0) - (spoken.get(a.id) ?? 0) || a.id - b.id;
}

/** A message with the page of its thread that it is on. */
const withPage = (request: ServiceRequest, conversation: ConversationFacts, message: MessageFacts): ChatMessage => ({
  ...messageView(request, conversation, message),
  page: Math.floor((conversation.messages.length - 1 - conversation.messages.indexOf(message)) / usualPage) + 1,
});

/**
 * The count is of messages and highlightCount of words found in them, so the second is at least as
 * high as the first.
 */
interface FoundConversation {
  conversation: Conversation & { accounts: Person[] };
  message?: ChatMessage;
  count: number;
  highlightCount: number;
}

export const messagingSearchRequests: Requests = {
  'GET api/v2/search/messaging/accounts': (request): Person[] => {
    const { store } = request;
    const excluded = new Set(request.ids('excludedAccountIds'));
    const groups = request.ids('groupIds');
    const institutions = request.ids('institutionIds');
    // An empty list of groups or institutions means no restriction. Otherwise one in common is
    // enough, and the filters have to be met together.
    const people = [...store.accounts.values()]
      .filter(({ id }) => !excluded.has(id))
      .filter(({ id }) => groups.length === 0 || groups.some((group) => store.group(group).memberIds.has(id)))
      .filter(({ institutionIds: own }) => institutions.length === 0 || own.some((id) => institutions.includes(id)))
      .filter((account) => isNamed(account, request.text('query')))
      .sort(byAcquaintance(request));
    return counted(request, people, usualPage).map((account) => person(request, account));
  },

  'GET api/v2/search/messaging/groups': (request): Group[] => {
    const institutions = request.ids('institutionIds');
    const groups = request.store.groups
      .filter(({ institutionId }) => institutions.length === 0 || institutions.includes(institutionId))
      .filter(({ name, acronym }) => plain(`${acronym} ${name}`).includes(plain(request.text('query'))));
    return counted(request, groups).map((group) => fullGroup(request, group));
  },

  'GET api/v2/search/messaging/institutions': (request): Institution[] => {
    const query = plain(request.text('query'));
    return counted(
      request,
      request.store.institutions.filter(({ name, code }) => plain(`${code} ${name}`).includes(query)),
    );
  },

  'GET api/v2/search/messaging/messages': (request): FoundConversation[] => {
    const { store, me } = request;
    const query = request.text('query');
    // The messages of each hit are newest first, so the first one dates the conversation: the one
    // with the latest hit leads, even if another has had newer messages without the word.
    const hits = conversationsOf(store, me.id)
      .map((conversation) => ({ conversation, messages: found(conversation, query) }))
      .filter(({ messages }) => messages.length > 0)
      .sort((a, b) => (b.messages[0]?.at ?? 0) - (a.messages[0]?.at ?? 0));
    // The total in the header is of conversations here, not of messages.
    return counted(request, hits).map(({ conversation, messages }) => {
      const highlightCount = messages.reduce((sum, message) => sum + matches(message, query), 0);
      const [only] = messages;
      // The message itself is added only for a single highlight. Each message found has at least
      // one, so a sum of 1 means there is just one message. Two messages with 2 and 1 hits give a
      // count of 2, a highlightCount of 3 and no message.
      return {
        conversation: {
          ...conversationView(request, conversation),
          accounts: [...conversation.members.keys()].map((id) => person(request, store.account(id))),
        },
        ...(only && highlightCount === 1 && { message: withPage(request, conversation, only) }),
        count: messages.length,
        highlightCount,
      };
    });
  },

  'GET api/v2/search/messaging/{conversation}/messages': (request): ChatMessage[] => {
    const conversation = conversationOf(request.store, request.id('conversation'));
    // Refuses those who aren't members before any text is searched.
    memberOf(conversation, request.me.id);
    return counted(request, found(conversation, request.text('query'))).map((message) =>
      withPage(request, conversation, message),
    );
  },
};
