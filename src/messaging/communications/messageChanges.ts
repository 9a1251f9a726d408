import type { UnknownAction } from '@reduxjs/toolkit';
import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { withUndo } from '../../main/components/overlays/withUndo';
import { failureText, isGone, Outdated, sendChange } from '../../main/rest/changes';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { tellOfFailure } from '../conversations/tellOfFailure';
import { checkTrash, type SeenTrash } from '../seenTrash';
import { CommunicationsAPI, type MessageChange } from './CommunicationsAPI';
import { Message } from './message';
import { refreshMessages } from './messagesActions';
import {
  getListing,
  ITEMS_PER_PAGE,
  isSameListing,
  type Listing,
  lengthOf,
  messageAcknowledged,
  messagesArchived,
  messagesDeleted,
  messagesPutBack,
  messagesRead,
  messagesTrashed,
  messagesUnarchived,
  messagesUnread,
  messagesUntrashed,
  messageTrashEmptied,
} from './messagesState';

const movedToMessages = (count: number) => t('communications.messagingSnackbar.conversationMovedToMessages', { count });

interface Move {
  state: MessageChange | 'delete';
  undo: MessageChange;
  done: (messages: Message[]) => UnknownAction;
  text: (count: number) => string;
  addsTo?: string;
}

const moves = {
  archive: {
    state: 'archive',
    undo: 'unarchived',
    done: messagesArchived,
    text: (count) => t('communications.archiveSnackbar.conversationArchived', { count }),
  },
  unarchive: { state: 'unarchived', undo: 'archive', done: messagesUnarchived, text: movedToMessages },
  trash: {
    state: 'trashed',
    undo: 'untrashed',
    done: messagesTrashed,
    text: (count) => t('communications.trashSnackbar.conversationMovedToTrash', { count }),
  },
  untrash: { state: 'untrashed', undo: 'trashed', done: messagesUntrashed, text: movedToMessages },
  delete: {
    state: 'delete',
    undo: 'undelete',
    done: messagesDeleted,
    text: (count) => t('communications.trashSnackbar.conversationPermanentlyDeleted', { count }),
    addsTo: 'deleted messages',
  },
} satisfies Record<string, Move>;

/** How one sees at a message that it was changed so. Whether it was deleted only the trash tells. */
const isChanged: Record<Exclude<MessageChange, 'undelete'>, (now: Message) => boolean> = {
  archive: ({ archived }) => archived,
  unarchived: ({ archived }) => !archived,
  trashed: ({ trashed }) => trashed,
  untrashed: ({ trashed }) => !trashed,
  read: ({ unread }) => !unread,
  unread: ({ unread }) => unread,
  acknowledged: ({ acknowledged }) => acknowledged,
};

/** What is deleted leaves the trash, and stands there again once that is taken back. */
async function fetchTrashedIds(token: string): Promise<Message['id'][]> {
  const ids = [];
  for (let page = 1; ; page++) {
    const { messages } = await CommunicationsAPI.fetchMessages(token, '', 'trash', undefined, page, ITEMS_PER_PAGE);
    ids.push(...messages.map(({ id }) => id));
    if (messages.length < ITEMS_PER_PAGE) return ids;
  }
}

/**
 * Of a selection all are changed, or none when that is refused. It stays one when it holds a single message: a draft that
 * is deleted by itself can't come back.
 */
const changeOf = (state: MessageChange | 'delete', changed: Message | Message[], accountId?: number) => ({
  key: `message ${[changed].flat().map(({ id }) => id)} ${state in marks ? 'mark' : 'place'}: ${state}` as const,
  send(token: string) {
    if (Array.isArray(changed)) {
      const ids = changed.map(({ id }) => id);
      return CommunicationsAPI.changeAll(token, accountId, ids, state);
    }
    if (state === 'delete') return CommunicationsAPI.deleteMessage(token, accountId, changed.id);
    return CommunicationsAPI.change(token, accountId, changed.id, state);
  },
  async isMade(token: string) {
    const messages = [changed].flat();
    if (state === 'delete' || state === 'undelete') {
      const trashed = await fetchTrashedIds(token);
      return messages.every(({ id }) => trashed.includes(id) === (state === 'undelete'));
    }
    const now = await Promise.all(
      messages.map(({ id = 0 }) => CommunicationsAPI.fetchMessage(token, accountId, id, true)),
    );
    return now.every(isChanged[state]);
  },
});

/** A message returns to the list that it has left. Another one that is shown by now may hold it too. */
const putBack =
  (message: Message, left: Listing): AsyncAction =>
  (dispatch, getState) => {
    dispatch(messagesPutBack([message], left));
    if (!isSameListing(left, getListing(getState()))) dispatch(refreshMessages());
  };

/**
 * Moves a message or a selection, and offers to take it back: each message then follows its own answer. Gives whether it
 * was accepted.
 */
export const moveMessages =
  (kind: keyof typeof moves, moved: Message | Message[]): AsyncAction<Promise<boolean>> =>
  (dispatch, getState) => {
    const { state, undo, done, text, addsTo }: Move = moves[kind];
    const accountId = getSessionAccount(getState())?.id;
    const left = getListing(getState());
    const messages = [moved].flat();
    return dispatch(
      withUndo({
        ...changeOf(state, moved, accountId),
        done: done(messages),
        text,
        addsTo,
        undo: messages.map((message) => ({ ...changeOf(undo, message, accountId), done: putBack(message, left) })),
      }),
    );
  };

/** Fails unless the service has taken it. */
const change =
  (state: MessageChange, changed: Message | Message[]): AsyncAction<Promise<unknown>> =>
  (_, getState) => {
    const token = getUserToken(getState());
    const { key, send, isMade } = changeOf(state, changed, getSessionAccount(getState())?.id);
    return sendChange(
      key,
      () => send(token),
      () => isMade(token),
    );
  };

const marks = { read: messagesRead, unread: messagesUnread };

/** Fails unless the service has taken it. What is marked so already isn't sent. */
export const markMessages =
  (mark: keyof typeof marks, marked: Message | Message[]): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    const messages = [marked].flat();
    if (messages.every(({ unread }) => unread === (mark === 'unread'))) return;
    await dispatch(change(mark, marked));
    dispatch(marks[mark](messages));
  };

/** Says what it has become. */
export const toggleUnread =
  (message: Message, duration = SnackBar.durations.VERYSHORT): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    const { unread } = message;
    try {
      await dispatch(markMessages(unread ? 'read' : 'unread', message));
    } catch (failure) {
      tellOfFailure(failure);
      return;
    }
    const text = t(unread ? 'communications.hasBeenRead' : 'communications.hasBeenUnread');
    SnackBar.show({ text, hasButton: false, duration });
  };

/** Tells the sender that the user has the message. Gives whether the service has accepted it. */
export const acknowledgeMessage =
  (message: Message): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    try {
      await dispatch(change('acknowledged', message));
    } catch (failure) {
      tellOfFailure(failure);
      return false;
    }
    dispatch(messageAcknowledged([message]));
    return true;
  };

/** For good. Fails unless it is gone. */
export const removeDraft =
  (id: number): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const accountId = getSessionAccount(getState())?.id;
    const token = getUserToken(getState());
    await sendChange(
      `message draft ${id}: delete`,
      () => isGone(CommunicationsAPI.deleteMessage(token, accountId, id)),
      () => isGone(CommunicationsAPI.fetchDraft(token, accountId, id)),
    );
    dispatch(messagesDeleted([new Message({ id })]));
  };

/** Gives whether it is gone. */
export const deleteDraft =
  ({ id = 0 }: Message): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    try {
      await dispatch(removeDraft(id));
      return true;
    } catch (failure) {
      Alert.alert(failureText(failure, t('networkError')));
      return false;
    }
  };

/** Deletes all that is in the trash, for good, unless it has changed since the user agreed to that. */
export const deleteAllTrashedMessage =
  (seen: SeenTrash): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    const fetchTrash = (page: number, perPage = ITEMS_PER_PAGE) =>
      CommunicationsAPI.fetchMessages(token, '', 'trash', undefined, page, perPage);
    try {
      await sendChange(
        `message ${seen.rows.map(([id]) => id)} place: emptied`,
        () => CommunicationsAPI.deleteAllTrashedMessage(token, getSessionAccount(getState())?.id),
        async () => (await fetchTrash(1, 1)).messages.length === 0,
        () =>
          checkTrash(seen, async (page) => {
            const { messages, total } = await fetchTrash(page);
            return { rows: messages.map(lengthOf), total };
          }),
      );
    } catch (failure) {
      tellOfFailure(failure);
      if (failure instanceof Outdated) dispatch(refreshMessages());
      return false;
    }
    dispatch(messageTrashEmptied());
    SnackBar.show({ text: t('communications.information.confirmAllDeleteTitleSuccess'), hasButton: false });
    return true;
  };
