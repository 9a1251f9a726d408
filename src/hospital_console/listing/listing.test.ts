import moment from 'moment-timezone';
import { Group } from '../../models/group';
import { Timezone } from '../../models/timezone';
import { ConsoleLayoutRow, HospitalDashboardSeparator } from '../consoleLayoutRow';
import { groupRequirementsByConsoleLayoutRows, unpublishedSchedule } from './groupRequirementsByConsoleLayoutRows';
import { findFirst, isLine, listedItems } from './listedItems';

const vancouver = new Group({ id: 32, timeZone: new Timezone({ tzInfo: 'America/Vancouver' }) });
// The account's own clock must not matter.
beforeAll(() => moment.tz.setDefault('America/Toronto'));
afterAll(() => moment.tz.setDefault());

const day = moment.tz('2026-03-10T12:00', 'America/Vancouver');
const at = (text: string) => `2026-03-${text}-07:00`;

let ids = 0;
const slot = (start: string, end: string, more: object = {}) => ({
  id: ++ids,
  minimum: 1,
  startTime: at(start),
  endTime: at(end),
  assignments: [{ id: 7, account: { id: 7, firstName: 'Ann', lastName: 'Lee' } }],
  ...more,
});
const nobody = { assignments: [] };
const shownSlot = () => slot('10T08:00', '10T16:00');
const row = (requirements: object[], publishedUntil: string | null = at('31T12:00')) =>
  ConsoleLayoutRow.parse(
    {
      id: ++ids,
      label: `${ids}`,
      group: { id: 11, publishedUntil },
      requirementsPerDay: { '2026-03-10': requirements },
    },
    vancouver,
  );
const separator = (label: string) => new HospitalDashboardSeparator({ id: 1, label });

test('titles go to the row that follows one of them, with those that are left from before', () => {
  const [second, third, fourth] = [row([shownSlot()]), row([shownSlot()]), row([shownSlot()])];
  const items = [separator('A'), row([]), second, separator('B'), third, fourth];
  const sections = groupRequirementsByConsoleLayoutRows(items, day);
  expect(sections.map(({ title, separators }) => [title, separators.map(({ label }) => label)])).toEqual([
    [second.label, []],
    [third.label, ['A', 'B']],
    [fourth.label, []],
  ]);
});

test.each([
  ['somebody on duty for the whole weekend', row([slot('08T17:00', '11T08:00')]), 1],
  ['what ended at the first midnight', row([slot('09T16:00', '10T00:00')]), undefined],
  ['what begins at the last midnight', row([slot('11T00:00', '11T08:00')]), undefined],
  [
    'a gap, but no slot that needs nobody',
    row([shownSlot(), slot('10T08:00', '10T16:00', nobody), slot('10T08:00', '10T16:00', { ...nobody, minimum: 0 })]),
    2,
  ],
  ['nothing but slots that need nobody', row([slot('10T08:00', '10T16:00', { ...nobody, minimum: 0 })]), undefined],
  ['a schedule without an end', row([shownSlot()], null), undefined],
])('%s', (_, item, lines) => {
  expect(groupRequirementsByConsoleLayoutRows([item], day)[0]?.data.length).toBe(lines);
});

test('whoever takes over the part of a night before midnight is not on duty the day after', () => {
  const part = { id: 8, account: { id: 8 }, startTime: at('09T17:00'), endTime: at('09T23:00') };
  const night = slot('09T17:00', '10T08:00', { assignments: [part] });
  expect(groupRequirementsByConsoleLayoutRows([row([night, shownSlot()])], day)[0]?.data).toHaveLength(1);
});

test.each([at('09T12:00'), at('10T00:00')])('a schedule published until %s is not published on that day', (until) => {
  const [section] = groupRequirementsByConsoleLayoutRows([row([shownSlot()], until)], day);
  expect(section?.data).toEqual([unpublishedSchedule]);
});

/** The lines of two slots as they read at that moment. */
const linesAt = (now: string, date = day) =>
  listedItems(
    groupRequirementsByConsoleLayoutRows([row([slot('09T17:00', '10T08:00'), slot('10T17:00', '11T08:00')])], date),
    date,
    moment(at(now)),
  )
    .filter(isLine)
    .map(({ startTime, endTime, current, past }) => {
      const hours = [startTime, endTime].map((time) => time?.format('HH:mm')).join('-');
      return `${hours}${current ? ' now' : ''}${past ? ' over' : ''}`;
    });

test('hours end at the midnights of the hospital, and tell who is on duty at this moment', () => {
  expect(linesAt('10T03:00')).toEqual(['00:00-08:00 now', '17:00-00:00']);
  expect(linesAt('10T20:00')).toEqual(['00:00-08:00 over', '17:00-00:00 now']);
  // Tonight's physician isn't on duty yet in the list of tomorrow.
  expect(linesAt('10T20:00', day.clone().add(1, 'day'))).toEqual(['00:00-08:00']);
});

test.each([
  ['a title', 'surgéry', 0],
  ['somebody by all words, not the first that has one of them', 'lee ann', 4],
  ['the first who has it, also among several', 'roy', 2],
  ['nobody', 'xyz', undefined],
])('a search leads to %s', (_, search, place) => {
  const person = (firstName: string, lastName: string) => ({ id: ++ids, account: { id: ids, firstName, lastName } });
  const several = { assignments: [person('Zoé', 'Roy'), person('Luc', 'Roy')] };
  const alone = (firstName: string, lastName: string) => ({ assignments: [person(firstName, lastName)] });
  const slots = [alone('Ann', 'Roux'), several, alone('Bob', 'Lee'), alone('Ann M.', 'Lee'), alone('Eve', 'Roy')];
  const items = [separator('Surgery'), row(slots.map((more) => slot('10T08:00', '10T16:00', more)))];
  expect(findFirst(listedItems(groupRequirementsByConsoleLayoutRows(items, day), day, day), search)).toBe(place);
});
