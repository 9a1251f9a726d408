import { buildHtmlLink } from '../../../main/components/text/links';
import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { warnMessage } from '../../../main/reporting/errorReporter';
import { getUserToken } from '../../../main/session/authenticationState';
import { getMessagingCanPostGroups } from '../../../main/session/products';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { CommunicationsAPI } from '../CommunicationsAPI';
import { Message } from '../message';
import { refreshMessages } from '../messagesActions';
import { getSelectedFilter, selectFilter } from '../messagesMenuState';
import { messagesDeleted, messageUpdated } from '../messagesState';
import type { DraftMessage } from './draftMessage';
import type { DraftRequests } from './draftQueue';

const report = (what: 'save' | 'update') => (failure: { status?: number; message?: string }) => {
  warnMessage(`Can't ${what} draft because of : ${failure.status ?? failure.message}`);
  throw failure;
};

/** What the queue of a draft asks for. */
export const draftRequests = (): AsyncAction<DraftRequests> => (dispatch, getState) => {
  // It can be renewed while one writes.
  const token = () => getUserToken(getState());
  const accountId = getSessionAccount(getState())?.id;
  return {
    create: async (draft) => (await CommunicationsAPI.saveDraft(token(), accountId, draft).catch(report('save'))).id,
    update: (draft) => CommunicationsAPI.updateDraft(token(), accountId, draft).catch(report('update')),
    send: (draft) => CommunicationsAPI.sendMessage(token(), accountId, draft, buildHtmlLink(draft.text).trim()),
    async remove(id) {
      await CommunicationsAPI.deleteMessage(token(), accountId, id);
      dispatch(messagesDeleted([new Message({ id })]));
    },
    isSent: async (id) => !(await CommunicationsAPI.fetchMessage(token(), accountId, id, true)).draft,
  };
};

/** A new message has gone out. */
export const messageSent =
  ({ recipients, text, urgent }: DraftMessage): AsyncAction =>
  (dispatch) => {
    trackEvent(PendoEvents.ACTION_SEND_COMMUNICATION, {
      participants_number: recipients.length,
      text_length: text.length,
      urgent,
    });
    dispatch(refreshMessages());
  };

/** A draft was left: the mailbox shows where it is. */
export const showDrafts = (): AsyncAction => (dispatch, getState) => {
  if (getSelectedFilter(getState()) === 'draft') dispatch(refreshMessages());
  else dispatch(selectFilter('draft'));
};

/**
 * A draft to go on with; absent when it has been sent, here or elsewhere. In the name of a group that the user may no
 * longer write for, nothing goes out.
 */
export const fetchDraft =
  (messageId: number): AsyncAction<Promise<DraftMessage | undefined>> =>
  async (dispatch, getState) => {
    const accountId = getSessionAccount(getState())?.id;
    const draft = await CommunicationsAPI.fetchDraft(getUserToken(getState()), accountId, messageId);
    if (draft instanceof Message) {
      dispatch(messageUpdated(draft));
      return;
    }
    return draft.set(
      'group',
      getMessagingCanPostGroups(getState()).find(({ id }) => id === draft.group?.id),
    );
  };
