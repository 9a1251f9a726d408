import AsyncStorage from '@react-native-async-storage/async-storage';
import moment from 'moment-timezone';
import { Alert } from '../../main/components/overlays/Alert';
import { storeCalendarRoute } from '../../main/storage/authStorage';
import { playService, signedInStore } from '../../main/testing/service';
import { Colors } from '../../main/theme';
import { ana } from '../../models/examples';
import { nightJson } from '../../models/trades/examples';
import { fetchContextualMenu } from './calendarMenuActions';
import { getSelectedCalendar } from './calendarMenuState';
import { saveSettings, setVisibleEvents } from './calendarSettingsActions';
import { getActivatedDisplaySettings, getCalendarDisplaySettings } from './calendarSettingsState';
import { fetchDaysEvents, fetchEvents, onChangeMonth } from './personalCalendarActions';
import { getEvents, getGroupColor, hasMonthFailed, isMonthHeld } from './personalCalendarState';

const march = moment('2024-03-15');
const april = moment('2024-04-15');
const events = { absences: [], meetings: [], marketplace: [], pendingAssignments: [], schedules: [] };
const full = { events: { ...events, schedules: [{ ...nightJson, startTime: '2024-03-10T20:00:00Z' }] } };

/** What the service answers to everything. */
let status: number;
let body: object;
const service = playService();
const sentQueries = () => service.asked.map(({ query }) => query);

let alerts: jest.SpiedFunction<typeof Alert.alert>;
let store: ReturnType<typeof signedInStore>;
beforeEach(async () => {
  await AsyncStorage.clear();
  alerts = jest.spyOn(Alert, 'alert').mockImplementation();
  [status, body] = [200, full];
  service.answers = { '*': () => (status === 200 ? body : status) };
  store = signedInStore();
});

test('whole weeks are asked for around a month, once for several taps, and a day by itself', async () => {
  await Promise.all([store.dispatch(onChangeMonth(march)), store.dispatch(onChangeMonth(march.clone().add(1, 'day')))]);
  await store.dispatch(fetchDaysEvents(march));
  expect(sentQueries()).toEqual([
    { startDate: '2024-02-25', endDate: '2024-04-06' },
    { startDate: '2024-03-15', endDate: '2024-03-16' },
  ]);
});

test('a month that could not be loaded is told of until it can be, and tried again', async () => {
  const alert = { update: jest.fn(), close: jest.fn(), remove: jest.fn() };
  alerts.mockReturnValue(alert);
  status = 500;
  await Promise.all([store.dispatch(onChangeMonth(march)), store.dispatch(onChangeMonth(march))]);
  expect(alerts).toHaveBeenCalledTimes(1);
  const [text, buttons] = alerts.mock.calls[0] ?? [];
  expect([text, buttons?.map((button) => button.text)]).toEqual([
    'It is not possible to display the information',
    ['Ok', 'Retry'],
  ]);
  expect(isMonthHeld(store.getState(), march)).toBe(false);
  expect(alert.close).not.toHaveBeenCalled();

  status = 200;
  await buttons?.[1]?.onPress?.();
  expect(isMonthHeld(store.getState(), march)).toBe(true);
  expect(alert.close).toHaveBeenCalled();
});

test.each<[string, number, object, moment.Moment, number]>([
  ['the month held', 500, {}, march, 0],
  ['another month', 500, {}, april, 1],
  ['another month, which came without one of its lists', 200, { events: { schedules: [] } }, april, 1],
  ['another month, since the terms of use were refused', 403, {}, april, 0],
])('what is held stays when the load fails of %s', async (_, failure, answer, date, times) => {
  await store.dispatch(fetchEvents(march));
  [status, body] = [failure, answer];
  await store.dispatch(onChangeMonth(date));
  expect(getEvents(store.getState()).schedules).toHaveLength(1);
  expect(alerts).toHaveBeenCalledTimes(times);
});

test('a month has failed only when its own load has, whatever else is loaded meanwhile', async () => {
  const answer = service.hold('*');
  const loading = store.dispatch(onChangeMonth(april));
  await store.dispatch(fetchDaysEvents(march));
  expect(hasMonthFailed(store.getState(), april)).toBe(false);

  const other = store.dispatch(fetchDaysEvents(march));
  answer('lost');
  await loading;
  expect(alerts).toHaveBeenCalledTimes(1);
  await other;
  expect(hasMonthFailed(store.getState(), april)).toBe(true);
});

describe('the calendar menu', () => {
  const own = { id: ana.id, label: 'Ana', own: true, color_hex: '#000001' };
  const shared = { id: ana.id, label: 'Cardiology', color_hex: '#000002' };
  const schedule = [
    { id: 7, label: 'Emergency' },
    { id: ana.id, label: 'Cardiology' },
  ];
  beforeEach(() => {
    body = { schedule, personal: [own, shared], hospital: [] };
  });

  test('gives each group its colour, also one with the id of the account', async () => {
    await store.dispatch(fetchContextualMenu());
    const colorOf = (group?: { id?: number }) => getGroupColor(store.getState(), group);
    expect([colorOf(ana), colorOf({ id: 99 }), colorOf()]).toEqual(['#000002', Colors.aquaGreen, Colors.aquaGreen]);
  });

  test.each<[string, number | undefined, string | undefined]>([
    ['groupCalendarRoot', ana.id, 'Cardiology'],
    ['groupCalendarRoot', 99, 'Emergency'],
    ['personalCalendarRoot', ana.id, 'Ana'],
  ])('goes back to the %s %s that was chosen last', async (route, id, label) => {
    await storeCalendarRoute(route, id);
    await store.dispatch(fetchContextualMenu());
    await new Promise(setImmediate);
    expect(getSelectedCalendar(store.getState())).toMatchObject({ label });
  });

  test('keeps what it held when it cannot be loaded again', async () => {
    await store.dispatch(fetchContextualMenu());
    status = 500;
    await store.dispatch(fetchContextualMenu());
    expect(store.getState().personalCalendar.ownCalendar).toMatchObject({ label: 'Ana' });
  });
});

describe('the kinds of events shown', () => {
  const shown = () => getActivatedDisplaySettings(store.getState());
  const preference = (payload?: unknown) => [{ key: 'personalCalendarVisibleEventTypes', value: { payload } }];
  const atFirst = ['meeting_event', 'schedule_event', 'absence_event'];

  test.each([
    ['no preference', [], atFirst],
    ['one without kinds', preference(), atFirst],
    ['one that nobody has made', preference([]), atFirst],
    ['a choice', preference(['absence_event', 'other']), ['absence_event']],
  ])('%s', async (_, preferences, expected) => {
    await store.dispatch(setVisibleEvents(preferences));
    expect(shown()).toEqual(expected);
  });

  test('who wants to see nothing sees nothing after the next login', async () => {
    const none = getCalendarDisplaySettings(store.getState()).map(({ key }) => ({ key, value: false }));
    await store.dispatch(saveSettings(none));
    expect(service.asked[0]?.body).toEqual(preference([])[0]);
    await store.dispatch(setVisibleEvents(preference([])));
    expect(shown()).toEqual([]);
  });

  test('a refused choice changes nothing', async () => {
    const before = shown();
    status = 403;
    await expect(store.dispatch(saveSettings([]))).rejects.toMatchObject({ status: 403 });
    expect(shown()).toEqual(before);
    expect(await AsyncStorage.getAllKeys()).toEqual([]);
  });
});
