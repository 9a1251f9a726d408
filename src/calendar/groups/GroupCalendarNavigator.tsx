import { ComingScreen, stack } from '../../main/navigation/navigators';

export const GroupCalendarNavigator = stack({
  groupCalendar: ComingScreen,
  manageFavorites: ComingScreen,
  requirementDetail: ComingScreen,
  assignmentDetail: ComingScreen,
});
