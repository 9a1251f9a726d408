import { Client } from '../../main/rest/client';
import { parseList } from '../../models/record';
import { type AbsenceCategory, AbsenceGroup } from '../editing/absences/absenceGroup';

/** What is asked of the service about the schedules of groups. */
export const GroupAPI = {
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
