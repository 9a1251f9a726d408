import { renderHook } from '@testing-library/react-native';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { useMenu } from '../main/navigation/menus';
import * as navigation from '../main/navigation/NavigationService';
import { validSession } from '../main/session/authenticationState';
import { playService, signedInStore } from '../main/testing/service';
import { getMessagingPushNotification } from '../messaging/sharedMessagingState';
import { ana } from '../models/examples';
import { handleUrl, openNotification } from './links';

jest.mock('../main/navigation/NavigationService', () => {
  const getCurrentRoute = jest.fn();
  return {
    openRoute: jest.fn(),
    navigationContainer: { current: { getCurrentRoute }, getCurrentRoute, addListener: () => () => {} },
  };
});
jest.mock('../main/components/overlays/ToastMessage');
const openRoute = jest.mocked(navigation.openRoute);
const place = jest.mocked(navigation.navigationContainer.getCurrentRoute);

const summary = 'GET api/v2.2/schedule_events/501/summary';
const service = playService();
let store: ReturnType<typeof signedInStore>;
const follow = (path: string) => store.dispatch(handleUrl(`https://tolvix.example${path}`));

const openMenu = () => renderHook(() => useMenu(true, () => {}));

beforeEach(() => {
  jest.clearAllMocks();
  place.mockReturnValue(undefined);
  service.answers = { [summary]: { changeRequestCount: 2 } };
  store = signedInStore();
});

test.each([
  ['/calendars/all', ['personalCalendar']],
  ['/calendars/all/?meetingId=45', ['meeting', { eventId: 45 }, { keepFirst: true }]],
  ['/?notifications=1', ['notifications', { openedAt: expect.any(Number) }]],
])('%s opens %j', async (path, opened) => {
  await follow(path);
  expect(openRoute.mock.calls).toEqual([opened]);
});

test.each(['/', '/?notifications=', '/calendars', '/profile?notifications=1'])('%s opens nothing', async (path) => {
  await follow(path);
  expect(openRoute).not.toHaveBeenCalled();
});

test.each([
  ['/calendars/my-requests/marketplace', 1],
  ['/calendars/my-requests/pending', 0],
])('%s opens the trades on their tab %i', async (path, tab) => {
  await follow(path);
  expect(openRoute).toHaveBeenCalledWith('shiftTrades');
  expect(store.getState().calendarMenu).toMatchObject({ selected: 'ShiftTradesNavigator', initialTabIndex: tab });
});

test('a shift opens with what is known of its requests, before a meeting of the same link', async () => {
  await follow('/calendars/all?scheduleEventId=501&meetingId=45');
  expect(service.lines()).toEqual([summary]);
  expect(openRoute.mock.calls).toEqual([
    [
      'shift',
      {
        shift: expect.objectContaining({
          id: 501,
          account: ana,
          changeRequestSummary: expect.objectContaining({ changeRequestCount: 2 }),
        }),
      },
      { keepFirst: true },
    ],
  ]);
});

test('only a number is a shift: nothing else reaches the address of a request', async () => {
  await follow(`/calendars/all?scheduleEventId=${encodeURIComponent('../accounts/101?')}`);
  expect(service.asked).toEqual([]);
  expect(openRoute).not.toHaveBeenCalled();
});

test('a shift that the service refuses stays closed, and its user is told, also above a menu', async () => {
  service.answers = { [summary]: 403 };
  const refused = follow('/calendars/all?scheduleEventId=501');
  openMenu();
  await refused;
  expect(openRoute).not.toHaveBeenCalled();
  expect(ToastMessage).toHaveBeenCalledTimes(1);
});

test.each([
  ['has signed out', () => store.dispatch(validSession(''))],
  ['has opened something else', () => place.mockReturnValue({ key: 'contacts' } as never)],
  ['has opened a menu', openMenu],
  ['has followed another link', () => follow('/calendars/all?meetingId=45')],
])('a shift that comes when its user %s opens no more', async (_, act) => {
  const late = follow('/calendars/all?scheduleEventId=501');
  act();
  await late;
  expect(openRoute).not.toHaveBeenCalledWith('shift', expect.anything(), expect.anything());
  expect(ToastMessage).not.toHaveBeenCalled();
});

test.each([
  ['conversation', { isChatNotification: true, isComNotification: false }],
  ['message', { isChatNotification: false, isComNotification: true }],
] as const)('a tapped notification about a %s leads to it through the messaging screen', (notificationType, kind) => {
  store.dispatch(openNotification({ id: '1', title: 'Ann Lee', body: 'Hi', notificationType, targetId: '42' }));
  expect(openRoute.mock.calls).toEqual([['messaging']]);
  expect(getMessagingPushNotification(store.getState())).toMatchObject({ targetId: 42, body: 'Hi', ...kind });
});

test('one about the handing over of a meeting opens it', () => {
  store.dispatch(openNotification({ id: '1', title: '', body: '', notificationType: 'meeting', targetId: '411' }));
  expect(openRoute.mock.calls).toEqual([['meeting', { eventId: 411 }, { keepFirst: true }]]);
});

test('any other tapped notification opens the notification centre', () => {
  store.dispatch(openNotification({ id: '1', title: '', body: '', notificationType: 'other', targetId: '' }));
  expect(openRoute.mock.calls).toEqual([['notifications', { openedAt: expect.any(Number) }]]);
  expect(getMessagingPushNotification(store.getState())).toBeUndefined();
});
