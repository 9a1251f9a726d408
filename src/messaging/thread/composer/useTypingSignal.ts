import { useEffect, useEffectEvent, useRef } from 'react';
import { useNetworkInfo } from '../../../main/platform/network';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { MessagingAPI } from '../../conversations/MessagingAPI';

const PAUSE = 350;

/**
 * Tells the others that one is writing: with the first letter and again after a pause, and that one has stopped as soon as
 * the field is empty or gone.
 */
export function useTypingSignal(conversationId: number, text: string) {
  const token = useSelector(getUserToken);
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const known = useRef({ text, isWriting: false });
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  const tell = (isWriting: boolean) => {
    known.current.isWriting = isWriting;
    // Nobody misses one that doesn't come.
    MessagingAPI.sessionAccountSetTyping(token, conversationId, isWriting).catch(() => {});
  };
  const follow = useEffectEvent(() => {
    if (text === known.current.text || (hasNetState && !hasNetwork)) return;
    known.current.text = text;
    const isFirst = pause.current === undefined;
    clearTimeout(pause.current);
    if (isFirst || !text) tell(!!text);
    pause.current = setTimeout(() => {
      pause.current = undefined;
      if (!isFirst && text) tell(true);
    }, PAUSE);
  });
  const stop = useEffectEvent(() => {
    clearTimeout(pause.current);
    if (known.current.isWriting) tell(false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the text that is followed
  useEffect(() => follow(), [text]);
  useEffect(() => () => stop(), []);
}
