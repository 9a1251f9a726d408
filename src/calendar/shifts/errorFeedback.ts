import { t } from '../../i18n';
import { Alert, showAlert } from '../../main/components/overlays/Alert';
import { failureText } from '../../main/rest/changes';
import type { RequestFailure } from '../../main/rest/client';

const statusOf = (failure: unknown) => (failure as Partial<RequestFailure>).status;

/** Somebody else was quicker, or the offer was withdrawn: there is nothing left to answer. */
export const isTakenOrWithdrawn = (failure: unknown) => statusOf(failure) === 403;

/** The same, or it is known no more. */
export const isUnavailable = (failure: unknown) => isTakenOrWithdrawn(failure) || statusOf(failure) === 404;

/** Says why a step of a trade has failed, or anything else that somebody can be quicker to do. */
export function sendFeedbackForError(failure: unknown, retry?: () => void, otherText = t('networkError')) {
  if (!isUnavailable(failure)) {
    Alert.alert(failureText(failure, otherText));
    return;
  }
  showAlert({
    title: t('trades.shiftUnavailableTitle'),
    message: t('trades.shiftUnavailableExplanation'),
    buttons: [{ text: t('ok') }, ...(retry ? [{ text: t('retry'), onPress: retry }] : [])],
  });
}
