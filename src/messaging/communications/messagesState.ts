import { createReducer, createSelector } from '@reduxjs/toolkit';
import { shallowEqual } from 'react-redux';
import type { RootState } from '../../app/store';
import { joinPages } from '../../main/rest/latest';
import { action } from '../../main/store/action';
import { type HeldPages, joinLoad, type Load, noPages } from '../gaplessPages';
import { seeTrash } from '../seenTrash';
import { getItemsSelected, getMessagingMenuSelectedMenuType, getMessagingSearchQuery } from '../sharedMessagingState';
import type { Comment } from './comment';
import type { Message } from './message';

/** As many messages as a page has. */
export const ITEMS_PER_PAGE = 20;

/** What the service is asked for: a filter, the archives or the trash, perhaps one folder, perhaps what holds some words. */
export interface Listing {
  path: string;
  folderId?: number;
  query: string;
}

export interface MessagesState extends HeldPages<Message> {
  /** Of the list's loads only, like the two below. */
  fetching: boolean;
  hasError: boolean;
  /** How many messages the list has in all, as the service has counted them, without those that have left since. */
  total: number;
  /** Which list was loaded last; absent until a first page has come. */
  listed?: Listing;
  /** All messages held, whatever has become of them; what was commented last stands first, as the service has it. */
  messages: Message[];
  /** The message whose thread is open. */
  openId?: number;
  /** That message with its comments, once it has come; it needn't be in the list. */
  message?: Message;
}

export const defaultMessagesState: MessagesState = {
  ...noPages,
  fetching: false,
  hasError: false,
  total: 0,
  listed: undefined,
  messages: [],
  openId: undefined,
  message: undefined,
};

type Answer = {
  load: Load<Message>;
  pages: Message[][];
  total: number;
  listed: Listing;
};

export const messagesRequested = action('communications/FETCH_MESSAGES_REQUEST');
export const messagesFetched = action('communications/FETCH_MESSAGES_SUCCESS', (answer: Answer) => answer);
export const messagesFailed = action('communications/FETCH_MESSAGES_FAILURE', (listed: Listing) => ({ listed }));

export const threadOpened = action('communications/FETCH_MESSAGE_REQUEST', (messageId: number) => ({ messageId }));
/** With its comments. Its thread may have been closed meanwhile. */
export const messageFetched = action('communications/FETCH_MESSAGE_SUCCESS', (message: Message) => ({ message }));
export const threadClosed = action('communications/CLEAR_MESSAGE', (messageId: number) => ({ messageId }));
/** It is new, or has a new comment: it rises to the top of whatever is listed. */
export const messageUpdated = action('communications/UPDATE_MESSAGE_OF_LISTING', (message: Message) => ({ message }));
/** The user's own answer, by which the message leaves the archive. */
export const commentSent = action('communications/SEND_COMMENT_SUCCESS', (message: Message, comment: Comment) => ({
  message,
  comment,
}));

const changed = <Type extends string>(type: Type) => action(type, (messages: Message[]) => ({ messages }));

export const messagesRead = changed('communications/MARK_AS_READ');
export const messagesUnread = changed('communications/MARK_AS_UNREAD');
export const messageAcknowledged = changed('communications/ACKNOWLEDGE_MESSAGE');
export const messagesArchived = changed('communications/ARCHIVE_MESSAGE');
export const messagesUnarchived = changed('communications/UNARCHIVE_MESSAGE');
export const messagesTrashed = changed('communications/TRASH_MESSAGE');
export const messagesUntrashed = changed('communications/UNTRASH_MESSAGE');
export const messagesDeleted = changed('communications/DELETE_MESSAGE');
/** Back to where these stood before they were changed, in the list that they left. */
export const messagesPutBack = action('communications/ROLLBACK_MESSAGE', (messages: Message[], left: Listing) => ({
  messages,
  left,
}));
export const messageTrashEmptied = action('communications/DELETE_TRASHED_MESSAGES');

const place = { archived: false, trashed: false, deleted: false };
const changes = [
  [messagesRead, { unread: false }],
  [messagesUnread, { unread: true }],
  [messagesArchived, { ...place, archived: true }],
  [messagesUnarchived, place],
  [messagesTrashed, { ...place, trashed: true }],
  [messagesUntrashed, place],
  [messagesDeleted, { ...place, deleted: true }],
] as const;

const idOf = ({ id }: Message) => id;
const lastTimeOf = ({ lastComment, createdAt }: Message) => +(lastComment.createdAt ?? createdAt ?? 0);
const inOrder = (messages: Message[]) => messages.sort((a, b) => lastTimeOf(b) - lastTimeOf(a));

export const messagesReducer = createReducer(defaultMessagesState, (builder) => {
  const change = (state: MessagesState, messages: Message[], changeOne: (held: Message, given: Message) => Message) => {
    const given = new Map(messages.map((message) => [message.id, message]));
    const changeHeld = (held: Message) => {
      const message = given.get(held.id);
      return message ? changeOne(held, message) : held;
    };
    const countListed = () => state.messages.filter((held) => state.listed && isShown(held, state.listed.path)).length;
    const before = countListed();
    state.messages = state.messages.map(changeHeld);
    state.total += countListed() - before;
    state.message &&= changeHeld(state.message);
  };
  const keepOpen = (state: MessagesState, message: Message) => {
    if (state.openId === message.id) state.message = message;
  };
  /** By itself a message may come without the people whom it is between: the listed one has them. */
  const withPeople = (state: MessagesState, message: Message) => {
    const listed = state.messages.find(({ id }) => id === message.id);
    if (!listed) return message;
    const { discussion, receiver } = message;
    return message.merge({
      discussion: discussion.account || discussion.group ? discussion : listed.discussion,
      receiver: receiver ?? listed.receiver,
    });
  };
  const lift = (state: MessagesState, given: Message) => {
    const message = withPeople(state, given);
    state.messages = inOrder(joinPages(state.messages, [message], idOf));
    keepOpen(state, message);
  };

  builder
    .addCase(messagesRequested, (state) => {
      state.fetching = true;
      state.hasError = false;
    })
    .addCase(messagesFetched, (state, { load, pages, total, listed }) => {
      const held = { rows: state.messages, pageSize: state.pageSize };
      const { rows, ...reach } = joinLoad(load, pages, total, held, listOf(listed));
      Object.assign(state, { ...reach, messages: inOrder(rows), fetching: false, hasError: false, total, listed });
    })
    .addCase(messagesFailed, (state, { listed }) => {
      Object.assign(state, { fetching: false, hasError: true });
      // The rows of another list don't answer for this one.
      if (!isSameListing(state.listed, listed)) state.messages = [];
    })
    .addCase(messageFetched, (state, { message: fetched }) => {
      const message = withPeople(state, fetched);
      keepOpen(state, message);
      state.messages = state.messages.map((held) => (held.id === message.id ? message : held));
    })
    .addCase(threadOpened, (state, { messageId }) => {
      Object.assign(state, { openId: messageId, message: undefined });
    })
    .addCase(threadClosed, (state, { messageId }) => {
      // Another one may have been opened in its place.
      if (state.openId === messageId) Object.assign(state, { openId: undefined, message: undefined });
    })
    .addCase(messageUpdated, (state, { message }) => lift(state, message))
    .addCase(commentSent, (state, { message, comment }) => lift(state, message.addComment(comment).merge(place)))
    .addCase(messageAcknowledged, (state, { messages }) => {
      change(state, messages, (held) =>
        held.merge({ acknowledged: true, acknowledgedCount: held.acknowledgedCount + 1 }),
      );
    })
    .addCase(messagesPutBack, (state, { messages, left }) => {
      // A load since they were moved has left them out.
      if (isSameListing(state.listed, left)) state.messages = inOrder(joinPages(messages, state.messages, idOf));
      change(state, messages, (held, { archived, trashed, deleted }) => held.merge({ archived, trashed, deleted }));
    })
    .addCase(messageTrashEmptied, (state) => {
      change(
        state,
        state.messages.filter(({ trashed }) => trashed),
        (held) => held.merge({ ...place, deleted: true }),
      );
    });
  for (const [isChanged, fields] of changes) {
    builder.addCase(isChanged, (state, { messages }) => change(state, messages, (held) => held.merge(fields)));
  }
});

export const isSameListing = (a: Listing | undefined, b: Listing) =>
  a?.path === b.path && a.folderId === b.folderId && a.query === b.query;

/** What the tab shows. A folder belongs to the mailbox: it doesn't narrow the archives and the trash. */
export function getListing(state: RootState): Listing {
  const menu = getMessagingMenuSelectedMenuType(state);
  const { selectedFilter, selectedFolder } = state.communications.menu;
  const query = getMessagingSearchQuery(state) ?? '';
  return menu === 'messaging' ? { path: selectedFilter, folderId: selectedFolder?.id, query } : { path: menu, query };
}

function isShown({ archived, trashed, available, draft }: Message, path: string) {
  if (path === 'archives') return archived;
  if (path === 'trash') return trashed;
  // A draft that was sent is none any more, and its news lift it as they do everywhere.
  return available && (draft || path !== 'draft');
}

/** As the service lists them: what was read stays among the unread ones on the screen only. */
export const listOf = ({ path }: Listing) => ({
  idOf,
  isInPlace: (message: Message) => isShown(message, path) && (message.unread || path !== 'unread'),
});

export const getMessages = (state: RootState) => state.communications.messages.messages;

export const lengthOf = ({ id = 0, commentsCount }: Message) => [id, commentsCount] as const;

export function getTrashedMessages({ communications: { messages: state } }: RootState) {
  const trashed = state.messages.filter((message) => message.trashed);
  return seeTrash(state, state.total, trashed.map(lengthOf));
}

/** Of the mailbox and its folders. */
export const countUnreadMessages = (state: RootState) =>
  getMessages(state).filter(({ available, unread }) => available && unread).length;

/** With its comments once it was opened; a row of the list until then. */
export function getMessage(state: RootState, id: number) {
  const { message, messages } = state.communications.messages;
  return message?.id === id ? message : messages.find((held) => held.id === id);
}

/** The ids of what the tab shows, in their order; the same list of ids as long as that stays. */
export const getListedMessageIds = createSelector(
  [getMessages, (state: RootState) => getListing(state).path],
  (messages, path) => messages.filter((message) => isShown(message, path)).map(({ id = 0 }) => id),
  { memoizeOptions: { resultEqualityCheck: shallowEqual } },
);

/** The selected messages as they are now. */
export const getSelectedMessages = createSelector([getMessages, getItemsSelected], (messages, selected) =>
  messages.filter(({ id }) => selected.includes(id ?? 0)),
);
