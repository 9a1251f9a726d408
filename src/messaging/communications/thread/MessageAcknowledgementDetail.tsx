import { useState } from 'react';
import { t } from '../../../i18n';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { TabBarModes } from '../../../main/components/tabs/ScrollableTabBar';
import { ScrollableTabView, TabPage } from '../../../main/components/tabs/ScrollableTabView';
import { useParams } from '../../../main/navigation/useParams';
import { MessageAcknowledgementAPI } from '../MessageAcknowledgementAPI';
import type { Message } from '../message';
import { AccountPages } from './AccountPages';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    messageAcknowledgementDetail: { message: Message };
  }
}

/** Who has confirmed that they have the message, and who hasn't. */
export default function MessageAcknowledgementDetail() {
  const { message } = useParams<'messageAcknowledgementDetail'>();
  const { id = 0, acknowledgedCount } = message;
  const [hasTurned, setTurned] = useState(false);
  const tab = (label: 'confirmed' | 'notConfirmed', total: number) => ({
    tabLabel: `${t(`communications.acknowledgement.${label}`)} (${total})`,
  });
  // They come all at once.
  const accounts = (acknowledged: boolean) => (
    <AccountPages
      total={0}
      fetch={(token) => MessageAcknowledgementAPI.fetchParticipantsByAcknowledgedStatus(token, id, acknowledged)}
    />
  );
  return (
    <>
      <CustomizableSceneHeader noElevation leftSection={<BackButton />} />
      <ScrollableTabView tabBarProps={{ mode: TabBarModes.NOTIFICATIONS }} onTurn={() => setTurned(true)}>
        <TabPage {...tab('confirmed', acknowledgedCount)}>{accounts(true)}</TabPage>
        <TabPage {...tab('notConfirmed', message.getNumberOfRecipients() - acknowledgedCount)}>
          {hasTurned && accounts(false)}
        </TabPage>
      </ScrollableTabView>
    </>
  );
}
