import { useState } from 'react';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Schedule } from '../../../models/trades/schedule';
import { loadShift } from '../shiftActions';
import { getShift, getShiftIsFetching, isShiftWhole, setShift } from '../shiftState';
import { useTradesUpToDate } from '../useTradesUpToDate';

/**
 * The shift of a screen: what it was opened with, then all that the service tells. The store holds that of the screen in
 * view. Back in view, a screen puts its own there again, and loads it: what was done above may have changed it.
 */
export function useShift(opened: Schedule) {
  const dispatch = useDispatch();
  const held = useSelector(getShift);
  const isHeldWhole = useSelector(isShiftWhole);
  const isFetching = useSelector(getShiftIsFetching);

  const [own, setOwn] = useState({ shift: opened, isWhole: false });
  const isHeld = held?.id === opened.id;
  if (held && isHeld && (held !== own.shift || isHeldWhole !== own.isWhole))
    setOwn({ shift: held, isWhole: isHeldWhole });

  const load = () => {
    if (!isHeld) dispatch(setShift(own.shift, own.isWhole));
    return dispatch(loadShift(own.shift));
  };
  // A link or notification can lead here again.
  const keep = useTradesUpToDate(load, opened);

  const state = own.isWhole ? 'loaded' : isHeld && !isFetching ? 'failed' : 'loading';
  return { shift: own.shift, state, load, keep } as const;
}
