import { useIsFocused } from '@react-navigation/native';
import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useHandScroll } from '../../main/platform/handScroll';
import { useDispatch, useSelector } from '../../main/store/hooks';
import type { Conversation } from '../conversations/conversation';
import { getIsScrolledUp, threadScrolled } from './conversationThreadState';
import type { ThreadRow } from './rows/threadRows';

/** Who is no further from the end of a thread, in parts of its height, is taken along by what comes. */
export const NEAR_END = 0.1;

type List = FlashListRef<ThreadRow>;

/** Also before the list has got another height. */
export function isNearEnd(list: List, height = list.getWindowSize().height) {
  const end = list.getFirstItemOffset() + list.getChildContainerDimensions().height;
  return list.getAbsoluteLastScrollOffset() + height >= end - NEAR_END * height;
}

/**
 * New messages are read when all of them are in view, or when the user scrolls down to them; those that only tell of
 * members needn't be seen. `firstNew` is the place of the first one that notified the user, below 0 when it wasn't loaded.
 * Gives what the list has to be told for it.
 */
export function useReading(
  list: RefObject<List | null>,
  firstNew: number,
  { unreadMessagesCount = 0, notificationMessagesCount = 0 }: Conversation,
  markAsRead: () => void,
) {
  const isFocused = useIsFocused();
  const dispatch = useDispatch();
  const isScrolledUp = useSelector(getIsScrolledUp);
  const place = useRef({ isKnown: false, left: 0, height: 0, byHand: false, isArriving: false });

  const canRead = isFocused && unreadMessagesCount > 0;
  const readWhenSeen = (isUp: boolean, isComingDown = false) => {
    if (!canRead || !place.current.isKnown || !list.current) return;
    const { startIndex, endIndex } = list.current.computeVisibleIndices();
    const areInView = !isUp && startIndex <= Math.max(firstNew, 0);
    const areReached = isComingDown && (!isUp || endIndex > firstNew);
    if (areInView || areReached || notificationMessagesCount === 0) markAsRead();
  };
  const look = useEffectEvent(() => readWhenSeen(isScrolledUp));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the user comes back, or something new has come
  useEffect(() => look(), [isFocused, unreadMessagesCount]);

  const handScroll = useHandScroll(() => {
    place.current.byHand = true;
  });
  const move = (isUp: boolean, isComingDown = false) => {
    if (isUp !== isScrolledUp) dispatch(threadScrolled(isUp));
    readWhenSeen(isUp, isComingDown);
  };
  return {
    ...handScroll,
    onLoad() {
      place.current.isKnown = true;
      if (list.current) move(!isNearEnd(list.current));
    },
    onScroll({ nativeEvent: { contentSize, contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) {
      if (!list.current) return;
      const { height } = contentSize;
      // Counted from the end: older messages that are loaded in front only change the offset.
      const left = height - contentOffset.y;
      const isDown = left < place.current.left;
      // What has come below takes the list along in a moment.
      const hasLeftEnd = !isDown && height === place.current.height;
      const isComingDown = place.current.byHand && isDown;
      const isThere = isNearEnd(list.current);
      Object.assign(place.current, { left, height, isArriving: isComingDown && isThere });
      move(!isThere && (isScrolledUp || hasLeftEnd), isComingDown);
    },
    // What is drawn there for the first time may be higher than the room that was kept for it.
    onContentSizeChange() {
      if (place.current.isArriving) list.current?.scrollToEnd({ animated: false });
    },
  };
}
