import type { Moment } from 'moment-timezone';
import { toDayString } from '../../i18n';
import { latest } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { parseList } from '../../models/record';
import { Requirement } from '../../models/requirement';
import { GroupAPI } from './GroupAPI';
import type { GroupCalendarMenuItem } from './groupCalendarMenuItem';
import { requirementsFailed, requirementsFetched, requirementsRequested } from './groupState';

const newLoad = latest();

/** Whatever the group needs on that day. A quiet load, which nobody has asked for, leaves all as it is when it fails. */
export const fetchRequirements =
  (group: GroupCalendarMenuItem, date: Moment, isQuiet = false): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (isQuiet && getState().group.fetchingRequirements) return;
    const isLatest = newLoad();
    if (!isQuiet) dispatch(requirementsRequested());
    try {
      const answer = await GroupAPI.fetchRequirements(getUserToken(getState()), group, date);
      // An answer that was cut off doesn't say that nobody works.
      if (!Array.isArray(answer.requirements)) throw new Error('Unreadable requirements');
      const requirements = parseList(answer.requirements, (json) => Requirement.parse(json));
      if (isLatest()) dispatch(requirementsFetched(requirements, toDayString(date)));
    } catch {
      if (isLatest() && !isQuiet) dispatch(requirementsFailed());
    }
  };
