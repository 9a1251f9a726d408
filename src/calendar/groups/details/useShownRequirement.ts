import { useLoaded } from '../../../main/navigation/useLoaded';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Requirement } from '../../../models/requirement';
import { readRequirements } from '../groupActions';
import { getCurrentGroup } from '../groupState';

/** At once what the list of that day knew of a requirement, then who fills it now. Without the day it stays as it is. */
export function useShownRequirement(known: Requirement, day?: string) {
  const dispatch = useDispatch();
  const group = useSelector(getCurrentGroup);
  const { value = known } = useLoaded(async () => {
    if (!group || !day) return known;
    const requirements = await dispatch(readRequirements(group, day));
    return requirements.find(({ id }) => id === known.id) ?? known.set('assignments', []);
  });
  return value;
}
