import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { applicationVersion } from './device';
import { openAddress } from './openAddress';

export interface WebPageProps {
  address: string;
  /** Called with what the page itself says; what any other page says is dropped. */
  onMessage?: (text: string) => void;
  /** Called when the page stands; after `onError` too, when the server has sent a page that says so. */
  onLoad?: () => void;
  onError?: () => void;
}

const originOf = (address: string) => {
  try {
    const { protocol, host } = new URL(address);
    return `${protocol}//${host}`;
  } catch {
    return undefined;
  }
};

/** The page stands as the application does: nobody pulls it larger by accident. */
const fixSize = `(() => {
  const meta = document.querySelector('meta[name=viewport]') ?? document.head.appendChild(document.createElement('meta'));
  meta.name = 'viewport';
  meta.content = 'width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=0';
})(); true;`;

/** A page of the service, with nothing kept from an earlier visit. */
export function WebPage({ address, onMessage, onLoad, onError }: WebPageProps) {
  return (
    <WebView
      source={{ uri: address }}
      style={styles.page}
      incognito
      bounces={false}
      applicationNameForUserAgent={`/tolvix/${applicationVersion}`}
      injectedJavaScript={fixSize}
      onLoad={onLoad}
      // The view itself would hand every other kind of address to the phone, whatever it does there.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => {
        const isPage = /^(https?|about):/i.test(url);
        if (!isPage) openAddress(url);
        return isPage;
      }}
      // Else iOS shows in place of this page what wants a window of its own, without a way back.
      onOpenWindow={({ nativeEvent: { targetUrl } }) => openAddress(targetUrl)}
      onError={onError}
      onHttpError={({ nativeEvent: { statusCode } }) => {
        // A refusal is the page's own to explain, such as a wrong password.
        if (statusCode >= 500) onError?.();
      }}
      onMessage={({ nativeEvent: { url, data } }) => {
        if (originOf(url) === originOf(address)) onMessage?.(data);
      }}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
