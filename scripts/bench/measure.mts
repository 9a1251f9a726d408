// What users feel, measured on the built preview with a processor slowed four times: all of it, or only the areas named.
import { calendar } from './calendar.mts';
import { chat } from './chat.mts';
import { contacts } from './contacts.mts';
import { duty } from './duty.mts';
import { measureAbsence, measureMeetingForm } from './editing.mts';
import { mail } from './mail.mts';
import { measureMore } from './more.mts';
import { measureNotifications } from './notifications.mts';
import { measureNumbers, measureProfile } from './profile.mts';
import { shifts } from './shifts.mts';
import { measureStart } from './start.mts';
import { attempt, finish } from './tools.mts';

const areas = {
  start: [measureStart],
  calendar,
  notifications: [measureNotifications],
  editing: [measureMeetingForm, measureAbsence],
  shifts,
  chat,
  mail,
  contacts,
  duty,
  more: [measureMore],
  // Ends in French.
  profile: [measureNumbers, measureProfile],
};

const named = process.argv.slice(2);
for (const [area, measures] of Object.entries(areas)) {
  if (named.length > 0 && !named.includes(area)) continue;
  for (const measure of measures) await attempt(area, measure);
}
await finish();
