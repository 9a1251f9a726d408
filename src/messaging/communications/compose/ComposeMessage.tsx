import { useEffect, useEffectEvent, useState } from 'react';
import { t } from '../../../i18n';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { CancelButton } from '../../../main/components/headers/headerButtons';
import { LoadingFailed } from '../../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { useParams } from '../../../main/navigation/useParams';
import { useDispatch } from '../../../main/store/hooks';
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

/** A draft to go on with. Its fields come with it: what was typed before would be lost. */
function HeldDraft({ messageId }: { messageId: number }) {
  const dispatch = useDispatch();
  const [draft, setDraft] = useState<DraftMessage>();
  const [hasFailed, setFailed] = useState(false);
  const load = () => {
    setFailed(false);
    dispatch(fetchDraft(messageId)).then(setDraft, () => setFailed(true));
  };
  const begin = useEffectEvent(load);
  useEffect(() => begin(), []);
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
