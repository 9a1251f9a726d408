import moment from 'moment-timezone';
import { Assignment } from './assignment';
import { benJson, cleoJson, danJson, west } from './examples';
import { Requirement } from './requirement';

beforeAll(() => moment.tz.setDefault('America/Toronto'));
afterAll(() => moment.tz.setDefault());

const at = (hour: string) => `2026-03-02T${hour}:00-05:00`;
const slot = { id: 1, name: 'Acute care', minimum: 1, maximum: 3, startTime: at('08:00'), endTime: at('16:00') };

test.each([
  ['the whole slot', { startTime: at('08:00'), endTime: at('16:00') }, true],
  ['the whole slot, without times of its own', {}, true],
  ['the morning', { start_time: at('08:00'), end_time: at('12:00') }, false],
])('somebody covers %s', (_, times, expected) => {
  const requirement = Requirement.parse({ ...slot, assignments: [{ id: 5, account: benJson, ...times }] });
  const [assignment] = requirement.assignments;
  expect(assignment?.hasSameTimesAs(requirement)).toBe(expected);
  expect(assignment?.account.displayName()).toBe('Ben Holt');
});

const place = (id: number, account: object) => Assignment.parse({ id, account });
test.each([
  ['who was seen there', [place(5, cleoJson), place(6, benJson)], 6],
  ['the same person in another place', [place(5, cleoJson), place(7, benJson)], 7],
  ['whoever has taken over', [place(5, cleoJson), place(6, danJson)], 6],
  ['who is left', [place(5, cleoJson)], 5],
  ['nobody', [], undefined],
])('of those who are there by now it finds %s', (_, assignments, expected) => {
  expect(new Requirement({ assignments }).findAssignment(place(6, benJson))?.id).toBe(expected);
});

test("a console shows the hours of its group's time zone", () => {
  const json = { ...slot, assignments: [{ startTime: at('08:00') }] };
  expect(Requirement.parse(json).startTime?.format('HH:mm')).toBe('08:00');
  const requirement = Requirement.parse(json, west.timeZone);
  expect(requirement.startTime?.format('HH:mm')).toBe('05:00');
  expect(requirement.assignments[0]?.startTime?.format('HH:mm')).toBe('05:00');
});

test('a replacement counts until it has ended', () => {
  const replacedUntil = (end: moment.Moment) =>
    Requirement.parse({ ...slot, assignments: [{ temporary_replacements: [{ endTime: end.toISOString() }] }] });
  expect(replacedUntil(moment().add(1, 'hour')).hasReplacementEventsAssignments(moment())).toBe(true);
  expect(replacedUntil(moment().subtract(1, 'hour')).hasReplacementEventsAssignments(moment())).toBe(false);
});

test('an assignment of which nothing is known is still one', () => {
  const assignment = Assignment.parse({ id: 5, hasAssistantNote: true, displaySequence: null });
  expect(assignment).toMatchObject({ assistantNote: undefined, displaySequence: undefined, trainees: [] });
  expect(assignment.account.displayName()).toBe('');
});
