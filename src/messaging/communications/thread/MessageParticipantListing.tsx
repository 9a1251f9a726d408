import { t } from '../../../i18n';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import { CommunicationsAPI } from '../CommunicationsAPI';
import type { Message } from '../message';
import { AccountPages } from './AccountPages';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    messageParticipantListing: { message: Message };
  }
}

/** Everybody whom a message is between. */
export default function MessageParticipantListing() {
  const { id = 0, participantsCount } = useParams<'messageParticipantListing'>().message;
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('communications.recipients')} />}
      />
      <AccountPages
        fetch={(token, page) => CommunicationsAPI.fetchMessageParticipants(token, id, page)}
        total={participantsCount}
        onPress={(account) => openRoute('messageProfile', { account })}
      />
    </>
  );
}
