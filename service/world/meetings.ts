import { answerInvitation } from '../calendar/meetings/invitations';
import { addMeeting } from '../calendar/meetings/meetings';
import { storeFile } from '../files/files';
import { addDays, type Day, momentOf, type Span, weekday } from '../frame/time';
import type { Store } from '../store';

const weekdays = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'];

export function addMeetings(store: Store, today: Day): void {
  const day = (distance: number) => addDays(today, distance);
  const at = (distance: number, start: string, end: string, lastDay = distance): Span => ({
    start: momentOf(day(distance), start),
    end: momentOf(day(lastDay), end),
  });
  const weekly = (distance: number) => `FREQ=WEEKLY;INTERVAL=1;BYDAY=${weekdays[weekday(day(distance))]}`;
  const cardiologists = [...store.group(12).memberIds];
  const file = (name: string) =>
    storeFile(store, { name, contentType: 'text/plain', bytes: () => Buffer.from(`${name}\n`) }).id;

  addMeeting(
    store,
    {
      id: 401,
      name: 'Department meeting',
      description: 'Figures of the last quarter, the new on-call pattern, and questions.',
      location: 'Room 4',
      ownerId: 1,
      groupId: 12,
      fileIds: [file('Agenda.txt'), file('On-call pattern.txt')],
      ...at(0, '10:00', '11:00'),
    },
    [...new Set([...cardiologists, ...store.group(11).memberIds])].slice(0, 25),
  );
  addMeeting(
    store,
    { id: 402, name: 'Journal club', location: 'Library', ownerId: 3, rule: weekly(1), ...at(1, '12:00', '13:00') },
    cardiologists,
  );
  addMeeting(store, { id: 403, name: 'Board meeting', ownerId: 105, ...at(1, '17:00', '18:00') }, [1, 102]);
  addMeeting(
    store,
    {
      id: 404,
      name: 'Ward round',
      location: 'Ward 2',
      ownerId: 101,
      groupId: 12,
      rule: weekly(2),
      fileIds: [file('Patients.txt')],
      ...at(-12, '07:15', '07:45'),
    },
    [
      4,
      13,
      ...cardiologists,
      ...[12, 41].flatMap((id) => store.lists.find((list) => list.id === id)?.accountIds ?? []),
    ],
  );
  addMeeting(store, { id: 405, name: 'Case review', ownerId: 101, ...at(3, '11:00', '11:30') }, [2, 102]);
  addMeeting(
    store,
    { id: 406, name: 'Fire safety', convocation: true, ownerId: 105, groupId: 11, ...at(4, '16:30', '17:30') },
    [101, 102, 103, 104],
  );
  addMeeting(
    store,
    { id: 407, name: 'Night simulation', ownerId: 13, location: 'Training centre', ...at(5, '22:00', '02:00', 6) },
    [101, 102],
  );
  addMeeting(
    store,
    { id: 408, name: 'Heart congress', ownerId: 1, location: 'Congress centre', ...at(6, '10:00', '16:00', 8) },
    cardiologists,
  );
  addMeeting(
    store,
    { id: 409, name: 'Training day', ownerId: 3, allDay: true, ...at(9, '00:00', '00:00', 10) },
    cardiologists,
  );
  const declined = addMeeting(
    store,
    { id: 414, name: 'Budget committee', ownerId: 1, ...at(-2, '15:00', '16:00') },
    [2, 101, 102],
  );
  answerInvitation(store, declined, 101, 'no');
}
