import { useEffect, useEffectEvent, useRef } from 'react';
import type { WebPageProps } from './WebPage';

/** A page of the service in a frame of the preview, which mostly comes from the same place. */
export function WebPage({ address, onMessage, onLoad, onError }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const receive = useEffectEvent(({ origin, source, data }: MessageEvent) => {
    const own = origin === new URL(address).origin && source === frame.current?.contentWindow;
    if (own && typeof data === 'string') onMessage?.(data);
  });

  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  // In place of a page that couldn't be loaded browsers show one of their own, which can't be looked into. Of a page from
  // elsewhere they don't tell.
  const tellEnd = () => {
    const isElsewhere = new URL(address).origin !== window.location.origin;
    if (isElsewhere || frame.current?.contentDocument) onLoad?.();
    else onError?.();
  };
  return <iframe ref={frame} title="Tolvix" src={address} onLoad={tellEnd} style={{ flex: 1, border: 0 }} />;
}
