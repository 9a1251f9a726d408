import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Place, PlaceContext } from './place';
import { hasJustTapped } from './useTap';

/**
 * For `PlaceContext`, around what is read and then answered. The text names all that is answered; it is empty as long as
 * that is nothing. What changes right after a tap or while the user `isAnswering` is no surprise.
 */
export function usePlace(shown: string, isAnswering = false) {
  const around = useContext(PlaceContext);
  const [own] = useState(() => new Place());
  const place = around ?? own;
  const before = useRef(shown);
  const follow = useEffectEvent(() => {
    const [was, isChange] = [before.current, before.current !== shown];
    before.current = shown;
    if (!was || !isChange || (!isAnswering && hasJustTapped())) return;
    place.move();
    if (!isAnswering) place.surprise();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: nothing else is answered
  useEffect(() => follow(), [shown]);
  return place;
}
