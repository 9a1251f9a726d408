import { buildHtmlLink } from '../../../main/components/text/links';
import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { warnMessage } from '../../../main/reporting/errorReporter';
import { sendChange } from '../../../main/rest/changes';
import type { RequestFailure } from '../../../main/rest/client';
import { getUserToken } from '../../../main/session/authenticationState';
import { getMessagingCanPostGroups } from '../../../main/session/products';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { getMessagingMenuSelectedMenuType } from '../../sharedMessagingState';
import { CommunicationsAPI } from '../CommunicationsAPI';
import { Message } from '../message';
import { removeDraft } from '../messageChanges';
import { refreshMessages } from '../messagesActions';
import { getSelectedFilter, selectFilter } from '../messagesMenuState';
import { messageUpdated } from '../messagesState';
import { plainText } from '../plainText';
import type { DraftMessage } from './draftMessage';
import type { DraftRequests } from './draftQueue';
import { keepNewDraft } from './leftDraft';

type Failure = Partial<RequestFailure>;

const report = (what: 'save' | 'update') => (failure: Failure) => {
  warnMessage(`Can't ${what} draft because of : ${failure.status ?? failure.message}`);
  throw failure;
};

const unlessDeleted = (failure: Failure) => {
  if (failure.status !== 404) throw failure;
};

const htmlOf = ({ text }: DraftMessage) => buildHtmlLink(text).trim();
const wordsOf = (html?: string) => plainText(html, Number.POSITIVE_INFINITY);

/** Of all forms: the same draft may be opened again while an earlier try is on its way. */
let tries = 0;

/** What the queue of a draft asks for. */
export const draftRequests = (): AsyncAction<DraftRequests> => (dispatch, getState) => {
  // It can be renewed while one writes.
  const token = () => getUserToken(getState());
  const accountId = getSessionAccount(getState())?.id;
  const fetchHeld = (id = 0) => CommunicationsAPI.fetchMessage(token(), accountId, id, true).catch(unlessDeleted);
  return {
    async create(draft) {
      const { id } = await CommunicationsAPI.saveDraft(token(), accountId, draft).catch(report('save'));
      if (draft.isEmpty()) keepNewDraft(id);
      return id;
    },
    async update(draft) {
      try {
        await sendChange(`message draft ${draft.id} text: ${JSON.stringify(draft)}`, () =>
          CommunicationsAPI.updateDraft(token(), accountId, draft),
        );
        return true;
      } catch (failure) {
        const mayBeNoDraft = [400, 404].includes((failure as Failure).status ?? 0);
        if (mayBeNoDraft && !(await fetchHeld(draft.id))?.draft) return false;
        return report('update')(failure as Failure);
      }
    },
    // It goes out once: what was corrected after a try without an answer has to arrive before that, and doesn't wait for it.
    send: (draft, hasArrived) =>
      sendChange(
        `message draft ${draft.id} try ${++tries}: send`,
        () => CommunicationsAPI.sendMessage(token(), accountId, draft, htmlOf(draft)),
        hasArrived,
      ),
    remove: (id) => dispatch(removeDraft(id)),
    fetch: (id) => dispatch(fetchDraft(id)),
    async findSent(id, sent) {
      const message = await fetchHeld(id);
      if (message?.draft !== false) return;
      const words = message.comments.map(({ text }) => wordsOf(text));
      return sent.findLast((draft) => words.includes(wordsOf(htmlOf(draft)))) ?? sent.at(-1);
    },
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

/** A draft was left: the mailbox shows where it is, the trash what it says by now. */
export const showDrafts = (): AsyncAction => (dispatch, getState) => {
  const isMailbox = getMessagingMenuSelectedMenuType(getState()) === 'messaging';
  if (isMailbox && getSelectedFilter(getState()) !== 'draft') dispatch(selectFilter('draft'));
  else dispatch(refreshMessages());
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
