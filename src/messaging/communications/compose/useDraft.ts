import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { t } from '../../../i18n';
import { Alert } from '../../../main/components/overlays/Alert';
import type { OverlayHandle } from '../../../main/components/overlays/OverlayHost';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { useClose } from '../../../main/navigation/useClose';
import { askToLeave, useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { failureText } from '../../../main/rest/changes';
import { latest } from '../../../main/rest/latest';
import { useDispatch } from '../../../main/store/hooks';
import { tellOfFailure } from '../../conversations/tellOfFailure';
import { draftRequests, messageSent, showDrafts } from './draftActions';
import type { DraftMessage } from './draftMessage';
import { DraftQueue } from './draftQueue';

/**
 * A new message in its form. The service holds it as a draft from the beginning, and gets it as it stands whenever one
 * pauses; however the form is left, what was written stays there.
 */
export function useDraft(initial: DraftMessage) {
  const dispatch = useDispatch();
  const close = useClose();
  const [draft, setDraft] = useState(initial);
  const [isSending, setSending] = useState(false);
  const [isSent, setSent] = useState(false);
  /** Where a user who leaves goes on to, once the message is safe. */
  const [wayOut, setWayOut] = useState<() => void>();
  const [newWayOut] = useState(latest);
  const takeFailureBack = useRef(() => {});
  const [queue] = useState(
    () =>
      new DraftQueue(dispatch(draftRequests()), initial, (sent) => {
        dispatch(messageSent(sent));
        setSent(true);
      }),
  );
  useEffect(() => () => queue.stop(), [queue]);
  const question = useRef<OverlayHandle>(undefined);
  // Found to have gone out meanwhile, the message leaves nothing to ask.
  useEffect(() => () => question.current?.close(), []);
  useUpToDate(async (occasion) => {
    queue.saveIfPossible();
    if (occasion === 'opened') return;
    await queue.follow();
    // As it is by now: recipients may have been chosen in the same moment.
    setDraft(queue.draft);
  });
  const end = useEffectEvent(wayOut ?? close);
  useEffect(() => {
    if (!isSent) return;
    takeFailureBack.current();
    end();
  }, [isSent]);

  const leave = async (goOn: () => void) => {
    const isLatest = newWayOut();
    if (draft.isEmpty()) {
      queue.remove().catch(() => {});
      goOn();
      return;
    }
    setWayOut(() => goOn);
    const isSaved = await queue.saveSoon();
    if (!isLatest() || queue.isSent) return;
    setWayOut(undefined);
    if (!isSaved) {
      question.current = askToLeave(goOn);
      return;
    }
    dispatch(showDrafts());
    SnackBar.show({ text: t('communications.draftUpdated'), hasButton: false });
    goOn();
  };
  useUnsavedForm(true, { isSending, asksOnBack: true, beforeLeaving: (goOn) => void leave(goOn) });

  return {
    draft,
    change: (fields: Parameters<typeof queue.change>[0]) => setDraft(queue.change(fields)),
    isBusy: isSending || !!wayOut,
    async send() {
      setSending(true);
      try {
        await queue.send();
      } catch (failure) {
        takeFailureBack.current = tellOfFailure(failure);
        setSending(false);
      }
    },
    remove() {
      queue.remove().catch((failure) => Alert.alert(failureText(failure, t('networkError'))));
      close();
    },
    saveIfPossible: () => queue.saveIfPossible(),
  };
}
