// What is opened later, in one piece: it is loaded with the first of them.
export { default as MeetingEdit } from './editing/meeting/MeetingEdit';
export { default as MeetingGuests } from './editing/meeting/MeetingGuests';
export { default as RecurringCustom } from './editing/recurrence/RecurringCustom';
export { default as EventDetail } from './personal/details/EventDetail';
export { default as PendingAssignmentDetail } from './personal/details/PendingAssignmentDetail';
export { default as EventDisplaySettings } from './personal/EventDisplaySettings';
export { default as MeetingAttendees } from './personal/meeting/MeetingAttendees';
export { default as MeetingDetail } from './personal/meeting/MeetingDetail';
export { default as SyncCalendar } from './personal/SyncCalendar';
export * from './shifts/screens';
