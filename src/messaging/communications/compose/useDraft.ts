import { useEffect, useState } from 'react';
import { t } from '../../../i18n';
import { Alert } from '../../../main/components/overlays/Alert';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { useClose } from '../../../main/navigation/useClose';
import { askToLeave, useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { useNetworkReturn } from '../../../main/platform/network';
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
  const [isLeaving, setLeaving] = useState(false);
  const [newWayOut] = useState(latest);
  const [queue] = useState(
    () =>
      new DraftQueue(dispatch(draftRequests()), initial, (sent) => {
        // It may still say that the message didn't go.
        SnackBar.hide();
        dispatch(messageSent(sent));
        close();
      }),
  );
  useEffect(() => {
    queue.saveIfPossible();
    return () => queue.stop();
  }, [queue]);
  useNetworkReturn(() => queue.saveIfPossible());

  const leave = async (goOn: () => void) => {
    const isLatest = newWayOut();
    if (draft.isEmpty()) {
      queue.remove().catch(() => {});
      goOn();
      return;
    }
    setLeaving(true);
    try {
      await queue.save();
      if (!isLatest() || queue.isSent) return;
      dispatch(showDrafts());
      SnackBar.show({ text: t('communications.draftUpdated'), hasButton: false });
      goOn();
    } catch {
      if (isLatest()) askToLeave(goOn);
    }
    setLeaving(false);
  };
  useUnsavedForm(true, { asksOnBack: true, beforeLeaving: isSending ? askToLeave : (goOn) => void leave(goOn) });

  return {
    draft,
    change: (fields: Parameters<typeof queue.change>[0]) => setDraft(queue.change(fields)),
    isBusy: isSending || isLeaving,
    async send() {
      setSending(true);
      try {
        await queue.send();
      } catch {
        tellOfFailure();
        setSending(false);
      }
    },
    remove() {
      queue.remove().catch(() => Alert.alert(t('networkError')));
      close();
    },
    saveIfPossible: () => queue.saveIfPossible(),
  };
}
