import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { t } from '../../../i18n';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { CancelButton } from '../../../main/components/headers/headerButtons';
import { LoadingFailed } from '../../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { useClose } from '../../../main/navigation/useClose';
import { useParams } from '../../../main/navigation/useParams';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { useDispatch } from '../../../main/store/hooks';
import { openMessage } from '../openMessage';
import { AnswerMessage } from './AnswerMessage';
import { fetchDraft } from './draftActions';
import { DraftMessage } from './draftMessage';
import { NewMessage } from './NewMessage';

/** Where a secure message is written. */
export default function ComposeMessage() {
  const writing = useParams<'composeMessage'>();
  if (!writing) return <NewMessage initial={new DraftMessage()} />;
  return 'messageId' in writing ? <HeldDraft {...writing} /> : <AnswerMessage {...writing} />;
}

/**
 * A draft to go on with. Its fields come with it: what was typed before would be lost. What turns out to have been sent is
 * read, in place of being written on.
 */
function HeldDraft({ messageId }: { messageId: number }) {
  const dispatch = useDispatch();
  const { isFocused } = useNavigation();
  const close = useClose();
  const [draft, setDraft] = useState<DraftMessage>();
  const [hasFailed, setFailed] = useState(false);
  const show = (loaded?: DraftMessage) => {
    setDraft(loaded);
    if (loaded || !isFocused()) return;
    close();
    openMessage(messageId);
  };
  const load = async () => {
    setFailed(false);
    try {
      show(await dispatch(fetchDraft(messageId)));
    } catch {
      setFailed(true);
    }
  };
  useUpToDate(() => !draft && load());
  if (draft) return <NewMessage initial={draft} />;
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<CancelButton />}
        centerSection={<HeaderTitle text={t('communications.newCommunication')} />}
      />
      {hasFailed ? <LoadingFailed onRetry={load} /> : <PlaceholderRows count={3} avatarSize={0} />}
    </>
  );
}
