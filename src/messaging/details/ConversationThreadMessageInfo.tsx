import { useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import Animated from 'react-native-reanimated';
import { MessagingMembersList } from '../../contacts/members/MessagingMembersList';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { LoadingFailed, MessagingListBlankSlate } from '../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../main/components/rows/PlaceholderRows';
import { ScrollableTabView, TabPage } from '../../main/components/tabs/ScrollableTabView';
import { openRoute } from '../../main/navigation/NavigationService';
import { useLoaded } from '../../main/navigation/useLoaded';
import { useParams } from '../../main/navigation/useParams';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors } from '../../main/theme';
import type { Account } from '../../models/account';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { getShownConversation } from '../thread/conversationThreadState';
import { ConversationThreadMessageInfoHeader } from './ConversationThreadMessageInfoHeader';
import { fetchReaders, type MessageInfoContext, type Readers } from './readers';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    conversationThreadMessageInfo: {
      message: ConversationMessage;
      /** Opened from the menu of a message, or from the mark that says how many have seen the last one. */
      context: MessageInfoContext;
    };
  }
}

/** Who has seen a message. */
export default function ConversationThreadMessageInfo() {
  const { message, context } = useParams<'conversationThreadMessageInfo'>();
  const isConversationPrivate = !!useSelector(getShownConversation)?.private;
  const { readers, hasFailed, load } = useReaders(message, context);
  const header = useLeavingHeader();
  const isOfOne = context === 'readStatus';
  const others = readers?.read.filter(({ id }) => id !== message.authorAccountInfo?.id) ?? [];
  const isSeen = others.length > 0;

  const lists = () => {
    if (!readers) return hasFailed ? <LoadingFailed small onRetry={load} /> : <PlaceholderRows />;
    if (readers.read.length === 0) return null;
    if (!isOfOne || !isConversationPrivate) {
      return <Lists readers={readers} onScroll={header.onScroll} onPressTab={header.show} />;
    }
    if (isSeen) return <Accounts accounts={others} />;
    return (
      <MessagingListBlankSlate
        image={Images.messagingColleagues}
        title={t('messaging.blankState.unreadStatusPrivate')}
      />
    );
  };
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={
          <HeaderTitle
            text={t(`messaging.threadReadStatus.${isOfOne ? 'titleMessageStatus' : 'titleLastMessageStatus'}`)}
          />
        }
      />
      <View style={styles.screen}>
        {isOfOne && (
          <Animated.View
            style={[
              styles.header,
              isConversationPrivate && !isSeen && ApplicationStyles.shadow.basic,
              sliding,
              header.style,
            ]}
          >
            <ScrollView>
              <View onLayout={header.onLayout}>
                <ConversationThreadMessageInfoHeader
                  message={message}
                  isConversationPrivate={isConversationPrivate}
                  seen={isSeen}
                />
              </View>
            </ScrollView>
          </Animated.View>
        )}
        {lists()}
      </View>
    </>
  );
}

const Accounts = ({ accounts, onScroll }: { accounts: Account[]; onScroll?: (event: ScrollEvent) => void }) => (
  <MessagingMembersList
    accounts={accounts}
    onMemberPressed={(account) => openRoute('messagingProfile', { account })}
    onScroll={onScroll}
  />
);

interface ListsProps {
  readers: Readers;
  onScroll: (event: ScrollEvent) => void;
  onPressTab: () => void;
}

function Lists({ readers: { read, unread }, onScroll, onPressTab }: ListsProps) {
  return (
    <ScrollableTabView tabBarProps={{ onPressTab }}>
      <TabPage tabLabel={t('messaging.threadReadStatus.read', { count: read.length })}>
        <Accounts accounts={read} onScroll={onScroll} />
      </TabPage>
      <TabPage tabLabel={t('messaging.threadReadStatus.unread', { count: unread.length })}>
        {unread.length > 0 ? (
          <Accounts accounts={unread} onScroll={onScroll} />
        ) : (
          <MessagingListBlankSlate
            image={Images.messagingAcknowledgedBlankState}
            title={t('messaging.blankState.threadReadStatus')}
          />
        )}
      </TabPage>
    </ScrollableTabView>
  );
}

/** Asks again when the members have changed; what came before stays until then. */
function useReaders(message: ConversationMessage, context: MessageInfoContext) {
  const dispatch = useDispatch();
  const members = useSelector(getShownConversation)?.conversationAccounts;
  const { value: readers, ...loading } = useLoaded(() => dispatch(fetchReaders(message, context)), members);
  return { readers, ...loading };
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** Makes room for a list that is scrolled further than the header is high. */
function useLeavingHeader() {
  const [height, setHeight] = useState<number>();
  const [isAway, setAway] = useState(false);
  const onScroll = ({ nativeEvent }: ScrollEvent) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const room = height ?? 0;
    // A short list would be back at its start in the room that it gains, and the header with it.
    const rest = contentSize.height - layoutMeasurement.height - (isAway ? 0 : room);
    setAway(contentOffset.y > room && rest > room);
  };
  return {
    style: { height: isAway ? 0 : height },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height),
    onScroll,
    show: () => setAway(false),
  };
}

const sliding = { transitionProperty: 'height', transitionDuration: 200 } as const;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  // A long message leaves room for its readers.
  header: { maxHeight: '60%', overflow: 'hidden' },
});
