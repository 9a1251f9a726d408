import { absenceRequests } from './calendar/absences/requests';
import { consoleRequests } from './calendar/console/requests';
import { groupCalendarRequests } from './calendar/groups/requests';
import { meetingRequests } from './calendar/meetings/requests';
import { calendarRequests } from './calendar/requests';
import { shiftRequests } from './calendar/shifts/requests';
import { taskRequests } from './calendar/shifts/tasks';
import { communityRequests } from './community/requests';
import { contactsRequests } from './contacts/requests';
import { peopleSearchRequests } from './contacts/search';
import { documentsRequests } from './documents/requests';
import { filesRequests } from './files/requests';
import type { Requests } from './frame/request';
import { chatRequests } from './messaging/chat/requests';
import { messagingSearchRequests } from './messaging/chat/search';
import { communicationsRequests } from './messaging/communications/requests';
import { messagingSettingsRequests } from './messaging/settings';
import { notificationsRequests } from './notifications/requests';
import { profileRequests } from './profile/requests';
import { legalRequests } from './session/legal';
import { loginRequests } from './session/login';
import { sessionRequests } from './session/requests';
import { supportRequests } from './support/requests';
import { testRequests } from './testing/requests';

/** Everything that the service answers, one list for each area. */
export const areas: Requests[] = [
  loginRequests,
  sessionRequests,
  profileRequests,
  legalRequests,
  filesRequests,
  documentsRequests,
  supportRequests,
  communityRequests,
  calendarRequests,
  shiftRequests,
  taskRequests,
  meetingRequests,
  absenceRequests,
  groupCalendarRequests,
  consoleRequests,
  contactsRequests,
  peopleSearchRequests,
  notificationsRequests,
  chatRequests,
  messagingSearchRequests,
  messagingSettingsRequests,
  communicationsRequests,
  testRequests,
];
