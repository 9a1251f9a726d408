/*
 * Lists the recipients of a message in two tabs, those who confirmed and those who didn't, each
 * through AccountPages. The first list loads at once, the second only after the user has first
 * turned the tabs. The counts in the labels start from the message and are replaced by the number
 * of rows each list brings.
 */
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
  // Never goes back to false, so the second list stays mounted when the user returns to the first
  // tab.
  const [hasTurned, setTurned] = useState(false);
  /** As many as are listed: some may have confirmed since the message was loaded. */
  const [confirmed, setConfirmed] = useState(acknowledgedCount);
  // Undefined until the second list has loaded; till then the label shows recipients minus
  // confirmed. With 5 recipients and 2 confirmed it says 3, and 2 if the first list brings 3. A
  // loaded 0 is kept by ??.
  const [others, setOthers] = useState<number>();
  const tab = (label: 'confirmed' | 'notConfirmed', count: number) => ({
    tabLabel: `${t(`communications.acknowledgement.${label}`)} (${count})`,
  });
  // They come all at once.
  const accounts = (acknowledged: boolean, onCount: (count: number) => void) => (
    <AccountPages
      total={0}
      onCount={onCount}
      fetch={(token) => MessageAcknowledgementAPI.fetchParticipantsByAcknowledgedStatus(token, id, acknowledged)}
    />
  );
  return (
    <>
      <CustomizableSceneHeader noElevation leftSection={<BackButton />} />
      <ScrollableTabView tabBarProps={{ mode: TabBarModes.NOTIFICATIONS }} onTurn={() => setTurned(true)}>
        <TabPage {...tab('confirmed', confirmed)}>{accounts(true, setConfirmed)}</TabPage>
        <TabPage {...tab('notConfirmed', others ?? message.getNumberOfRecipients() - confirmed)}>
          {hasTurned && accounts(false, setOthers)}
        </TabPage>
      </ScrollableTabView>
    </>
  );
}
