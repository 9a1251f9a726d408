import { useEffect, useRef } from 'react';
import type { LoginPageProps } from './LoginPage';

/** The login page in a frame of the preview. */
export function LoginPage({ address, onMessage, onLoadEnd }: LoginPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  useEffect(() => {
    const listen = ({ origin, source, data }: MessageEvent) => {
      const own = origin === new URL(address).origin && source === frame.current?.contentWindow;
      if (own && typeof data === 'string') onMessage(data);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [address, onMessage]);

  return <iframe ref={frame} title="Tolvix" src={address} onLoad={onLoadEnd} style={{ flex: 1, border: 0 }} />;
}
