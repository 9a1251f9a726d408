import { createReducer, createSelector } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { getCurrentSceneState } from '../../main/navigation/navigationState';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import { action } from '../../main/store/action';
import type { Account } from '../../models/account';
import { parseTime } from '../../models/record';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { conversationRead, getConversations, getPreviewConversation } from '../conversations/conversationsState';
import type { ConversationPendingAction, PendingActionType } from './conversationPendingAction';
import { threadRowsOf } from './rows/threadRows';

export interface ConversationThreadState {
  /** A page of messages is being loaded. */
  fetching: boolean;
  /** The messages of the open conversation that were loaded or received, the newest first. */
  messages: ConversationMessage[];
  /** The open conversation; absent without one. */
  conversationId?: number;
  /** The user has scrolled up: what is written now comes out of sight. */
  isScrolledUp: boolean;
  /** Who is writing at the moment, whoever gave a sign last at the end. */
  typingAccounts: Account[];
  /** The members who can be mentioned are shown. */
  mentionning: boolean;
  /** What narrows those members: the word being typed, and who is mentioned already. */
  mentionFilter: { queryWord: string; accounts: { accountId?: number }[] };
  /** The member just chosen, until the mention stands in the text. */
  selectedAccountFromMentionsList?: Account;
  /** What was sent from here and hasn't come back, of all conversations, the newest first. The phone keeps it as well. */
  pendingActions: { [Type in PendingActionType]: ConversationPendingAction[] };
}

export const defaultConversationThreadState: ConversationThreadState = {
  fetching: false,
  messages: [],
  conversationId: undefined,
  isScrolledUp: false,
  typingAccounts: [],
  mentionning: false,
  mentionFilter: { queryWord: '', accounts: [] },
  selectedAccountFromMentionsList: undefined,
  pendingActions: { addMessage: [] },
};

type Mentioned = ConversationThreadState['mentionFilter']['accounts'];

export const conversationSelected = action('messaging/SELECT_CONVERSATION', (conversationId: number) => ({
  conversationId,
}));
export const threadRequested = action('messaging/FETCH_CONVERSATION_MESSAGES_REQUEST');
export const threadFetched = action(
  'messaging/FETCH_CONVERSATION_MESSAGES_SUCCESS',
  (conversationId: number, messages: ConversationMessage[]) => ({ conversationId, messages }),
);
export const threadFailed = action('messaging/FETCH_CONVERSATION_MESSAGES_FAILURE');
export const messageAdded = action('messaging/ADD_CONVERSATION_MESSAGE', (message: ConversationMessage) => ({
  message,
}));
export const threadScrolled = action('messaging/SCROLL_THREAD', (isUp: boolean) => ({ isUp }));
export const setTyping = action('messaging/SET_TYPING', (account: Account) => ({ account }));
export const resetTyping = action('messaging/RESET_TYPING');
export const resetConversationThreadState = action('messaging/RESET_CONVERSATION_THREAD_STATE');

export const openListMemberPanel = action('messaging/SHOW_MEMBERS_LIST_FOR_MENTION', (mentionned: Mentioned) => ({
  mentionned,
}));
export const filterMentionsList = action(
  'messaging/UPDATE_MEMBERS_LIST_FOR_MENTION_FILTER',
  (filterWord: string, mentionned: Mentioned) => ({ filterWord, mentionned }),
);
export const closeListMemberPanel = action('messaging/CLOSE_MEMBERS_LIST_FOR_MENTION');
export const linkAccountToMention = action('messaging/LINK_CURRENT_MENTION', (account: Account) => ({ account }));
export const accountLinkedToMention = action('messaging/LINKED_SELECTED_ACCOUNT_TO_CURRENT_MENTION');

const onPending = <Type extends string>(type: Type) =>
  action(type, (pendingAction: ConversationPendingAction) => ({ pendingAction }));

/** Does nothing when one with that handshake is held. */
export const addPendingAction = onPending('messaging/ADD_PENDING_ACTION');
export const updatePendingAction = onPending('messaging/UPDATE_PENDING_ACTION');
export const removePendingAction = action(
  'messaging/REMOVE_PENDING_ACTION',
  (handshake: string | undefined, pendingActionType: PendingActionType) => ({ handshake, pendingActionType }),
);

/** Ids grow with time: so each message stands once and in its place, in whatever order loads and events come. */
function joined(state: ConversationThreadState, received: ConversationMessage[]) {
  const messages = new Map(state.messages.map((message) => [message.id, message]));
  for (const message of received) messages.set(message.id, message);
  return [...messages.values()].sort((a, b) => (b.id ?? 0) - (a.id ?? 0));
}

/** By what a message is known that was sent from here. Of a recording the service keeps only the name of its file. */
const handshakesOf = ({ handshake, attachments }: ConversationMessage) =>
  [handshake, ...attachments.map(({ name }) => name)].filter((known) => !!known);

/** What has come back from the service needn't be sent any more, whatever became of its request. */
function endSending({ pendingActions }: ConversationThreadState, received: ConversationMessage[]) {
  const handshakes = new Set(received.flatMap(handshakesOf));
  const others = pendingActions.addMessage.filter(({ handshake }) => !handshakes.has(handshake));
  if (others.length < pendingActions.addMessage.length) pendingActions.addMessage = others;
}

const closedPanel = { mentionning: false, mentionFilter: defaultConversationThreadState.mentionFilter };
const emptyThread = { fetching: false, messages: [], isScrolledUp: false, typingAccounts: [], ...closedPanel };

export const conversationThreadReducer = createReducer(defaultConversationThreadState, (builder) => {
  const receive = (state: ConversationThreadState, messages: ConversationMessage[]) => {
    state.messages = joined(state, messages);
    endSending(state, messages);
  };

  builder
    .addCase(conversationSelected, (state, { conversationId }) => {
      if (conversationId !== state.conversationId) Object.assign(state, emptyThread, { conversationId });
    })
    .addCase(threadRequested, (state) => {
      state.fetching = true;
    })
    .addCase(threadFetched, (state, { conversationId, messages }) => {
      if (conversationId !== state.conversationId) return;
      state.fetching = false;
      receive(state, messages);
    })
    .addCase(threadFailed, (state) => {
      state.fetching = false;
    })
    // Older pages aren't loaded again.
    .addCase(dateTimezoneChanged, (state) => {
      state.messages = state.messages.map((message) =>
        message.set('createdAt', parseTime(message.createdAt?.valueOf())),
      );
    })
    .addCase(messageAdded, (state, { message }) => receive(state, [message]))
    .addCase(conversationRead, (state, { conversationId }) => {
      if (conversationId !== state.conversationId) return;
      state.messages = state.messages.map((message) => (message.read ? message : message.setRead()));
    })
    .addCase(threadScrolled, (state, { isUp }) => {
      state.isScrolledUp = isUp;
    })
    .addCase(setTyping, (state, { account }) => {
      state.typingAccounts = [...state.typingAccounts.filter(({ id }) => id !== account.id), account];
    })
    .addCase(resetTyping, (state) => {
      state.typingAccounts = [];
    })
    .addCase(resetConversationThreadState, (state) => {
      Object.assign(state, emptyThread, { conversationId: undefined });
      const { addMessage } = state.pendingActions;
      if (!addMessage.length) return;
      // Its field has closed with it: what stood there waits like the others.
      state.pendingActions.addMessage = addMessage
        .filter(({ status }) => status !== 'complete')
        .map((held) => held.set('isInField', false));
    })
    .addCase(openListMemberPanel, (state, { mentionned }) => {
      state.mentionning = true;
      state.mentionFilter = { queryWord: '', accounts: mentionned };
    })
    .addCase(filterMentionsList, (state, { filterWord, mentionned }) => {
      state.mentionFilter = { queryWord: filterWord, accounts: mentionned };
    })
    .addCase(closeListMemberPanel, (state) => {
      Object.assign(state, closedPanel);
    })
    .addCase(linkAccountToMention, (state, { account }) => {
      state.selectedAccountFromMentionsList = account;
    })
    .addCase(accountLinkedToMention, (state) => {
      state.selectedAccountFromMentionsList = undefined;
    })
    .addCase(addPendingAction, ({ pendingActions }, { pendingAction }) => {
      const { type = 'addMessage', handshake } = pendingAction;
      const isHeld = pendingActions[type].some((held) => held.handshake === handshake);
      if (!isHeld) pendingActions[type].unshift(pendingAction);
    })
    .addCase(updatePendingAction, ({ pendingActions }, { pendingAction }) => {
      const { type = 'addMessage', handshake } = pendingAction;
      pendingActions[type] = pendingActions[type].map((held) => (held.handshake === handshake ? pendingAction : held));
    })
    .addCase(removePendingAction, ({ pendingActions }, { handshake, pendingActionType: type }) => {
      pendingActions[type] = pendingActions[type].filter((held) => held.handshake !== handshake);
    });
});

const getThread = (state: RootState) => state.messaging.conversationThread;

export const getConversationMessages = (state: RootState) => getThread(state).messages;
export const getConversationThreadIsFetching = (state: RootState) => getThread(state).fetching;
export const getConversationId = (state: RootState) => getThread(state).conversationId;
/** Whether the user looks at that thread: it may be open behind another screen. */
export const isInView = (state: RootState, conversationId?: number) =>
  getConversationId(state) === conversationId && getCurrentSceneState(state) === 'conversationThread';
export const getIsScrolledUp = (state: RootState) => getThread(state).isScrolledUp;
export const getConversationThreadTypingAccounts = (state: RootState) => getThread(state).typingAccounts;
export const getIsMentionning = (state: RootState) => getThread(state).mentionning;
export const getMentionFilter = (state: RootState) => getThread(state).mentionFilter;
export const getSelectedAccountFromMentionsList = (state: RootState) =>
  getThread(state).selectedAccountFromMentionsList;
export const getPendingActions = (state: RootState) => getThread(state).pendingActions;
/** The chat messages that the service hasn't accepted, the newest first. */
export const getUnsentMessages = createSelector([getPendingActions], ({ addMessage }) =>
  addMessage.filter(({ status }) => status !== 'complete'),
);

/** The open conversation, once its record is held. */
export const getCurrentConversationByConversationId = createSelector(
  [getConversations, getConversationId],
  (conversations, id) => conversations.find(({ conversationId }) => conversationId === id),
);
/** What the screens over a thread are about: it, or the conversation of a search result. */
export const getShownConversation = (state: RootState) =>
  getConversationId(state) === undefined
    ? getPreviewConversation(state)
    : getCurrentConversationByConversationId(state);
/** Those that stand in the open thread. */
export const getPendingActionsByConversationId = createSelector(
  [getPendingActions, getConversationId],
  ({ addMessage }, id) => ({
    addMessage: addMessage.filter(({ conversationId, isInField }) => conversationId === id && !isInField),
  }),
);

/** With those that are being sent, the newest first. */
export const getShownMessages = createSelector(
  [getConversationMessages, getPendingActionsByConversationId],
  (messages, { addMessage }) => [...addMessage.flatMap(({ entity }) => entity ?? []), ...messages],
);

/** The same messages as they are drawn, the oldest first. */
export const getThreadRows = createSelector([getShownMessages], threadRowsOf);

const getNewestMessage = createSelector([getShownMessages], (messages) =>
  messages.find((message) => !message.system()),
);

/** How far a message has come: on its way or failed, and of the newest one how many have seen it. */
export const getMessageStatus = (state: RootState, { id, handshake }: ConversationMessage) => {
  if (!id) {
    const held = getPendingActions(state).addMessage.find((other) => other.handshake === handshake);
    return held?.status === 'complete' ? 'sending' : held?.status;
  }
  if (id !== getNewestMessage(state)?.id) return undefined;
  return getCurrentConversationByConversationId(state)?.readStatus;
};
