// What is opened later, in one piece: it is loaded with the first of them.
export { default as AddAbsence } from './editing/absences/AddAbsence';
export { default as MeetingEdit } from './editing/meeting/MeetingEdit';
export { default as MeetingGuests } from './editing/meeting/MeetingGuests';
export { default as RecurringCustom } from './editing/recurrence/RecurringCustom';
export { default as AssignableEvents } from './editing/shifts/AssignableEvents';
export { default as AssignableModification } from './editing/shifts/AssignableModification';
export { default as ScheduleModification } from './editing/shifts/ScheduleModification';
export { default as OwnershipTransfer } from './editing/transfer/OwnershipTransfer';
export { default as SearchNewOwner } from './editing/transfer/SearchNewOwner';
export { default as EventDetail } from './personal/details/EventDetail';
export { default as PendingAssignmentDetail } from './personal/details/PendingAssignmentDetail';
export { default as EventDisplaySettings } from './personal/EventDisplaySettings';
export { default as MeetingAttendees } from './personal/meeting/MeetingAttendees';
export { default as MeetingDetail } from './personal/meeting/MeetingDetail';
export { default as SyncCalendar } from './personal/SyncCalendar';
export * from './shifts/screens';
