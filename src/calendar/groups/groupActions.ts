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

/** Whatever the group needs on that day, such as "2026-12-21". */
export const readRequirements =
  (group: GroupCalendarMenuItem, day: string): AsyncAction<Promise<Requirement[]>> =>
  async (_, getState) => {
    const answer = await GroupAPI.fetchRequirements(getUserToken(getState()), group, day);
    // An answer that was cut off doesn't say that nobody works.
    if (!Array.isArray(answer.requirements)) throw new Error('Unreadable requirements');
    return parseList(answer.requirements, (json) => Requirement.parse(json));
  };

const newLoad = latest();

/** Brings them to the calendar. A quiet load, which nobody has asked for, leaves all as it is when it fails. */
export const fetchRequirements =
  (group: GroupCalendarMenuItem, date: Moment, isQuiet = false): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (isQuiet && getState().group.fetchingRequirements) return;
    const isLatest = newLoad();
    if (!isQuiet) dispatch(requirementsRequested());
    try {
      const day = toDayString(date);
      const requirements = await dispatch(readRequirements(group, day));
      if (isLatest()) dispatch(requirementsFetched(requirements, day));
    } catch {
      if (isLatest() && !isQuiet) dispatch(requirementsFailed());
    }
  };
