import { useEffect, useEffectEvent, useRef } from 'react';
import { useNetworkInfo } from '../../../main/platform/network';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { MessagingAPI } from '../../conversations/MessagingAPI';

const PAUSE = 350;
/** Until the letter is drawn: a request made at once would hold it up. */
const DRAWN = 50;

/**
 * Tells the others that one is writing: with the first letter and again after a pause, and that one has stopped as soon as
 * the field is empty or gone.
 */
export function useTypingSignal(conversationId: number, text: string) {
  const token = useSelector(getUserToken);
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const known = useRef(text);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  const drawn = useRef<ReturnType<typeof setTimeout>>(undefined);

  // Nobody misses one that doesn't come.
  const tell = (isWriting: boolean) =>
    MessagingAPI.sessionAccountSetTyping(token, conversationId, isWriting).catch(() => {});
  const follow = useEffectEvent(() => {
    if (text === known.current || (hasNetState && !hasNetwork)) return;
    known.current = text;
    const isFirst = pause.current === undefined;
    clearTimeout(pause.current);
    if (isFirst || !text) {
      clearTimeout(drawn.current);
      drawn.current = setTimeout(() => tell(!!text), DRAWN);
    }
    pause.current = setTimeout(() => {
      pause.current = undefined;
      if (!isFirst && text) tell(true);
    }, PAUSE);
  });
  const stop = useEffectEvent(() => {
    clearTimeout(drawn.current);
    clearTimeout(pause.current);
    tell(false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the text that is followed
  useEffect(() => follow(), [text]);
  useEffect(() => () => stop(), []);
}
