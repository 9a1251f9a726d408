import { ComingScreen, drawer, stack } from '../main/navigation/navigators';

export const HospitalDashboardNavigator = drawer(ComingScreen, {
  Console: stack({
    hospitalDashboard: ComingScreen,
    hospitalDashboardLayoutListing: ComingScreen,
    hospitalDashboardRequirementDetail: ComingScreen,
    hospitalDashboardAssignmentDetail: ComingScreen,
    assignmentComment: ComingScreen,
  }),
});
