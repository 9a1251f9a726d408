import { WebView } from 'react-native-webview';

export interface LoginPageProps {
  address: string;
  /** Called with what the login page itself says; what any other page says is dropped. */
  onMessage(text: string): void;
  onLoadEnd(): void;
}

const originOf = (address: string) => {
  try {
    const { protocol, host } = new URL(address);
    return `${protocol}//${host}`;
  } catch {
    return undefined;
  }
};

/** The service's login page, with nothing kept from an earlier visit. */
export function LoginPage({ address, onMessage, onLoadEnd }: LoginPageProps) {
  return (
    <WebView
      source={{ uri: address }}
      incognito
      bounces={false}
      onLoadEnd={onLoadEnd}
      onMessage={({ nativeEvent: { url, data } }) => {
        if (originOf(url) === originOf(address)) onMessage(data);
      }}
    />
  );
}
