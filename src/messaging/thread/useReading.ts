import { useIsFocused } from '@react-navigation/native';
import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useHandScroll } from '../../main/platform/handScroll';
import type { Conversation } from '../conversations/conversation';
import type { ThreadRow } from './rows/threadRows';

interface Messages {
  rows: ThreadRow[];
  /** The place of the first one that notified the user; below 0 when it wasn't loaded. */
  firstNew: number;
}

/**
 * New messages are read when all of them are in view, or when the user scrolls down to them; those that only tell of
 * members needn't be seen. Gives what the list has to be told for it.
 */
export function useReading(
  list: RefObject<FlashListRef<ThreadRow> | null>,
  { rows, firstNew }: Messages,
  { unreadMessagesCount = 0, notificationMessagesCount = 0 }: Conversation,
  markAsRead: () => void,
) {
  const isFocused = useIsFocused();
  const place = useRef({ isKnown: false, left: 0, byHand: false });

  const canRead = isFocused && unreadMessagesCount > 0;
  const readWhenSeen = () => {
    if (!canRead || !place.current.isKnown || !list.current) return;
    const { startIndex, endIndex } = list.current.computeVisibleIndices();
    const areInView = startIndex <= Math.max(firstNew, 0) && endIndex === rows.length - 1;
    if (areInView || notificationMessagesCount === 0) markAsRead();
  };
  const look = useEffectEvent(readWhenSeen);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the user comes back, or something new has come
  useEffect(() => look(), [isFocused, unreadMessagesCount]);

  const handScroll = useHandScroll(() => {
    place.current.byHand = true;
  });
  return {
    ...handScroll,
    onLoad() {
      place.current.isKnown = true;
      readWhenSeen();
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      // Counted from the end: older messages that are loaded in front only change the offset.
      const left = nativeEvent.contentSize.height - nativeEvent.contentOffset.y;
      const isDown = left < place.current.left;
      place.current.left = left;
      if (canRead && place.current.byHand && isDown) markAsRead();
      else readWhenSeen();
    },
  };
}
