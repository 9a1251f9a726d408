import type { Moment } from 'moment-timezone';
import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { findMade, Outdated, sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { getManageAbsencesAvailable } from '../../../main/session/products';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { Group } from '../../../models/group';
import { GroupAPI } from '../../groups/GroupAPI';
import { EventAPI } from '../../personal/EventAPI';
import { fetchDays, refreshEvents } from '../../personal/eventActions';
import type { AbsenceCategory, AbsenceGroup } from './absenceGroup';
import type { AbsenceValidation } from './absenceValidation';

export interface AbsenceForm {
  /** The first and the last day. */
  startDate: Moment;
  endDate: Moment;
  /** In the order of their names. */
  groups: AbsenceGroup[];
  /** The user chooses once for all groups, as long as none of them is locked. */
  allGroupsEnabled: boolean;
  comment: string;
}

type Days = Pick<AbsenceForm, 'startDate' | 'endDate'>;

/** Whether the group takes no absence on these days. */
export const isLocked = (group: AbsenceGroup, { startDate, endDate }: Days) =>
  group.isPreventRequest() && group.isPeriodLocked(startDate, endDate);

export const isForAllGroups = ({ allGroupsEnabled, groups, ...days }: AbsenceForm) =>
  allGroupsEnabled && !groups.some((group) => isLocked(group, days));

/** The groups in which the absence is asked for. One that is locked comes back with other days. */
export const getAskedGroups = ({ groups, ...days }: AbsenceForm) =>
  groups.filter((group) => group.enabled && !isLocked(group, days));

/** All groups take part alike, or none does. */
export function forAllGroups(groups: AbsenceGroup[], commonCategories: AbsenceCategory[], enabled: boolean) {
  const proposed = groups.map((group) => group.reset().set('enabled', enabled));
  if (!enabled) return proposed;
  // One category is shown for all, and is therefore the one of each.
  const [first] = proposed;
  const shown = commonCategories.find(({ text }) => text === first?.currentCategory?.text) ?? commonCategories[0];
  return proposed.map((group) => group.withCategory(shown));
}

/** The groups in which the user may ask for absences. A single one takes part from the start. */
export const fetchAbsenceGroups = (): AsyncAction<ReturnType<typeof GroupAPI.fetchGroups>> => async (_, getState) => {
  const { groups, commonCategories } = await GroupAPI.fetchGroups(getUserToken(getState()));
  const managed = groups.filter((group) => getManageAbsencesAvailable(getState(), group));
  const [only, ...others] = managed;
  return {
    groups: only && !others.length ? [only.set('enabled', true)] : Group.sortByAcronym(managed),
    commonCategories,
  };
};

export const validateAbsence =
  (form: AbsenceForm): AsyncAction<Promise<AbsenceValidation[]>> =>
  (_, getState) => {
    const accountId = getSessionAccount(getState())?.id;
    const { startDate, endDate, comment } = form;
    return EventAPI.validateAbsence(
      getUserToken(getState()),
      accountId,
      startDate,
      endDate,
      getAskedGroups(form),
      comment,
    );
  };

/** Whether the calendar has the absence on each of its days, in each of its groups. */
const isAdded =
  (form: AbsenceForm): AsyncAction<Promise<boolean>> =>
  async (_, getState) => {
    const { startDate, endDate } = form;
    const { absences } = await fetchDays(getUserToken(getState()), startDate, endDate);
    return getAskedGroups(form).every(({ id, currentCategory, currentSlots }) => {
      const own = absences.filter(
        ({ group, categoryId, slots, startTime }) =>
          group?.id === id &&
          categoryId === currentCategory?.id &&
          currentSlots.every(({ mnemonic = '' }) => slots.includes(mnemonic)) &&
          // The night before reaches into the first day.
          startTime?.isBetween(startDate, endDate, 'day', '[]'),
      );
      return own.length > endDate.diff(startDate, 'days');
    });
  };

/** Asks for the absence if `check` finds nothing against it, and gives whether it does. */
export const addAbsence =
  (formId: string, form: AbsenceForm, check: () => Promise<boolean>): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const accountId = getSessionAccount(getState())?.id;
    const token = getUserToken(getState());
    const { startDate, endDate, comment } = form;
    const groups = getAskedGroups(form);
    const isAllowed = await sendChange(
      `absence ${formId}: ${JSON.stringify([startDate, endDate, groups, comment])}`,
      async () => {
        // Once it is there, the check would call it an obstacle to itself.
        if (!(await check())) return false;
        await EventAPI.addAbsence(token, accountId, startDate, endDate, groups, comment);
        return true;
      },
      () => dispatch(isAdded(form)),
      async () => {
        // It was corrected since: what has arrived after all is to be seen first.
        if ((await findMade(`absence ${formId}`)).length > 0) throw new Outdated('error.arrived');
      },
    );
    if (!isAllowed) return false;
    trackEvent(PendoEvents.ACTION_ADD_CALENDAR_ABSENCE);
    await dispatch(refreshEvents(startDate));
    return true;
  };
