import { useEffect, useEffectEvent, useRef } from 'react';
import type { WebPageProps } from './WebPage';

/** A page of the service in a frame of the preview. Browsers don't tell when it couldn't be loaded. */
export function WebPage({ address, onMessage, onLoad }: WebPageProps) {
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

  return <iframe ref={frame} title="Tolvix" src={address} onLoad={onLoad} style={{ flex: 1, border: 0 }} />;
}
