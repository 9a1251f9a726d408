import { useLoaded } from '../../main/navigation/useLoaded';
import { useDispatch, useSelector } from '../../main/store/hooks';
import type { Requirement } from '../../models/requirement';
import { fetchRequirement } from '../hospitalDashboardActions';
import { getHospitalDashboard } from '../hospitalDashboardState';

/** At once what the list knew of a requirement; then the same one with the numbers of its people, never another. */
export function useShownRequirement(known: Requirement, rowId?: number) {
  const dispatch = useDispatch();
  const { selectedRequirement } = useSelector(getHospitalDashboard);
  const loaded = selectedRequirement?.id === known.id ? selectedRequirement : undefined;
  const { hasFailed, load } = useLoaded(() => dispatch(fetchRequirement(known.id, rowId)), known.id);
  return {
    requirement: loaded ?? known,
    isLoaded: !!loaded,
    hasFailed: !loaded && hasFailed,
    retry: load,
  };
}
