// What is opened later, in one piece: it is loaded with the first of them.
export { default as AssignmentComment } from './details/AssignmentComment';
export { default as HospitalDashboardAssignmentDetail } from './details/HospitalDashboardAssignmentDetail';
export { default as HospitalDashboardRequirementDetail } from './details/HospitalDashboardRequirementDetail';
export { default as HospitalDashboardLayoutListing } from './HospitalDashboardLayoutListing';
