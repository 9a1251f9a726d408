// What users feel, measured on the built preview with a processor slowed four times: all of it, or only the areas named.
import { measureCalendar } from './calendar.mts';
import { measureChat, measureThread } from './chat.mts';
import { measureContacts } from './contacts.mts';
import { measureDuty } from './duty.mts';
import { measureAbsence, measureMeetingForm } from './editing.mts';
import { measureMail } from './mail.mts';
import { measureMore } from './more.mts';
import { measureNotifications } from './notifications.mts';
import { measureNumbers, measureProfile } from './profile.mts';
import { measureShifts } from './shifts.mts';
import { measureStart } from './start.mts';
import { finish } from './tools.mts';

const areas = {
  start: [measureStart],
  calendar: [measureCalendar],
  notifications: [measureNotifications],
  editing: [measureMeetingForm, measureAbsence],
  shifts: [measureShifts],
  chat: [measureChat, measureThread],
  mail: [measureMail],
  contacts: [measureContacts],
  duty: [measureDuty],
  more: [measureMore],
  // Ends in French.
  profile: [measureNumbers, measureProfile],
};

const named = process.argv.slice(2);
for (const [area, measures] of Object.entries(areas)) {
  if (named.length > 0 && !named.includes(area)) continue;
  for (const measure of measures) await measure();
}
await finish();
