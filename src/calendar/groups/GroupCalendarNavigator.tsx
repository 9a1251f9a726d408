import { lazyScreen, severalOf, stack } from '../../main/navigation/navigators';
import type { ParamsOf } from '../../main/navigation/routes';

const load = () => import('../screens');

export const GroupCalendarNavigator = stack({
  groupCalendar: lazyScreen(load, 'GroupCalendar'),
  manageFavorites: lazyScreen(load, 'ManageGroupCalendarFavorites'),
  requirementDetail: lazyScreen(load, 'RequirementDetail'),
  // A trainee opens above the one whom they follow.
  assignmentDetail: severalOf(
    lazyScreen(load, 'AssignmentDetail'),
    ({ assignment }: ParamsOf<'assignmentDetail'>) => assignment.account.id,
  ),
});
