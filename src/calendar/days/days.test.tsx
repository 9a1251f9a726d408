import { fireEvent, render, screen } from '@testing-library/react-native';
import moment from 'moment-timezone';
import { Provider } from 'react-redux';
import { configureStore } from '../../app/store';
import { setStartBySunday, toDayString } from '../../i18n';
import { setAccountProducts } from '../../main/session/sessionState';
import type { Event } from '../../models/event';
import { meetingJson } from '../../models/examples';
import { Meeting } from '../../models/meeting';
import { ChangeRequestSummary } from '../../models/trades/changeRequestSummary';
import { nightJson } from '../../models/trades/examples';
import { parsePreview } from '../../models/trades/parse';
import { EventListItem, type EventRowOptions } from './EventListItem';
import { dayAfterTurning, pageOf, weeksOfPage } from './periods';

afterEach(() => {
  setStartBySunday(true);
  jest.useRealTimers();
});

test.each([true, false])('every day lies on the pages of its week and month, weeks from Sunday: %s', (bySunday) => {
  setStartBySunday(bySunday);
  // Over the turn of a year, two changes of the clock and the first days that a computer can count.
  for (const start of ['1969-12-20', '2026-02-20', '2026-10-20'])
    for (let count = 0; count < 90; count++) {
      const day = moment.tz(`${start}T23:30`, 'America/Toronto').add(count, 'days');
      for (const period of ['week', 'month'] as const)
        expect(weeksOfPage(pageOf(day, period), period).flat()).toContain(toDayString(day));
    }
});

test.each([
  ['2026-01-31', 'month', 1, '2026-02-01 00:00'],
  ['2026-03-31', 'month', -1, '2026-02-01 00:00'],
  ['2026-04-02', 'month', 1, '2026-05-20 00:00'],
  ['2026-04-02', 'week', -1, '2026-03-26 00:00'],
  ['2026-05-28', 'week', -1, '2026-05-20 00:00'],
] as const)('from %s a %s on (%i) is %s', (day, period, by, chosen) => {
  expect(dayAfterTurning(moment(day), period, by, moment('2026-05-20')).format('YYYY-MM-DD HH:mm')).toBe(chosen);
});

function show(event: Event, products: string[] = [], options: EventRowOptions = {}) {
  const store = configureStore();
  store.dispatch(setAccountProducts(products));
  const onEventPress = jest.fn();
  render(
    <Provider store={store}>
      <EventListItem event={event} height={56} onEventPress={onEventPress} {...options} />
    </Provider>,
  );
  return onEventPress;
}

const night = parsePreview(nightJson);
const traded = (summary: object) =>
  night.set('changeRequestSummary', new ChangeRequestSummary({ owner: true, ...summary }));
const declined = Meeting.parse({ ...meetingJson, answer: 'no' });

test.each([
  ['a remote shift', traded({ types: ['transfer'] }).set('remote', true), 'Task performed remotely'],
  ['an offer to all', traded({ types: ['transfer', 'marketplace'] }), 'Marketplace'],
  ['several offers', traded({ types: undefined, changeRequestCount: 2 }), 'Several offers in progress'],
  ['a comment', traded({ types: [] }).merge({ comment: 'Call', annotation: 'AM' }), 'Comment'],
  ['a declined meeting', declined, 'Declined'],
])('%s is told by a picture', (_, event, meaning) => {
  show(event, ['HOSPITAL_REMOTE_TASK'], { ignorePendingEvents: true });
  expect(screen.getByLabelText(meaning)).toBeOnTheScreen();
});

test('who may propose any shift picks among those that can be handed over, others as the screen decides', () => {
  const fixed = night.set('transferable', false);
  const refuses = { pickingShift: true, checkEventDisabled: () => true };
  for (const [event, products, options, presses] of [
    [night, ['UNRESTRICTED_PROPOSITIONS'], refuses, 1],
    [fixed, ['UNRESTRICTED_PROPOSITIONS'], { pickingShift: true }, 0],
    [fixed, [], { pickingShift: true }, 1],
    [night, [], refuses, 0],
  ] as const) {
    const pressed = show(event, [...products], options);
    fireEvent.press(screen.getByRole('button'));
    expect(pressed).toHaveBeenCalledTimes(presses);
    screen.unmount();
  }
});
