import type { Moment } from 'moment-timezone';
import { toDayString } from '../../i18n/dates';
import { Client } from '../../main/rest/client';
import { parseList } from '../../models/record';
import { type AbsenceCategory, AbsenceGroup } from '../editing/absences/absenceGroup';
import type { GroupCalendarMenuItem } from './groupCalendarMenuItem';

/** What is asked of the service about the schedules of groups. */
export const GroupAPI = {
  /** What a day needs, and who does it. */
  fetchRequirements: (token: string, { id }: GroupCalendarMenuItem, day: string) =>
    new Client({
      endpoint: `api/v2.0.1/groups/${id}/events/requirements`,
      token,
      queryParams: { start_date: day },
    }).get(),

  /** On which days there is anything. */
  fetchGroupCalendarEventsSummary: (token: string, { id }: GroupCalendarMenuItem, start: Moment, end: Moment) =>
    new Client({
      endpoint: `api/v2/groups/${id}/events`,
      token,
      queryParams: { start_date: toDayString(start), end_date: toDayString(end), summary: true },
    }).get(),

  /** The groups in which the user may ask for an absence, and the categories that all of them have. */
  fetchGroups: async (token: string) => {
    const answer = await new Client({ endpoint: 'api/v2/groups', token }).get();
    const groups = parseList(answer.groups, AbsenceGroup.parse);
    const commonCategories: AbsenceCategory[] = parseList(answer.commonCategories, (text) =>
      groups[0]?.getCategory(text),
    );
    return { groups, commonCategories };
  },
};
