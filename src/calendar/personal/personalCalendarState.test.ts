import moment, { type Moment } from 'moment-timezone';
import { toDayString } from '../../i18n';
import type { Event } from '../../models/event';
import { meetingJson } from '../../models/examples';
import { Meeting } from '../../models/meeting';
import { nightJson } from '../../models/trades/examples';
import { eventCreated, eventDeleted, RecurrencesAnswerKind } from '../editing/eventChanges';
import { Events } from './events';
import {
  eventsFetched,
  eventsRequested,
  invitationAnswered,
  monthWindow,
  personalCalendarReducer as reduce,
  type Window,
  windowWanted,
} from './personalCalendarState';

const empty = { absences: [], meetings: [], marketplace: [], pendingAssignments: [], schedules: [] };
const timesOn = (day: string) => ({ startTime: `2026-${day}T08:00:00-04:00`, endTime: `2026-${day}T09:00:00-04:00` });

const monthOf = (day: string): Window => monthWindow(moment(`2026-${day}`));
function windowOf(day: string): Window {
  const startDate: Moment = moment(`2026-${day}`);
  return { startDate, endDate: startDate.clone().add(1, 'day') };
}

/**
 * What the calendar holds after steps such as "show 03-15" (a month), "reload 03-10" (a day), "reload month 03-15" and
 * "2 brings 03-10 new, 03-11 new": the shifts by day and name in the answer to the second request.
 */
function held(...steps: string[]) {
  let state = reduce(undefined, { type: '' });
  const sent: Window[] = [];
  for (const step of steps) {
    const [first = '', second = '', ...rest] = step.split(' ');
    if (second === 'brings') {
      const schedules = rest
        .join(' ')
        .split(', ')
        .map((row) => ({ ...nightJson, name: row, ...timesOn(row.split(' ')[0] ?? '') }));
      const window = sent[Number(first) - 1] as Window;
      state = reduce(state, eventsFetched(Number(first), Events.parse({ ...empty, schedules }), window));
    } else {
      const window = first === 'show' ? monthOf(second) : second === 'month' ? monthOf(`${rest}`) : windowOf(second);
      if (first === 'show') state = reduce(state, windowWanted(window));
      state = reduce(state, eventsRequested());
      sent.push(window);
    }
  }
  return state.events.getAllSortedByDate().map(({ name }) => name);
}

test.each<[string, string[], string[]]>([
  [
    'an older answer never replaces a newer one',
    ['show 03-15', 'show 03-15', '2 brings 03-10 new', '1 brings 03-10 old, 03-11 old'],
    ['03-10 new'],
  ],
  [
    'the answer of a month that was left is not shown in place of the present one',
    ['show 03-15', '1 brings 03-10 a', 'show 04-15', 'show 03-15', '2 brings 04-20 b'],
    ['03-10 a'],
  ],
  [
    'a day replaces that day only',
    ['show 03-15', '1 brings 03-10 old, 03-11 old', 'reload 03-10', '2 brings 03-10 new, 03-11 new'],
    ['03-10 new', '03-11 old'],
  ],
  [
    'a day keeps its news when an older answer about the month comes later',
    [
      'show 03-15',
      '1 brings 03-10 old',
      'show 03-15',
      'reload 03-10',
      '3 brings 03-10 new',
      '2 brings 03-10 old, 03-11 b',
    ],
    ['03-10 new', '03-11 b'],
  ],
  [
    'two days may come in any order',
    [
      'show 03-15',
      '1 brings 03-10 old, 03-12 old',
      'reload 03-10',
      'reload 03-12',
      '3 brings 03-12 new',
      '2 brings 03-10 new',
    ],
    ['03-10 new', '03-12 new'],
  ],
  [
    'a day outside of what is held is left out',
    ['show 03-15', '1 brings 03-10 a', 'reload 06-10', '2 brings 06-10 b'],
    ['03-10 a'],
  ],
  [
    'another month that was loaded after a change brings the days that both have',
    ['show 03-15', '1 brings 03-10 a, 04-02 old', 'reload month 04-02', '2 brings 04-02 new, 04-20 new'],
    ['03-10 a', '04-02 new'],
  ],
])('%s', (_, steps, expected) => expect(held(...steps)).toEqual(expected));

/** Three occurrences of Ben's meeting and a single meeting, each held with the user's answer to it. */
const days = ['03-10', '03-17', '03-24'];
const series = days.map((day) => ({ ...meetingJson, ...timesOn(day), answer: 'unanswered' }));
const single = { ...meetingJson, ...timesOn('03-12'), id: 46, name: 'Journal club', answer: 'yes' };

function calendar(meetings: object[] = [...series, single]) {
  const window = monthOf('03-15');
  const loaded = eventsFetched(1, Events.parse({ ...empty, meetings }), window);
  return [eventsRequested(), loaded].reduce(reduce, reduce(undefined, windowWanted(window)));
}
const second = Meeting.parse(series[1]);
const { ONLY_THIS, THIS_AND_NEXT, ALL } = RecurrencesAnswerKind;
const dayOf = ({ startTime }: Event) => startTime && toDayString(startTime).slice(5);

test.each([
  [ONLY_THIS, ['03-17']],
  [THIS_AND_NEXT, ['03-17', '03-24']],
  [ALL, days],
])('%s covers %j of a series, whether it is deleted or answered', (kind, covered) => {
  const daysWith = (state: ReturnType<typeof reduce>, isSo: (meeting: Meeting) => boolean) =>
    state.events.meetings.filter(isSo).map(dayOf).sort();

  const left = reduce(calendar(), eventDeleted(second, kind));
  expect(daysWith(left, () => true)).toEqual([...days, '03-12'].filter((day) => !covered.includes(day)).sort());

  const answered = reduce(calendar(), invitationAnswered(second, 'no', kind));
  expect(daysWith(answered, (meeting) => meeting.hasDeclined())).toEqual(covered);
});

test('an occurrence is the same whatever offset its start is written with', () => {
  const fromNotification = { id: second.id, startText: '2026-03-17T12:00:00Z' };
  const answered = reduce(calendar(), invitationAnswered(fromNotification, 'no', ONLY_THIS));
  expect(answered.events.meetings.filter((meeting) => meeting.hasDeclined()).map(dayOf)).toEqual(['03-17']);
});

test('a new meeting over several days stands on each of them', () => {
  const over = (from: string, to: string) => ({
    ...single,
    id: 50,
    startTime: timesOn(from).startTime,
    endTime: timesOn(to).endTime,
  });
  const daysOf = (state: ReturnType<typeof reduce>) => state.events.meetings.filter(({ id }) => id === 50).map(dayOf);
  expect(daysOf(reduce(calendar(), eventCreated(over('03-18', '03-20'))))).toEqual(['03-18', '03-19', '03-20']);
  // The rest lies in a month that isn't held.
  expect(daysOf(reduce(calendar(), eventCreated(over('04-04', '04-06'))))).toEqual(['04-04']);
});

test('what was asked for before a change does not undo it', () => {
  const asked = reduce(calendar(), eventsRequested());
  const deleted = reduce(asked, eventDeleted(Meeting.parse(single)));
  const late = eventsFetched(2, Events.parse({ ...empty, meetings: [...series, single] }), monthOf('03-15'));
  expect(reduce(deleted, late).events.findById(single.id)).toBeUndefined();
});

test('an answer without news leaves the very same events, so that nothing is drawn again', () => {
  const before = calendar();
  const again = eventsFetched(2, Events.parse({ ...empty, meetings: [...series, single] }), monthOf('03-15'));
  const after = reduce(reduce(before, eventsRequested()), again);
  expect(after.events).toBe(before.events);
});
