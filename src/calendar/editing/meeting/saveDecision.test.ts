import { Attachment } from '../../../models/attachment';
import { ana, ben, cleo, emergency, meetingJson } from '../../../models/examples';
import { Group } from '../../../models/group';
import { List } from '../../../models/list';
import { Meeting } from '../../../models/meeting';
import { RecurrencesAnswerKind } from '../eventChanges';
import { type Guest, isSameGuest } from './guests';
import { defaultMeetingState, type MeetingState, meetingReducer, setMeetingToModify } from './meetingState';
import { questionsBeforeSave } from './saveDecision';

const series = Meeting.parse(meetingJson);
const single = series.merge({ isRecurrent: false, rrule: undefined });

/** The form of that meeting, opened and then changed. */
const formOf = (meeting: Meeting, guests = [ana, ben], changes: Partial<MeetingState> = {}) => ({
  ...meetingReducer(defaultMeetingState(), setMeetingToModify(meeting, guests)),
  ...changes,
});

test.each<[string, Guest[], string | undefined]>([
  ['nobody is invited', [], undefined],
  ['one colleague is', [ben], 'guestsAdded'],
  ['only a list is', [new List({ id: 7 })], 'guestsAdded'],
])('a new meeting asks about notifying when it has to: %s', (_, newGuests, notification) => {
  expect(questionsBeforeSave({ ...defaultMeetingState(), newGuests }, '', true)).toEqual({
    notification: notification && `calendar.notify.${notification}`,
  });
});

const text = { eventDescription: 'Bring the list' };
const namesake = new Group({ id: ben.id });

test.each<[string, (typeof ana)[], Partial<MeetingState>, string | undefined]>([
  ['nothing has changed', [ana, ben], {}, undefined],
  ['the description', [ana, ben], text, 'otherEdits'],
  ['a file', [ana, ben], { newAttachments: [new Attachment({ id: 9 })] }, 'otherEdits'],
  ['the description, for the user alone', [ana], text, undefined],
  ['the first guest comes', [ana], { newGuests: [ana, ben] }, 'guestsAdded'],
  ['the last guest goes', [ana, ben], { newGuests: [ana] }, 'guestsRemoved'],
  ['one comes, one goes', [ana, ben], { newGuests: [ana, cleo] }, 'guestsRemovedAndAdded'],
  ['one comes, and the description', [ana, ben], { ...text, newGuests: [ana, ben, cleo] }, 'guestsAddedAndOtherEdits'],
  ['one goes, and the description', [ana, ben], { ...text, newGuests: [ana] }, 'guestRemovedAndOtherEdits'],
  ['all of it', [ana, ben], { ...text, newGuests: [ana, emergency] }, 'guestsRemovedAndAddedAndOtherEdits'],
  ['a group with the id of a guest', [ana, ben], { newGuests: [ana, ben, namesake] }, 'guestsAdded'],
])('a changed meeting asks whom to notify: %s', (_, guests, changes, notification) => {
  const form = formOf(single, guests, changes);
  expect(questionsBeforeSave(form, '', true, { meeting: single, guests })).toEqual({
    notification: notification && `calendar.notify.${notification}`,
  });
});

const { ONLY_THIS, THIS_AND_NEXT, ALL } = RecurrencesAnswerKind;
const rule = series.rrule ?? '';

test.each([
  ['one of its days', rule, true, { occurrences: [ONLY_THIS, THIS_AND_NEXT, ALL] }],
  ['its rule', 'FREQ=DAILY;INTERVAL=1', true, { occurrences: [THIS_AND_NEXT, ALL] }],
  ['it ends', '', true, { notification: 'calendar.notify.otherEdits' }],
  ['a series that can only change whole', rule, false, { notification: 'calendar.notify.otherEdits' }],
])('a series asks which meetings change: %s', (_, rrule, hasRelease2, questions) => {
  const form = formOf(series, [ana, ben], text);
  expect(questionsBeforeSave(form, rrule, hasRelease2, { meeting: series, guests: [ana, ben] })).toEqual(questions);
});

test('people, groups and lists are never taken for each other', () => {
  expect([ben, namesake, new List({ id: ben.id })].filter((guest) => isSameGuest(guest, ben))).toEqual([ben]);
});
