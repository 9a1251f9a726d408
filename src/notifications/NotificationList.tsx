import { type ReactElement, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Card } from '../main/components/cards/Card';
import { PagedList } from '../main/components/lists/PagedList';
import { PlaceholderRows } from '../main/components/rows/PlaceholderRows';
import { startMovement } from '../main/navigation/afterTransition';
import { getOwnershipTransferAvailable } from '../main/session/products';
import type { AsyncAction } from '../main/store/action';
import { useDispatch, useSelector } from '../main/store/hooks';
import { Metrics } from '../main/theme';
import { NotificationListItem } from './card/NotificationListItem';
import type { Notification } from './notification';
import type { NotificationListState } from './notificationListState';
import { fetchNotifications } from './notificationsActions';

/** How long a card takes to fold away, in milliseconds. */
const FOLDING = 200;

interface Props {
  list: NotificationListState;
  loadMore: () => AsyncAction<Promise<void>>;
  empty: ReactElement;
  header?: ReactElement;
}

/** The cards of one of the two lists. */
export function NotificationList({ list, loadMore, empty, header }: Props) {
  const dispatch = useDispatch();
  const hasTransfers = useSelector((state) => getOwnershipTransferAvailable(state));
  const rows = useFoldingRows(list.notifications);
  const isHeld = (row: Notification) => list.notifications.some((held) => held.isSame(row));

  return (
    <PagedList
      rows={rows.filter((row) => row.canBeShown(hasTransfers))}
      load={list.load}
      hasMore={!list.hasReachedEnd}
      refreshable
      onReload={() => dispatch(fetchNotifications())}
      onMore={() => dispatch(loadMore())}
      keyExtractor={({ id }) => `${id}`}
      renderItem={({ item }) => <FoldingCard key={item.id} notification={item} isLeaving={!isHeld(item)} />}
      placeholder={<ComingCards />}
      empty={<View style={styles.empty}>{empty}</View>}
      ListHeaderComponent={header}
      newOnTop
      contentContainerStyle={styles.content}
    />
  );
}

const ComingCards = () =>
  [1, 2, 3, 4].map((number) => (
    <Card key={number} listed>
      <PlaceholderRows count={3} avatarSize={0} />
    </Card>
  ));

/** The cards as they are drawn: one that has left the list stays in its place until it has folded away. */
function useFoldingRows(held: Notification[]) {
  const [drawn, setDrawn] = useState({ held, rows: held });
  if (drawn.held !== held) setDrawn({ held, rows: withLeaving(drawn.rows, held) });
  const { rows } = drawn;
  useEffect(() => {
    if (rows === held) return;
    const rest = startMovement();
    const timer = setTimeout(() => setDrawn({ held, rows: held }), FOLDING);
    return () => {
      clearTimeout(timer);
      rest();
    };
  }, [rows, held]);
  return rows;
}

function withLeaving(drawn: Notification[], held: Notification[]) {
  const rows = [...held];
  for (const [index, row] of drawn.entries()) if (!held.some((other) => other.isSame(row))) rows.splice(index, 0, row);
  return rows.length > held.length ? rows : held;
}

function FoldingCard(props: { notification: Notification; isLeaving: boolean }) {
  const { isLeaving } = props;
  const height = useSharedValue(0);
  const shown = useSharedValue(1);
  useEffect(() => {
    shown.value = isLeaving ? withTiming(0, { duration: FOLDING }) : 1;
  }, [isLeaving, shown]);
  const folding = useAnimatedStyle(() =>
    shown.value < 1
      ? { height: height.value * shown.value, opacity: shown.value, overflow: 'hidden' }
      : { height: 'auto', opacity: 1, overflow: 'visible' },
  );
  return (
    <Animated.View
      role="article"
      onLayout={({ nativeEvent }) => {
        if (shown.value === 1) height.value = nativeEvent.layout.height;
      }}
      style={folding}
    >
      <NotificationListItem {...props} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  empty: { height: Metrics.bigDropdownHeight },
  content: { paddingBottom: Metrics.smallerMargin },
});
