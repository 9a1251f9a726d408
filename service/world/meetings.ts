/*
 * Fills the store with fifteen sample meetings around a given day and plays out what has happened
 * to them since. Each row gives its days as distances from today; the loop turns it into a
 * meeting, notices to its guests and some chance answers, under a clock set back to the hour of
 * the invitation. Fixed answers, a cancellation and two offers to hand a meeting over come
 * afterwards and find their meetings by id, so the rows must be stored first. The accounts, groups
 * 11 and 12 and list 41 have to exist beforehand.
 */
import { answerInvitation, cancelMeeting } from '../calendar/meetings/invitations';
import { addMeeting, type MeetingFacts, meetingOf } from '../calendar/meetings/meetings';
import { tellGuests } from '../calendar/meetings/notices';
import { offerMeeting } from '../calendar/meetings/transfers';
import { listMemberIds, listOf } from '../contacts/groups';
import type { Answer } from '../entities/calendar';
import { storeFile } from '../files/files';
import { type Colour, drawPicture } from '../files/pictures';
import { addDays, type Day, hour, momentOf, weekday } from '../frame/time';
import type { Store } from '../store';
import { Chance } from './chance';

/**
 * Account ids, matched to the names by position. The last five, 101 to 105, are the range that the
 * loop below keeps out of the chance answers.
 */
const [alma, ann, omar, lea, ada, luc, mia, rosa, ines] = [1, 2, 3, 13, 101, 102, 103, 104, 105];

/**
 * Times stay relative here, and the loop turns them into `start` and `end`. `guests` has its own
 * type because a row gives plain account ids, whereas a stored meeting keys its guests by id.
 */
interface Row extends Partial<Omit<MeetingFacts, 'guests'>> {
  id: number;
  name: string;
  ownerId: number;
  /** Counted from today. */
  day: number;
  /**
   * Equals `day` when left out. Hours that pass midnight need it, as in 407, which runs from 22:00
   * on day 5 to 02:00 on day 6. The all-day row 409 ends at a midnight too, so days 9 and 10 make
   * one day, not two.
   */
  lastDay?: number;
  hours: [start: string, end: string];
  guests: Iterable<number>;
}

/** All that the main user is invited to, and one meeting that isn't for her. */
export function addMeetings(store: Store, today: Day): void {
  const chance = new Chance('meetings');
  // Meeting 401 merges both groups in a set before it cuts the list to 25, so somebody who is in
  // both takes one place, and cardiology comes first.
  const emergency = store.group(11).memberIds;
  const cardiology = store.group(12).memberIds;
  // The day given here must share its weekday with the row's own `day`, or the rule would not
  // match the first meeting. 404 starts on day -12 and passes 2, which is 14 days later and so the
  // same weekday.
  const weekly = (day: number) => `FREQ=WEEKLY;INTERVAL=1;BYDAY=${weekdayOf(addDays(today, day))}`;
  // The position of a row decides when its invitation went out. Attached files are stored while
  // this list is being built, so at the store's present time and not at that of the invitation.
  const rows: Row[] = [
    {
      id: 401,
      name: 'Department meeting',
      description: 'Figures of the last quarter, the new on-call pattern, and your questions.',
      location: 'Room 4',
      ownerId: alma,
      day: 0,
      hours: ['10:00', '11:00'],
      groupId: 12,
      guests: [...new Set([...cardiology, ...emergency])].slice(0, 25),
      fileIds: [addText(store, 'Agenda.txt', 'Figures\nOn-call pattern\nQuestions\n'), addChart(store)],
    },
    {
      id: 402,
      name: 'Journal club',
      description: 'One paper, twenty minutes, sandwiches.',
      location: 'Library',
      ownerId: omar,
      day: 1,
      hours: ['12:00', '13:00'],
      rule: weekly(1),
      guests: cardiology,
    },
    { id: 403, name: 'Board meeting', ownerId: ines, day: 1, hours: ['17:00', '18:00'], guests: [alma, luc] },
    {
      id: 404,
      name: 'Ward round',
      location: 'Ward 2',
      ownerId: ada,
      notifyOwner: false,
      // Two weeks old by the one in two days.
      day: -12,
      hours: ['07:15', '07:45'],
      rule: weekly(2),
      groupId: 12,
      guests: [4, lea, ...cardiology, ...listMemberIds(listOf(store, 41))],
      fileIds: [addText(store, 'Beds.txt', 'Beds 1 to 12: north side\nBeds 13 to 20: south side\n')],
    },
    { id: 405, name: 'Case review', ownerId: ada, day: 3, hours: ['11:00', '11:30'], guests: [ann, luc] },
    {
      id: 406,
      name: 'Fire safety',
      location: 'Lecture hall',
      convocation: true,
      ownerId: ines,
      day: 4,
      hours: ['16:30', '17:30'],
      groupId: 11,
      guests: [ada, luc, mia, rosa],
    },
    {
      id: 407,
      name: 'Night simulation',
      location: 'Training centre',
      ownerId: lea,
      day: 5,
      lastDay: 6,
      hours: ['22:00', '02:00'],
      guests: [ada, luc, mia],
    },
    {
      id: 408,
      name: 'Heart congress',
      location: 'Congress centre',
      ownerId: alma,
      day: 6,
      lastDay: 8,
      hours: ['10:00', '16:00'],
      guests: cardiology,
    },
    {
      id: 409,
      name: 'Training day',
      ownerId: omar,
      allDay: true,
      day: 9,
      lastDay: 10,
      hours: ['00:00', '00:00'],
      guests: cardiology,
    },
    {
      id: 410,
      name: 'Expert opinion',
      ownerId: ada,
      billingCode: 'EXP-7',
      day: 10,
      hours: ['17:00', '18:00'],
      guests: [rosa],
    },
    {
      id: 411,
      name: 'Triage workshop',
      ownerId: luc,
      day: 11,
      hours: ['16:30', '17:30'],
      groupId: 11,
      guests: [ada, lea],
    },
    { id: 412, name: 'Chest pain pathway', ownerId: ada, day: 12, hours: ['16:30', '17:00'], guests: [luc, alma] },
    {
      id: 413,
      name: 'Morbidity review',
      ownerId: ada,
      day: 13,
      hours: ['16:30', '17:30'],
      rule: `FREQ=MONTHLY;INTERVAL=1;BYDAY=${placeInMonth(addDays(today, 13))};COUNT=12`,
      guests: [alma, ann],
    },
    { id: 414, name: 'Budget committee', ownerId: alma, day: -2, hours: ['15:00', '16:00'], guests: [ann, ada, luc] },
    { id: 415, name: 'Equipment demo', ownerId: omar, day: 7, hours: ['12:00', '12:30'], guests: [ada, alma] },
  ];

  const answerLater = (id: number, accountId: number, answer: Answer) =>
    answerInvitation(store, meetingOf(store, id), accountId, answer);
  // What remains in `facts` after `day`, `lastDay`, `hours` and `guests` are taken out goes into
  // the meeting as it is, including the fixed id.
  for (const [index, { day, lastDay = day, hours, guests, ...facts }] of rows.entries()) {
    const start = momentOf(addDays(today, day), hours[0]);
    const end = momentOf(addDays(today, lastDay), hours[1]);
    // Invitations are two hours apart. With 15 rows the first went out 45 hours ago and the last
    // 45 - 28 = 17 hours ago; one more row at the end moves the others three hours further back.
    const invitedAt = store.clock.now() - (3 * rows.length - 2 * index) * hour;
    store.clock.at(invitedAt, () => {
      const meeting = addMeeting(store, { ...facts, start, end }, guests);
      tellGuests(store, meeting, 'invite');
      // The accounts that one logs in with keep their invitations, and the main user hears of few answers.
      const others = [...meeting.guests.keys()].filter((id) => id < 101 || id > 105);
      // Leaves only this row's callback, and the loop goes on. Of the main user's own meetings
      // just 404, with `notifyOwner` off, gets chance answers.
      if (meeting.convocation || (meeting.ownerId === ada && meeting.notifyOwner)) return;
      // About 52 in 100 accept, 13 decline and 35 stay silent. The second draw is made only after
      // the first succeeds, so a change to one row's guests shifts the draws of the rows after it.
      for (const id of others) if (chance.percent(65)) answerLater(meeting.id, id, chance.percent(80) ? 'yes' : 'no');
    });
  }

  store.clock.at(store.clock.now() - 20 * hour, () => {
    answerLater(408, ada, 'yes');
    answerLater(411, ada, 'yes');
    answerLater(414, ada, 'no');
    answerLater(405, ann, 'yes');
    cancelMeeting(store, meetingOf(store, 415), true);
  });
  // One offer goes each way: 411 belongs to Luc and is offered to the main user, 412 is hers and
  // is offered to Luc.
  store.clock.at(store.clock.now() - 3 * hour, () => {
    answerLater(412, alma, 'no');
    const message = 'I am on leave that week. Could you take this one over?';
    const transfer = { message, keepsOwner: true, notifiesOwner: true, notifiesReceiver: true };
    offerMeeting(store, meetingOf(store, 411), { ...transfer, receiverId: ada });
    offerMeeting(store, meetingOf(store, 412), { ...transfer, receiverId: luc });
  });
}

function addText(store: Store, name: string, text: string): number {
  return storeFile(store, { name, contentType: 'text/plain; charset=utf-8', bytes: () => Buffer.from(text) }).id;
}

/** Six bars that grow. */
function addChart(store: Store): number {
  const [width, height] = [480, 320];
  const paper: Colour = [247, 249, 251];
  const bar: Colour = [29, 111, 165];
  const bytes = () =>
    drawPicture(width, height, (x, y) => {
      // Each bar has a strip 80 wide, of which the left 20 stay empty, and stands on row 299. The
      // first begins at row 251, the sixth at 250 - 5 * 38 + 1 = 61.
      const isBar = x % 80 >= 20 && y < height - 20 && y > 250 - Math.floor(x / 80) * 38;
      return isBar ? bar : paper;
    });
  return storeFile(store, { name: 'Figures.png', contentType: 'image/png', width, height, hasPreview: true, bytes }).id;
}

const weekdayOf = (day: Day) => ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'][weekday(day)];

/** "3FR", the third Friday; a fifth one isn't in every month, so that is the last. */
function placeInMonth(day: Day): string {
  // The characters from the ninth on are the day of the month. The 19th gives 19 / 7 = 2.7,
  // rounded up to 3; the 28th still gives 4, and the 29th gives 5, which becomes -1.
  const place = Math.ceil(Number(day.slice(8)) / 7);
  return `${place > 4 ? -1 : place}${weekdayOf(day)}`;
}
