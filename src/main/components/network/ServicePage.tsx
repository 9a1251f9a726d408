import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUpToDate } from '../../navigation/useUpToDate';
import { WebPage, type WebPageProps } from '../../platform/WebPage';
import { LoadingFailed } from '../notices/blankSlates';
import { Spinner } from '../overlays/Spinner';

/** A page of the service within the application, which can be asked for again when it doesn't come. */
export function ServicePage({ address, onMessage }: Pick<WebPageProps, 'address' | 'onMessage'>) {
  const [page, setPage] = useState<'loading' | 'shown' | 'failed'>('loading');
  useUpToDate(() => page === 'failed' && setPage('loading'));
  if (page === 'failed') {
    return (
      <View style={styles.failure}>
        <LoadingFailed onRetry={() => setPage('loading')} />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <WebPage
        address={address}
        onMessage={onMessage}
        onLoad={() => setPage((now) => (now === 'failed' ? now : 'shown'))}
        onError={() => setPage('failed')}
      />
      {page === 'loading' && <Spinner containerStyle={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  failure: { flex: 1, justifyContent: 'center' },
});
