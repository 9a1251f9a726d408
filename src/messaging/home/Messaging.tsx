import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { View } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { ScrollableTabView, TabPage } from '../../main/components/tabs/ScrollableTabView';
import { resetPushNotification } from '../../main/push/messagingPushNotification';
import { trackScreen } from '../../main/reporting/analytics';
import { getBetaMessagingChatAvailable, getMessagingAvailable } from '../../main/session/products';
import { getLandingPage, getSessionAccount, LandingPageEnum } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { getChatBadgeCount, getCommunicationBadgeCount } from '../../notifications/badgesState';
import { PromoBeta } from '../../promo/PromoBeta';
import { PromoMessage } from '../../promo/pages';
import { MessagesList } from '../communications/list/MessagesList';
import { openMessage } from '../communications/openMessage';
import type { ListedState } from '../conversations/conversationsActions';
import { ConversationsList } from '../conversations/list/ConversationsList';
import { openConversation } from '../conversations/openConversation';
import {
  cancelSearchQuery,
  clearItems,
  getMessagingMenuSelectedMenuType,
  getMessagingPushNotification,
  selectMenu,
  selectTab,
  setSearchBarFocus,
  TabsName,
} from '../sharedMessagingState';
import { MessagingListMoreOptionsButton } from './MessagingListMoreOptionsButton';
import { MessagingNavBar } from './MessagingNavBar';

/** Conversations and secure messages, side by side. */
export default function Messaging() {
  const isAvailable = useSelector((state) => getMessagingAvailable(state));
  const hasMoved = useSelector((state) => getBetaMessagingChatAvailable(state));
  const hasAccess = useSelector((state) => !!getSessionAccount(state)?.hasAccessToMessaging);
  const drawer = useNavigation().getParent();
  useEffect(() => {
    // Its menu chooses among lists that aren't there.
    if (!hasAccess) drawer?.setOptions({ swipeEnabled: false });
  }, [hasAccess, drawer]);

  return (
    <>
      <MessagingNavBar />
      {!isAvailable && <PromoMessage />}
      {isAvailable && hasMoved && (
        <PromoBeta
          image={Images.promoBetaMessaging}
          title={t('promo.betaMessaging.title')}
          subtitle={t('promo.betaMessaging.subtitle')}
          buttonText={t('promo.betaMessaging.button')}
        />
      )}
      {isAvailable && !hasMoved && <Lists />}
    </>
  );
}

const listedStates: Record<string, ListedState> = { messaging: 'available', archives: 'archived', trash: 'trashed' };
const tabs = [
  { name: TabsName.CHAT, scene: 'conversations' },
  { name: TabsName.COMMUNICATION, scene: 'communications' },
];

function Lists() {
  const dispatch = useDispatch();
  const menu = useSelector(getMessagingMenuSelectedMenuType);
  const chatCount = useSelector(getChatBadgeCount);
  const communicationCount = useSelector(getCommunicationBadgeCount);
  const firstPage = useSelector(getLandingPage) === LandingPageEnum.COMMUNICATION ? 1 : 0;
  const chat = t('messaging.tabs.chat');
  const communications = t('messaging.tabs.messages');

  useEffect(() => {
    dispatch(selectTab(firstPage ? TabsName.COMMUNICATION : TabsName.CHAT));
    return () => {
      dispatch(selectTab(null));
    };
  }, [dispatch, firstPage]);
  useTappedNotification();

  const show = (index: number) => {
    const tab = tabs[index];
    if (!tab) return;
    trackScreen(tab.scene);
    dispatch(selectTab(tab.name));
    dispatch(setSearchBarFocus(false));
    dispatch(cancelSearchQuery());
    dispatch(clearItems());
  };
  const counts = { [chat]: chatCount, [communications]: communicationCount };
  return (
    <View style={{ flex: 1 }}>
      <ScrollableTabView
        scrollEnabled={false}
        initialPage={firstPage}
        tabBarProps={{ badgesCounts: menu === 'messaging' ? counts : {}, onPressTab: show }}
      >
        <TabPage tabLabel={chat}>
          <ConversationsList listed={listedStates[menu] ?? 'available'} />
        </TabPage>
        <TabPage tabLabel={communications}>
          <MessagesList />
        </TabPage>
      </ScrollableTabView>
      {menu === 'messaging' && <MessagingListMoreOptionsButton />}
    </View>
  );
}

/** A notification leads out of the archives and the trash, and into its conversation or message. */
function useTappedNotification() {
  const dispatch = useDispatch();
  const tapped = useSelector(getMessagingPushNotification);
  useEffect(() => {
    if (!tapped) return;
    dispatch(selectMenu('messaging'));
    const open = (tapped.isChatNotification && openConversation) || (tapped.isComNotification && openMessage);
    if (!open) return;
    dispatch(resetPushNotification());
    if (tapped.targetId) open(tapped.targetId);
  }, [tapped, dispatch]);
}
