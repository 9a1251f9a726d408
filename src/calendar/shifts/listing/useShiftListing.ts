import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { navigationContainer } from '../../../main/navigation/NavigationService';
import { newest } from '../../../main/rest/latest';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Schedule } from '../../../models/trades/schedule';
import { getRefreshButtonWasPressed, updateRefreshButtonWasPressed } from '../shiftTradesState';
import { useTradesUpToDate } from '../useTradesUpToDate';

export type FetchShifts = (page: number, perPage: number) => AsyncAction<Promise<void>>;

const PAGE = 20;
/** So many shifts before the last one held, further ones are asked for. */
const AHEAD = 3;

/** The shift that is looked at, by its request: it stays when others come before it, and the next one takes its place. */
interface Place {
  index: number;
  requestId?: number;
}

function findPlace(shifts: Schedule[], { index, requestId }: Place): Place {
  const isLookedAt = ({ changeRequests }: Schedule) => changeRequests[0]?.id === requestId;
  const found = requestId === undefined ? -1 : shifts.findIndex(isLookedAt);
  const shown = found < 0 ? Math.max(0, Math.min(index, shifts.length - 1)) : found;
  return { index: shown, requestId: shifts[shown]?.changeRequests[0]?.id };
}

/** Which of the listed shifts is looked at, and when they are loaded. The store holds them. */
export function useShiftListing(shifts: Schedule[], total: number, fetch: FetchShifts) {
  const dispatch = useDispatch();
  const [current, setCurrent] = useState<Place>({ index: 0 });
  const place = findPlace(shifts, current);
  if (place.index !== current.index || place.requestId !== current.requestId) setCurrent(place);
  const [load, setLoad] = useState<'loading' | 'loaded' | 'failed'>('loading');
  /** A trade was answered, and how things stand since isn't known. */
  const [isOutdated, setOutdated] = useState(false);
  const [newLoad] = useState(newest);

  const run = async (page: number, perPage: number, { followsAnswer = false, isQuiet = false } = {}) => {
    const isNewest = newLoad();
    if (!isQuiet) setLoad('loading');
    const hasCome = await dispatch(fetch(page, perPage)).then(
      () => true,
      () => false,
    );
    if ((isQuiet && !hasCome) || !isNewest()) return;
    setLoad(hasCome ? 'loaded' : 'failed');
    if (hasCome || followsAnswer) setOutdated(!hasCome);
  };
  /** All that is held: what has changed may stand on any page. */
  const countHeld = () => Math.max(1, Math.ceil(shifts.length / PAGE)) * PAGE;
  const reload = (isQuiet = false) => run(1, countHeld(), { isQuiet });

  const turnTo = (index: number) => {
    keep(false);
    setCurrent({ index: Math.min(index, shifts.length - 1) });
    const isNearEnd = index > shifts.length - 1 - AHEAD;
    if (isNearEnd && shifts.length < total && load !== 'loading') run(Math.floor(shifts.length / PAGE) + 1, PAGE);
  };

  const keep = useTradesUpToDate((occasion) => (occasion === 'opened' ? run(1, PAGE) : reload(true)));
  const isFocused = useIsFocused();
  const navigation = useNavigation();
  useEffect(() => {
    // Who has looked more closely at a shift comes back to it: another one must not lie under the same buttons.
    const isCovered = !!navigation.getState()?.index || isApplicationCovered();
    if (!isFocused && !isCovered) setCurrent({ index: 0 });
  }, [isFocused, navigation]);

  const wasRefreshed = useSelector(getRefreshButtonWasPressed);
  useEffect(() => {
    if (!wasRefreshed) return;
    setCurrent({ index: 0 });
    setLoad('loaded');
    setOutdated(false);
    dispatch(updateRefreshButtonWasPressed(false));
  }, [wasRefreshed, dispatch]);

  return {
    /** None that may have been answered already. */
    listed: isOutdated ? [] : shifts,
    index: place.index,
    turnTo,
    load,
    keep,
    reload: () => reload(),
    /** After an answer, or when there was nothing left to answer. The listing stays. */
    follow: async () => {
      await run(1, countHeld(), { followsAnswer: true });
      return false;
    },
  };
}

/** Whether the user's calendar or a form lies over everything. */
const isApplicationCovered = () => !!navigationContainer.getRootState()?.routes.at(-1)?.state?.index;
