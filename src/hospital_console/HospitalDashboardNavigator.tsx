import { drawer, lazyScreen, stack } from '../main/navigation/navigators';
import { HospitalDashboardDrawerContent } from './HospitalDashboardDrawerContent';

const load = () => import('./screens');

export const HospitalDashboardNavigator = drawer(HospitalDashboardDrawerContent, {
  Console: stack({
    hospitalDashboard: lazyScreen(() => import('./HospitalDashboardScreen')),
    hospitalDashboardLayoutListing: lazyScreen(load, 'HospitalDashboardLayoutListing'),
    hospitalDashboardRequirementDetail: lazyScreen(load, 'HospitalDashboardRequirementDetail'),
    hospitalDashboardAssignmentDetail: lazyScreen(load, 'HospitalDashboardAssignmentDetail'),
    assignmentComment: lazyScreen(load, 'AssignmentComment'),
  }),
});
