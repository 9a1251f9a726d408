import { removeNotificationsByTargetId } from '../../main/push/pushMessages';
import { fetchPages, latest } from '../../main/rest/latest';
import { addOrUpdateAccountsStatusToStatusList } from '../../main/session/accountsStatus';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { MessagingSocket } from '../conversations/MessagingSocket';
import { type Extent, planLoad } from '../gaplessPages';
import { CommunicationsAPI } from './CommunicationsAPI';
import type { Message } from './message';
import {
  getListing,
  getMessages,
  ITEMS_PER_PAGE,
  listOf,
  messageFetched,
  messagesFailed,
  messagesFetched,
  messagesRequested,
  messageUpdated,
} from './messagesState';

const newLoad = latest();

/** Of what the tab shows. */
const load =
  (extent: Extent): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = newLoad();
    const listed = getListing(getState());
    const plan = planLoad(extent, getState().communications.messages, getMessages(getState()), listOf(listed));
    const token = getUserToken(getState());
    dispatch(messagesRequested());
    try {
      const { query, path, folderId } = listed;
      const answers = await fetchPages(plan.from, plan.page, (page) =>
        CommunicationsAPI.fetchMessages(token, query, path, folderId, page, ITEMS_PER_PAGE),
      );
      if (!isLatest()) return;
      const pages = answers.map(({ messages }) => messages);
      dispatch(messagesFetched({ load: plan, pages, total: answers.at(-1)?.total ?? 0, listed }));
      dispatch(updateCommunicationsAccountsStatus(pages.flat()));
    } catch {
      if (isLatest()) dispatch(messagesFailed(listed));
    }
  };

/** Who wrote last is shown with their presence, and it is heard from then on. */
const updateCommunicationsAccountsStatus =
  (messages: Message[]): AsyncAction =>
  (dispatch) => {
    const authors = messages.flatMap(({ lastComment }) => lastComment.account ?? []);
    MessagingSocket.joinMessagingStatusChannels(authors.map(({ id }) => id));
    dispatch(addOrUpdateAccountsStatusToStatusList(authors));
  };

/** The first page, in place of what is held. */
export const fetchMessages = () => load('first');

/** What follows the rows held. */
export const loadMoreMessages = () => load('next');

/** All pages held, in one step: for loads that the user didn't ask for, under whose finger the list mustn't shorten. */
export const refreshMessages = () => load('held');

let reloads = 0;
/** By message the last reload that has come. */
const newest = new Map<number, number>();

/** Whether an answer is newer than what has come since it was asked for. One that fails takes nothing from the others. */
function newReload(messageId: number) {
  const mine = ++reloads;
  return () => {
    const isNewer = mine > (newest.get(messageId) ?? 0);
    if (isNewer) newest.set(messageId, mine);
    return isNewer;
  };
}

/** A message with its comments. It counts as read when it is opened, not when it is loaded again. Gives whether it came. */
export const fetchMessageThread =
  (messageId: number, isOpen = false): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isNewer = newReload(messageId);
    try {
      const accountId = getSessionAccount(getState())?.id;
      const message = await CommunicationsAPI.fetchMessage(getUserToken(getState()), accountId, messageId, isOpen);
      removeNotificationsByTargetId('message', messageId);
      if (isNewer()) dispatch(messageFetched(message));
      return true;
    } catch {
      return false;
    }
  };

/** It is new, or somebody has written in it. It stays unread. */
export const updateMessages =
  (messageId: number): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isNewer = newReload(messageId);
    try {
      const accountId = getSessionAccount(getState())?.id;
      const message = await CommunicationsAPI.fetchMessage(getUserToken(getState()), accountId, messageId, true);
      if (isNewer()) dispatch(messageUpdated(message));
    } catch {
      // The next load of the list brings it.
    }
  };
