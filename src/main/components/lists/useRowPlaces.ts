import { NavigationContext } from '@react-navigation/native';
import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, use, useRef, useState } from 'react';
import { Place, SAME_PLACE } from '../buttons/place';
import { hasJustTapped } from '../buttons/useTap';
import { useDebounced } from '../inputs/useDebounced';

/** So long after it was scrolled a list has drawn what came into view, in milliseconds. */
const DRAWING = 100;

class RowPlaces {
  private readonly byKey = new Map<string, Place>();

  of(key: string) {
    const place = this.byKey.get(key) ?? new Place();
    this.byKey.set(key, place);
    return place;
  }
}

/** How far a list is scrolled, and how far below its top each row in view begins. */
interface View {
  offset: number;
  tops: Map<string, number>;
}

function look<Row>(list: FlashListRef<Row>): View {
  const { data, keyExtractor } = list.props;
  const { startIndex, endIndex } = list.computeVisibleIndices();
  const tops = new Map<string, number>();
  for (let index = Math.max(0, startIndex); index <= endIndex; index++) {
    const row = data?.[index];
    if (row) tops.set(keyExtractor?.(row, index) ?? `${index}`, list.getLayout(index)?.y ?? 0);
  }
  return { offset: list.getAbsoluteLastScrollOffset(), tops };
}

/**
 * Tells the rows of a list what has come to lie elsewhere since they were last drawn, whatever the reason. What the user has
 * asked for is no surprise.
 */
export function useRowPlaces<Row>(ref: RefObject<FlashListRef<Row> | null>, isAsked: boolean) {
  const [places] = useState(() => new RowPlaces());
  const screen = use(NavigationContext);
  const view = useRef<View>({ offset: 0, tops: new Map() });
  // A short way needs no new layout: the next one would pass for a part of the scrolling.
  const onScroll = useDebounced(() => {
    if (ref.current) view.current = look(ref.current);
  }, DRAWING);

  const onCommitLayoutEffect = () => {
    const list = ref.current;
    if (!list) return;
    const before = view.current;
    const now = look(list);
    view.current = now;
    // Whoever scrolls sees what comes.
    if (!before.tops.size || now.offset !== before.offset) return;

    // What comes above the first row in view may leave it under the finger.
    const staysInView = !list.props.maintainVisibleContentPosition?.disabled;
    const first = staysInView ? [...now.tops.keys()].find((key) => before.tops.has(key)) : undefined;
    const shift = first === undefined ? 0 : (now.tops.get(first) ?? 0) - (before.tops.get(first) ?? 0);
    const end = Math.max(...before.tops.values());
    const moved: string[] = [];
    let closesUp = true;
    for (const [key, top] of now.tops) {
      const was = before.tops.get(key);
      const place = top - shift;
      // Step by step it may move farther yet.
      if (was !== undefined && Math.abs(place - was) < SAME_PLACE) now.tops.set(key, was + shift);
      else if (place <= end) moved.push(key);
      if (was !== undefined && place > was) closesUp = false;
    }
    // Where the user takes a row away, the others close up: who picks one after the other means the next one.
    if (!(closesUp && hasJustTapped())) for (const key of moved) places.of(key).move();

    // Who comes back from another screen reads the list anew, perhaps after an answer that was given there.
    if (isAsked || screen?.isFocused() === false) return;
    const isRead = (key: string) => !places.of(key).isAnswered();
    const read = [...before.tops.keys()].filter(isRead);
    for (const [index, key] of [...now.tops.keys()].filter(isRead).entries()) {
      if (read[index] !== undefined && read[index] !== key) places.of(key).surprise();
    }
  };
  return { places, onCommitLayoutEffect, onScroll };
}
