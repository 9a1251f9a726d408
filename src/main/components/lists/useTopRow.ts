import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

/**
 * Whoever looks at the top of a list wants to see what comes there; further down the rows stay under the finger. When the
 * topmost one in view goes, perhaps with many others, the next one that stays takes its place: none is passed over.
 */
export function useTopRow<Row>(rows: readonly Row[], keyOf: FlashListProps<Row>['keyExtractor']) {
  const ref = useRef<FlashListRef<Row>>(null);
  const [isAtTop, setIsAtTop] = useState(true);
  const before = useRef<string[]>([]);
  const follow = useEffectEvent(() => {
    const keys = keyOf ? rows.map(keyOf) : [];
    const held = before.current;
    before.current = keys;
    const list = ref.current;
    // One that was never seen knows no places yet.
    if (!list || isAtTop) return;
    const top = list.getFirstVisibleIndex();
    const inView = held.slice(top);
    const next = keys.indexOf(inView.find((key) => keys.includes(key)) ?? '');
    if (next < 0 || next >= top || keys[next] === inView[0]) return;
    list.scrollToOffset({ offset: list.getLayout(next)?.y ?? 0, animated: false });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: others are listed
  useEffect(() => follow(), [rows]);
  const onScroll: FlashListProps<Row>['onScroll'] = ({ nativeEvent }) => setIsAtTop(nativeEvent.contentOffset.y <= 0);
  return { ref, maintainVisibleContentPosition: { disabled: isAtTop }, onScroll };
}
