import { t } from '../../i18n';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { Outdated, sendChange } from '../../main/rest/changes';
import { fetchPages, latest, shared } from '../../main/rest/latest';
import { addOrUpdateAccountsStatusToStatusList } from '../../main/session/accountsStatus';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { type Extent, planLoad } from '../gaplessPages';
import { checkTrash, type SeenTrash } from '../seenTrash';
import { getMessagingMenuSelectedMenuType } from '../sharedMessagingState';
import {
  getConversationId,
  getConversationMessages,
  getIsScrolledUp,
  isInView,
} from '../thread/conversationThreadState';
import type { ConversationState } from './conversation';
import {
  conversationAccountsFetched,
  conversationFetched,
  conversationRead,
  conversationRenamed,
  conversationsFailed,
  conversationsFetched,
  conversationsRequested,
  conversationTrashEmptied,
  getConversations,
  lengthOf,
  listOf,
  setPreviewConversation,
} from './conversationsState';
import { MessagingAPI } from './MessagingAPI';
import { MessagingSocket } from './MessagingSocket';
import { tellOfFailure } from './tellOfFailure';

/** The states that have a list of their own. */
export type ListedState = Extract<ConversationState, 'available' | 'archived' | 'trashed'>;

const newLoad = latest();

const load =
  (listed: ListedState, extent: Extent): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = newLoad();
    const plan = planLoad(extent, getState().messaging.conversations, getConversations(getState()), listOf(listed));
    const token = getUserToken(getState());
    dispatch(conversationsRequested());
    try {
      const answers = await fetchPages(plan.from, plan.page, (page) =>
        MessagingAPI.fetchConversations(token, page, listed === 'archived', listed === 'trashed'),
      );
      if (!isLatest()) return;
      const pages = answers.map(({ conversations }) => conversations);
      const count = answers.at(-1)?.count ?? 0;
      const openConversationId = getConversationId(getState());
      const members = pages.flat().flatMap(({ conversationAccounts }) => conversationAccounts);
      // Known before the rows are drawn: so they are drawn once.
      dispatch(addOrUpdateAccountsStatusToStatusList(members));
      dispatch(conversationsFetched({ load: plan, pages, count, listed, openConversationId }));
      MessagingSocket.joinMessagingStatusChannels(members.map(({ id }) => id));
    } catch {
      if (isLatest()) dispatch(conversationsFailed());
    }
  };

/** The first page of a list, in place of what is held. */
export const fetchConversations = (listed: ListedState) => load(listed, 'first');

/** What follows the rows held. */
export const fetchMoreConversations = (listed: ListedState) => load(listed, 'next');

/** All pages held, in one step: for loads that the user didn't ask for, under whose finger the list mustn't shorten. */
export const refreshConversations = (listed: ListedState) => load(listed, 'held');

/** One conversation, which may stand in no list that was loaded. Gives whether it came. */
export const fetchConversation =
  (conversationId: number): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      const token = getUserToken(getState());
      const viewerId = getSessionAccount(getState())?.id;
      const conversation = await shared(`conversation ${conversationId} ${token}`, () =>
        MessagingAPI.fetchConversation(token, conversationId, viewerId),
      );
      dispatch(conversationFetched(conversation));
      return true;
    } catch {
      return false;
    }
  };

/** The same for a search result, beside the lists. */
export const fetchPreviewConversation =
  (conversationId: number): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      const viewerId = getSessionAccount(getState())?.id;
      const token = getUserToken(getState());
      dispatch(setPreviewConversation(await MessagingAPI.fetchConversation(token, conversationId, viewerId)));
      return true;
    } catch {
      return false;
    }
  };

/** The members as they are now; also hears from then on who of them is there. */
export const fetchConversationAccounts =
  (conversationId: number): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      const accounts = await MessagingAPI.fetchConversationAccounts(getUserToken(getState()), conversationId);
      MessagingSocket.joinConversationStatusChannels(
        accounts.map(({ id }) => id),
        conversationId,
      );
      dispatch(conversationAccountsFetched(accounts, conversationId));
      dispatch(addOrUpdateAccountsStatusToStatusList(accounts));
    } catch {
      // Those who came with the conversation stay.
    }
  };

/**
 * Fails unless the service has accepted it; until then nothing changes. What comes while an earlier mark is under way needs
 * one of its own, unless the user has left the end of the thread by then.
 */
export const markConversationAsRead =
  (conversationId: number): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    const [newest] = getConversationMessages(getState());
    const isAtEnd = () => isInView(getState(), conversationId) && !getIsScrolledUp(getState());
    const wasAtEnd = isAtEnd();
    await sendChange(
      `conversation ${conversationId} mark: read ${newest?.id}`,
      () => MessagingAPI.markAsRead(token, conversationId),
      undefined,
      async () => {
        if (wasAtEnd && !isAtEnd()) throw new Outdated();
      },
    );
    dispatch(conversationRead(conversationId));
  };

/** Renames a group; gives whether the service has accepted the name. */
export const onSaveGroupName =
  (conversationId: number, name: string): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    try {
      await sendChange(
        `conversation ${conversationId} name: ${name}`,
        () => MessagingAPI.editConversationGroupName(token, conversationId, name),
        async () =>
          (await MessagingAPI.fetchConversation(token, conversationId)).conversationName === (name || undefined),
      );
    } catch (failure) {
      tellOfFailure(failure);
      return false;
    }
    trackEvent(PendoEvents.ACTION_RENAME_CONVERSATION);
    dispatch(conversationRenamed(conversationId, name));
    return true;
  };

/** Deletes what is in the trash, for good, unless it has changed since the user agreed to that. */
export const deleteAllTrashedConversations =
  (seen: SeenTrash): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    const fetchTrash = (page: number) => MessagingAPI.fetchConversations(token, page, false, true);
    try {
      await sendChange(
        `conversation ${seen.rows.map(([id]) => id)} place: emptied`,
        () => MessagingAPI.deleteAllTrashedConversations(token),
        async () => (await fetchTrash(1)).conversations.length === 0,
        () =>
          checkTrash(seen, async (page) => {
            const { conversations, count } = await fetchTrash(page);
            return { rows: conversations.map(lengthOf), total: count };
          }),
      );
    } catch (failure) {
      tellOfFailure(failure);
      const isShown = getMessagingMenuSelectedMenuType(getState()) === 'trash';
      if (failure instanceof Outdated && isShown) dispatch(refreshConversations('trashed'));
      return false;
    }
    dispatch(conversationTrashEmptied());
    SnackBar.show({ text: t('messaging.information.confirmAllDeleteTitleSuccess'), hasButton: false });
    return true;
  };
