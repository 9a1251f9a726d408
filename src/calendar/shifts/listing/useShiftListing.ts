import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { navigationContainer } from '../../../main/navigation/NavigationService';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { latest } from '../../../main/rest/latest';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Schedule } from '../../../models/trades/schedule';
import { getRefreshButtonWasPressed, updateRefreshButtonWasPressed } from '../shiftTradesState';

export type FetchShifts = (page: number, perPage: number) => AsyncAction<Promise<void>>;

const PAGE = 20;
/** So many shifts before the last one held, further ones are asked for. */
const AHEAD = 3;

/** Which of the listed shifts is looked at, and when they are loaded. The store holds them. */
export function useShiftListing(shifts: Schedule[], total: number, fetch: FetchShifts) {
  const dispatch = useDispatch();
  const [current, setCurrent] = useState(0);
  const [load, setLoad] = useState<'loading' | 'loaded' | 'failed'>('loading');
  /** A trade was answered, and how things stand since isn't known. */
  const [isOutdated, setOutdated] = useState(false);
  const [newLoad] = useState(latest);

  const run = async (page: number, perPage: number, { followsAnswer = false, isQuiet = false } = {}) => {
    const isLatest = newLoad();
    if (!isQuiet) setLoad('loading');
    const hasCome = await dispatch(fetch(page, perPage)).then(
      () => true,
      () => false,
    );
    if (!isLatest() || (isQuiet && !hasCome)) return;
    setLoad(hasCome ? 'loaded' : 'failed');
    if (hasCome || followsAnswer) setOutdated(!hasCome);
  };
  /** All that is held: what has changed may stand on any page. */
  const countHeld = () => Math.max(1, Math.ceil(shifts.length / PAGE)) * PAGE;
  const reload = (isQuiet = false) => run(1, countHeld(), { isQuiet });

  const turnTo = (index: number) => {
    setCurrent(Math.min(index, shifts.length - 1));
    const isNearEnd = index > shifts.length - 1 - AHEAD;
    if (isNearEnd && shifts.length < total && load !== 'loading') run(Math.floor(shifts.length / PAGE) + 1, PAGE);
  };

  useUpToDate((occasion) => (occasion === 'opened' ? run(1, PAGE) : reload(true)));
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused && !isCovered()) setCurrent(0);
  }, [isFocused]);

  const wasRefreshed = useSelector(getRefreshButtonWasPressed);
  useEffect(() => {
    if (!wasRefreshed) return;
    setCurrent(0);
    setLoad('loaded');
    setOutdated(false);
    dispatch(updateRefreshButtonWasPressed(false));
  }, [wasRefreshed, dispatch]);

  return {
    /** None that may have been answered already. */
    listed: isOutdated ? [] : shifts,
    index: Math.max(0, Math.min(current, shifts.length - 1)),
    turnTo,
    load,
    reload: () => reload(),
    /** After an answer, or when there was nothing left to answer. The listing stays. */
    follow: async () => {
      await run(1, countHeld(), { followsAnswer: true });
      return false;
    },
  };
}

/**
 * Whether the user's calendar or a form lies over the whole application: who comes back from there goes on with the same
 * shift.
 */
const isCovered = () => !!navigationContainer.getRootState()?.routes.at(-1)?.state?.index;
