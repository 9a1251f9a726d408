import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { t } from '../../i18n';
import { useNativeDriver } from '../../main/platform/system';
import { useSelector } from '../../main/store/hooks';
import { Colors, Metrics } from '../../main/theme';
import type { Conversation } from '../conversations/conversation';
import { MessagingAvatars } from '../MessagingAvatars';
import { getConversationThreadTypingAccounts } from './conversationThreadState';
import { ConversationThreadTextBubble } from './rows/ConversationThreadTextBubble';

interface Props {
  conversation: Conversation;
  /** It has come below the messages. */
  onLayout: () => void;
}

/** Who is writing at the moment, below the newest message. */
export function ConversationThreadHeader({ conversation, onLayout }: Props) {
  const typing = useSelector(getConversationThreadTypingAccounts);
  const members = typing.flatMap(({ id }) => conversation.getConverser(id) ?? []);
  if (members.length === 0) return null;
  const names = members.map((member) => member.shortName()).join(', ');
  return (
    <View role="status" aria-label={`${names} ${t('messaging.thread.typings')}`} onLayout={onLayout} style={styles.row}>
      <View style={styles.avatars}>
        <MessagingAvatars accounts={members} accountsCount={members.length + 1} size={Metrics.avatar} />
      </View>
      <ConversationThreadTextBubble isOwn={false}>
        <Dots />
      </ConversationThreadTextBubble>
    </View>
  );
}

const PLACES = [0, 1, 2];

function Dots() {
  const [time] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const animation = Animated.loop(Animated.timing(time, { toValue: 3, duration: 1200, useNativeDriver }));
    animation.start();
    return () => animation.stop();
  }, [time]);
  return (
    <View style={styles.dots}>
      {PLACES.map((place) => {
        const opacity = time.interpolate({
          inputRange: [place, place + 0.5, place + 1],
          outputRange: [0.3, 1, 0.3],
          extrapolate: 'clamp',
        });
        return <Animated.View key={place} style={[styles.dot, { opacity }]} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: Metrics.littleMargin, paddingHorizontal: Metrics.littleMargin },
  avatars: { width: 38 },
  dots: { flexDirection: 'row', alignItems: 'center', gap: Metrics.tightMargin, height: 20 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: Colors.accent },
});
