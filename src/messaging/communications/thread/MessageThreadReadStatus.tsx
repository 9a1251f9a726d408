import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import { ScrollableTabView, TabPage } from '../../../main/components/tabs/ScrollableTabView';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import type { Account } from '../../../models/account';
import { CommunicationsAPI } from '../CommunicationsAPI';
import { AccountPages } from './AccountPages';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    /** Both counts without the author. */
    messageThreadReadStatus: { commentId: number; readCommentCount: number; participantsCount: number };
  }
}

/** Who has opened a comment, and who hasn't. */
export default function MessageThreadReadStatus() {
  const { commentId, readCommentCount, participantsCount } = useParams<'messageThreadReadStatus'>();
  const readers = (read: boolean) => ({
    fetch: (token: string, page: number) => CommunicationsAPI.fetchReadAccounts(token, commentId, read, page),
    onPress: (account: Account) => openRoute('messagingProfile', { account }),
  });
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('messaging.threadReadStatus.seenBy')} />}
      />
      <ScrollableTabView>
        <TabPage tabLabel={t('messaging.threadReadStatus.read', { count: readCommentCount })}>
          <AccountPages
            {...readers(true)}
            empty={
              <MessagingListBlankSlate
                image={Images.noRecipient}
                title={t('messaging.blankState.unreadStatusPrivate')}
              />
            }
          />
        </TabPage>
        <TabPage tabLabel={t('messaging.threadReadStatus.unread', { count: participantsCount - readCommentCount })}>
          <AccountPages
            {...readers(false)}
            empty={
              <MessagingListBlankSlate
                image={Images.messagingAcknowledgedBlankState}
                title={t('messaging.blankState.threadReadStatus')}
              />
            }
          />
        </TabPage>
      </ScrollableTabView>
    </>
  );
}
