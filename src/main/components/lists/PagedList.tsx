import { FlashList, type FlashListProps } from '@shopify/flash-list';
import type { Key, ReactElement } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { useHandScroll } from '../../platform/handScroll';
import { PullToRefresh } from '../../platform/PullToRefresh';
import { Colors, Metrics } from '../../theme';
import { Button } from '../buttons/Button';
import { LoadingFailed } from '../notices/blankSlates';
import { PlaceholderRows } from '../rows/PlaceholderRows';
import { ListCell } from './ListCell';
import { ListRow } from './ListRow';
import { useRefresh } from './useRefresh';
import { useRowPlaces } from './useRowPlaces';
import { useTopRow } from './useTopRow';

interface Props<Row> extends Omit<FlashListProps<Row>, 'data' | 'onEndReached' | 'refreshing' | 'onRefresh'> {
  rows: readonly Row[];
  /** Of the last load. What is held stays on the screen whatever it says. */
  load: 'loading' | 'loaded' | 'failed';
  hasMore?: boolean;
  /** Stands there until the first rows come, in their shape. */
  placeholder?: ReactElement;
  /** Shown only after an answer that was empty. */
  empty: ReactElement | null;
  /** Loads the first page. */
  onReload: () => unknown;
  onMore?: () => unknown;
  /** In place of the usual button, where the next page couldn't be loaded. */
  moreFailed?: ReactElement;
  /** The user may pull the list down to load it again. */
  refreshable?: boolean;
  /** New rows come to the top by themselves; those that one looks at further down stay where they are. */
  newOnTop?: boolean;
  /** Names what the rows are: others begin at their top, whatever was in view before. */
  listKey?: Key;
}

/** Rows that come from the service, page by page: while they load, when that fails, and when there are none. */
export function PagedList<Row>({
  rows,
  load,
  hasMore = false,
  placeholder,
  empty,
  onReload,
  onMore,
  moreFailed,
  refreshable,
  newOnTop,
  listKey,
  keyExtractor,
  renderItem,
  ...list
}: Props<Row>) {
  const { ref, ...topRow } = useTopRow(rows, keyExtractor);
  const { refreshing, refresh } = useRefresh({ rows, load, onReload });
  const { places, onCommitLayoutEffect, onScroll } = useRowPlaces(ref, refreshing);
  // What is pulled down stays as it is until the answer.
  const isAwaited = load === 'loading' && !refreshing;
  const instead =
    load === 'failed' ? <LoadingFailed onRetry={onReload} /> : isAwaited ? (placeholder ?? <PlaceholderRows />) : empty;
  return (
    <FlashList<Row>
      key={listKey}
      ref={ref}
      keyExtractor={keyExtractor}
      onCommitLayoutEffect={onCommitLayoutEffect}
      // While one searches, a row answers the first tap, and the keyboard goes when the list is moved.
      keyboardShouldPersistTaps="handled"
      {...useHandScroll(Keyboard.dismiss)}
      // A screenful at once: two by two, each pair is measured and drawn before the next.
      overrideProps={{ initialDrawBatchSize: 12 }}
      CellRendererComponent={ListCell}
      {...(newOnTop && topRow)}
      {...list}
      onScroll={(event) => {
        onScroll();
        if (newOnTop) topRow.onScroll?.(event);
        list.onScroll?.(event);
      }}
      renderItem={
        renderItem &&
        ((row) => (
          <ListRow
            record={row.item}
            place={places.of(keyExtractor?.(row.item, row.index) ?? `${row.index}`)}
            draw={() => renderItem(row)}
          />
        ))
      }
      // The list says only once that its end is in view, perhaps while something else loads: a copy lets it look again.
      data={load === 'loaded' ? [...rows] : rows}
      ListEmptyComponent={instead}
      refreshControl={refreshable ? <PullToRefresh refreshing={refreshing} onRefresh={refresh} /> : undefined}
      onEndReached={() => hasMore && load === 'loaded' && onMore?.()}
      ListFooterComponent={
        rows.length > 0 && hasMore ? (
          <View style={styles.footer}>
            {load !== 'failed' ? (
              <ActivityIndicator color={Colors.tertiaryText} />
            ) : (
              (moreFailed ?? <Button theme="light" text={t('retry')} onPress={onMore} />)
            )}
          </View>
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({
  footer: { height: Metrics.bottomCollapsibleHeight, alignItems: 'center', justifyContent: 'center' },
});
