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

/** How far below the top of its list each row in view begins. */
type Tops = ReadonlyMap<string, number>;

/** How far a list is scrolled, and what is in view there. */
interface View {
  offset: number;
  tops: Tops;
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

/** The list follows its first row in view when something comes above it: under the finger nothing moves. */
function follow(before: Tops, now: Tops): Tops {
  for (const [key, top] of now) {
    const was = before.get(key);
    if (was !== undefined) return new Map([...before].map(([other, place]) => [other, place + top - was]));
  }
  return before;
}

/** By less than a thumb nothing has moved. Step by step it may move farther yet, so it still counts as lying where it was. */
const settle = (before: Tops, now: Tops): Tops =>
  new Map(
    [...now].map(([key, top]) => {
      const was = before.get(key);
      return [key, was !== undefined && Math.abs(top - was) < SAME_PLACE ? was : top];
    }),
  );

/** The rows that have come to lie where something else lay. */
export function findMoved(before: Tops, now: Tops): string[] {
  const end = Math.max(...before.values());
  return [...now].flatMap(([key, top]) => (top !== before.get(key) && top <= end ? [key] : []));
}

/** The rows that stand in the place of another one, in their order. */
export const findReplaced = (before: readonly string[], now: readonly string[]) =>
  now.filter((key, index) => before[index] !== undefined && before[index] !== key);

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

    const staysInView = !list.props.maintainVisibleContentPosition?.disabled;
    const seen = staysInView ? follow(before.tops, now.tops) : before.tops;
    const tops = settle(seen, now.tops);
    view.current = { ...now, tops };
    // Where the user takes a row away, the others close up: who picks one after the other means the next one.
    const closesUp = [...tops].every(([key, top]) => top <= (seen.get(key) ?? top));
    if (!(closesUp && hasJustTapped())) for (const key of findMoved(seen, tops)) places.of(key).move();

    // Who comes back from another screen reads the list anew, perhaps after an answer that was given there.
    if (isAsked || screen?.isFocused() === false) return;
    const unanswered = (rows: Tops) => [...rows.keys()].filter((key) => !places.of(key).isAnswered());
    for (const key of findReplaced(unanswered(before.tops), unanswered(tops))) places.of(key).surprise();
  };
  return { places, onCommitLayoutEffect, onScroll };
}
