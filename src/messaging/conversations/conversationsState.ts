import { createReducer, createSelector } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import { shallowEqual } from 'react-redux';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';
import type { Account } from '../../models/account';
import { type HeldPages, joinLoad, type Load, noPages } from '../gaplessPages';
import { seeTrash } from '../seenTrash';
import type { Conversation, ConversationState, ReadStatus } from './conversation';

export interface ConversationsState extends HeldPages<Conversation> {
  /** Of the list's loads only, like the two below. */
  fetching: boolean;
  hasError: boolean;
  /** How many conversations the list has in all, as the service has counted them, without those that have left since. */
  count: number;
  /** Which list was loaded last; absent until a first page has come. */
  listed?: ConversationState;
  /** All conversations held, in whatever state. */
  conversations: Conversation[];
  /** What was typed and not sent, by conversation: it outlives the records that come from the service. */
  drafts: Record<number, string>;
  /** The conversation of a search result; it needn't be in the list. */
  previewConversation?: Conversation;
}

export const defaultConversationsState: ConversationsState = {
  ...noPages,
  fetching: false,
  hasError: false,
  count: 0,
  listed: undefined,
  conversations: [],
  drafts: {},
  previewConversation: undefined,
};

type Answer = {
  load: Load<Conversation>;
  pages: Conversation[][];
  count: number;
  /** The state of the conversations asked for. */
  listed: ConversationState;
  /** Stays, wherever it stands in the list. */
  openConversationId?: number;
};

export const conversationsRequested = action('messaging/FETCH_CONVERSATIONS_REQUEST');
export const conversationsFetched = action('messaging/FETCH_CONVERSATIONS_SUCCESS', (answer: Answer) => answer);
export const conversationsFailed = action('messaging/FETCH_CONVERSATIONS_FAILURE');
export const conversationFetched = action('messaging/FETCH_CONVERSATION_SUCCESS', (conversation: Conversation) => ({
  conversation,
}));
export const conversationAccountsFetched = action(
  'messaging/FETCH_CONVERSATION_ACCOUNTS_SUCCESS',
  (accounts: Account[], conversationId: number) => ({ accounts, conversationId }),
);
export const setPreviewConversation = action('messaging/SET_PREVIEW_CONVERSATION', (conversation: Conversation) => ({
  conversation,
}));

/** Replaces what is held of it; does nothing when nothing is. */
export const updateConversation = action('messaging/UPDATE_CONVERSATION', (conversation: Conversation) => ({
  conversation,
}));
/** Puts it first, unless it is held; what was held of one that the user had left or deleted counts no more. */
export const addConversation = action('messaging/ADD_NEW_CONVERSATION', (conversation: Conversation) => ({
  conversation,
}));
export const conversationRenamed = action(
  'messaging/EDIT_CONVERSATION_GROUP_NAME',
  (conversationId: number, name: string) => ({ name, conversationId }),
);
export const updateConverserAdminRight = action(
  'UPDATE_CONVERSER_ADMIN_RIGHTS',
  (converser: Account, conversationId: number) => ({ converser, conversationId }),
);
export const conversationRead = action('messaging/MARK_CONVERSATION_AS_READ', (conversationId: number) => ({
  conversationId,
}));
export const setNotificationsMuting = action(
  'messaging/UPDATE_NOTIFICATIONS_MUTING',
  (conversationId: number, mutedForever?: boolean, mutedUntil?: Moment) => ({
    conversationId,
    mutedForever,
    mutedUntil,
  }),
);
export const setConversationReadStatus = action(
  'messaging/SET_CONVERSATION_READ_STATUS',
  (readStatus: ReadStatus | undefined, conversationId: number) => ({ readStatus, conversationId }),
);
export const setConversationDraft = action(
  'messaging/SET_CONVERSATION_DRAFT',
  (conversationId: number, draft: string) => ({ conversationId, draft }),
);
export const resetConversationDraft = action('messaging/RESET_CONVERSATION_DRAFT', (conversationId: number) => ({
  conversationId,
}));

const movedTo = <Type extends string>(type: Type) => action(type, (conversationId: number) => ({ conversationId }));

export const conversationArchived = movedTo('messaging/ARCHIVE_CONVERSATION');
export const conversationUnarchived = movedTo('messaging/UNARCHIVE_CONVERSATION');
/** What the service does by itself when somebody writes in an archived conversation. */
export const unarchiveNoRollback = movedTo('messaging/UNARCHIVE_CONVERSATION_NO_ROLLBACK');
export const conversationTrashed = movedTo('messaging/TRASH_CONVERSATION');
export const conversationUntrashed = movedTo('messaging/UNTRASH_CONVERSATION');
export const conversationDeleted = movedTo('messaging/CONVERSATION_DELETION');
export const conversationTrashEmptied = action('messaging/COMMIT_DELETE_ALL_TRASHED_CONVERSATIONS');
/** The user is no longer a member. */
export const quitConversation = movedTo('messaging/QUIT_CONVERSATION');

const newStates = [
  [conversationArchived, 'archived'],
  [conversationUnarchived, 'available'],
  [unarchiveNoRollback, 'available'],
  [conversationTrashed, 'trashed'],
  [conversationUntrashed, 'available'],
  [conversationDeleted, 'deleted'],
  [quitConversation, 'exited'],
] as const;

/** Whether some list shows it. */
export const isShown = ({ state }: Conversation) => state !== 'deleted' && state !== 'exited';

/** One of them as the service lists it: what was read sinks below all that is unread. */
export const listOf = (listed: ConversationState) => ({
  idOf: ({ conversationId }: Conversation) => conversationId,
  isInPlace: (now: Conversation, loaded: Conversation) => now.state === listed && (!now.read || !!loaded.read),
});

const withDraft = ({ drafts }: ConversationsState, conversation: Conversation) =>
  conversation.set('draft', drafts[conversation.conversationId]);

export const conversationsReducer = createReducer(defaultConversationsState, (builder) => {
  const change = (
    state: ConversationsState,
    conversationId: number,
    changed: (conversation: Conversation) => Conversation,
  ) => {
    const index = state.conversations.findIndex((conversation) => conversation.conversationId === conversationId);
    const held = state.conversations[index];
    if (!held) return false;
    const now = changed(held);
    state.conversations[index] = now;
    state.count += Number(now.state === state.listed) - Number(held.state === state.listed);
    return true;
  };

  builder
    .addCase(conversationsRequested, (state) => {
      state.fetching = true;
      state.hasError = false;
    })
    .addCase(conversationsFetched, (state, { load, pages, count, listed, openConversationId }) => {
      const records = pages.map((page) => page.map((conversation) => withDraft(state, conversation)));
      const held = { rows: state.conversations, pageSize: state.pageSize };
      const { rows, ...reach } = joinLoad(load, records, count, held, listOf(listed));
      const isOpen = ({ conversationId }: Conversation) => conversationId === openConversationId;
      const open = state.conversations.find(isOpen);
      const conversations = open && !rows.some(isOpen) ? [...rows, open] : rows;
      Object.assign(state, { ...reach, conversations, fetching: false, hasError: false, count, listed });
    })
    .addCase(conversationsFailed, (state) => {
      state.fetching = false;
      state.hasError = true;
    })
    .addCase(conversationFetched, (state, { conversation }) => {
      const fetched = withDraft(state, conversation);
      if (!change(state, conversation.conversationId, () => fetched)) state.conversations.push(fetched);
    })
    .addCase(conversationAccountsFetched, (state, { accounts, conversationId }) => {
      change(state, conversationId, (held) => held.setAccounts(accounts).setAccountsCount(accounts.length));
    })
    .addCase(setPreviewConversation, (state, { conversation }) => {
      state.previewConversation = conversation;
    })
    .addCase(updateConversation, (state, { conversation }) => {
      change(state, conversation.conversationId, () => conversation);
    })
    .addCase(addConversation, (state, { conversation }) => {
      const held = state.conversations.find(({ conversationId }) => conversationId === conversation.conversationId);
      if (!held) state.conversations.unshift(withDraft(state, conversation));
      else if (!isShown(held)) change(state, held.conversationId, () => withDraft(state, conversation));
    })
    .addCase(conversationRenamed, (state, { conversationId, name }) => {
      change(state, conversationId, (held) => held.setConversationName(name));
    })
    .addCase(updateConverserAdminRight, (state, { conversationId, converser }) => {
      change(state, conversationId, (held) => held.updateConverserAdminRight(converser.id, converser.hasAdmin()));
    })
    .addCase(conversationRead, (state, { conversationId }) => {
      change(state, conversationId, (held) => held.markAsRead());
    })
    .addCase(setNotificationsMuting, (state, { conversationId, mutedForever, mutedUntil }) => {
      change(state, conversationId, (held) => held.setNotificationsMuting(mutedForever, mutedUntil));
    })
    .addCase(setConversationReadStatus, (state, { conversationId, readStatus }) => {
      change(state, conversationId, (held) => held.setReadStatus(readStatus));
    })
    .addCase(setConversationDraft, (state, { conversationId, draft }) => {
      state.drafts[conversationId] = draft;
      change(state, conversationId, (held) => held.set('draft', draft));
    })
    .addCase(resetConversationDraft, (state, { conversationId }) => {
      delete state.drafts[conversationId];
      change(state, conversationId, (held) => held.set('draft', undefined));
    })
    .addCase(conversationTrashEmptied, (state) => {
      for (const { conversationId, state: place } of state.conversations) {
        if (place === 'trashed') change(state, conversationId, (held) => held.setConversationState('deleted'));
      }
    });
  for (const [moved, place] of newStates) {
    builder.addCase(moved, (state, { conversationId }) => {
      change(state, conversationId, (held) => held.setConversationState(place));
    });
  }
});

export const getConversations = (state: RootState) => state.messaging.conversations.conversations;
export const getConversationIsFetching = (state: RootState) => state.messaging.conversations.fetching;
export const getConversationsCount = (state: RootState) => state.messaging.conversations.count;
export const getConversationsPage = (state: RootState) => state.messaging.conversations.page;
export const getConversationsHasReachedEnd = (state: RootState) => state.messaging.conversations.hasReachedEnd;
export const getPreviewConversation = (state: RootState) => state.messaging.conversations.previewConversation;
export const hasError = (state: RootState) => state.messaging.conversations.hasError;

/** Absent while it isn't held, also for an absent id. */
export const getConversationById = (state: RootState, id?: number) =>
  getConversations(state).find(({ conversationId }) => conversationId === id);

export const lengthOf = ({ conversationId, messagesCount = 0 }: Conversation) =>
  [conversationId, messagesCount] as const;

export function getTrashedConversations({ messaging: { conversations: state } }: RootState) {
  const trashed = state.conversations.filter((conversation) => conversation.trashed());
  return seeTrash(state, state.count, trashed.map(lengthOf));
}

/** Of those that are going on. */
export const countUnreadConversations = (state: RootState) =>
  getConversations(state).filter(({ state: place, read }) => place === 'available' && !read).length;

/** The ids of one list in their order, the same list of ids as long as that stays. */
export const getListedConversationIds = createSelector(
  [getConversations, (_state: RootState, place: ConversationState) => place],
  (conversations, place) =>
    conversations
      .filter(({ state }) => state === place)
      .sort(inListOrder)
      .map(({ conversationId }) => conversationId),
  { memoizeOptions: { resultEqualityCheck: shallowEqual } },
);

/** Unread urgent ones first, then unread ones, then the newest. */
const inListOrder = (a: Conversation, b: Conversation) =>
  Number(!!b.unreadUrgent) - Number(!!a.unreadUrgent) ||
  Number(!!a.read) - Number(!!b.read) ||
  (b.createdAt?.valueOf() ?? 0) - (a.createdAt?.valueOf() ?? 0);
