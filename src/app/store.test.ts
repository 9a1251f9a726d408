import moment from 'moment-timezone';
import { menuFetched, setSelectedMenu, setTradesInitialTab } from '../calendar/personal/calendarMenuState';
import { initializeSettings } from '../calendar/personal/calendarSettingsState';
import { MessagingPushNotification, setPushNotification } from '../main/push/messagingPushNotification';
import { dateTimezoneChanged, storeCleared, validSession } from '../main/session/authenticationState';
import type { AsyncAction } from '../main/store/action';
import { updateBadges } from '../notifications/badgesState';
import { configureStore } from './store';

const now = new Date('2027-06-15T02:30:00Z');

beforeEach(() => {
  jest.useFakeTimers({ now });
  moment.tz.setDefault('UTC');
});

afterEach(() => {
  jest.useRealTimers();
  moment.tz.setDefault();
});

test('the store holds the slices of all features', () => {
  expect(Object.keys(configureStore().getState())).toHaveLength(29);
});

test('clearing the store brings every slice back to its default', () => {
  const store = configureStore();
  const initial = store.getState();
  for (const action of [
    validSession('token'),
    menuFetched(),
    setSelectedMenu('ShiftTradesNavigator'),
    setTradesInitialTab(1),
    initializeSettings(['meeting_event']),
    updateBadges({ messaging: { chat: { total: 3 } } }),
    setPushNotification(new MessagingPushNotification({ targetId: 5 })),
  ])
    store.dispatch(action);
  expect(store.getState()).not.toEqual(initial);

  store.dispatch(storeCleared());

  expect(store.getState()).toEqual(initial);
});

test('what is still under way does not go on in the name of the next user', async () => {
  const store = configureStore();
  store.dispatch(validSession('of the user before'));
  store.dispatch(setTradesInitialTab(1));
  let goOn = () => {};
  const early = store.dispatch(async (_dispatch, getState) => {
    await new Promise<void>((resolve) => {
      goOn = resolve;
    });
    return getState();
  });

  store.dispatch(storeCleared());
  store.dispatch(validSession('of the next user'));
  goOn();

  expect(await early).toMatchObject({ authentication: { token: '' }, calendarMenu: { initialTabIndex: 1 } });
});

test('what was started before the store was cleared changes nothing after it', async () => {
  const store = configureStore();
  const load = (answer: Promise<string>): AsyncAction<Promise<void>> => {
    return async (dispatch) => {
      const token = await answer;
      dispatch(validSession(token));
      dispatch((inner) => inner(setTradesInitialTab(1)));
    };
  };
  const early = store.dispatch(load(Promise.resolve('of the user before')));

  store.dispatch(storeCleared());
  const cleared = store.getState();
  await early;

  expect(store.getState()).toBe(cleared);
  await store.dispatch(load(Promise.resolve('of the next user')));
  expect(store.getState().authentication.token).toBe('of the next user');
  expect(store.getState().calendarMenu.initialTabIndex).toBe(1);
});

test('once the zone of the account is known, the days shown are those of that zone', () => {
  const store = configureStore();
  moment.tz.setDefault('America/Toronto');

  store.dispatch(dateTimezoneChanged());

  const { personalCalendar, group, meeting } = store.getState();
  expect(personalCalendar.selectedDate.format()).toBe('2027-06-14T00:00:00-04:00');
  for (const time of [group.selectedDate, meeting.start, meeting.end])
    expect(time.format()).toBe('2027-06-14T22:30:00-04:00');
});

test('counts that arrive replace those of the same name, and the total follows', () => {
  const store = configureStore();
  store.dispatch(updateBadges({ messaging: { chat: { total: 3 }, communication: { total: 2 } } }));

  store.dispatch(updateBadges({ messaging: { total: 90, chat: { total: 1 }, pager: { total: 4 }, fax: null } }));
  store.dispatch(updateBadges({}));

  expect(store.getState().badges.messaging).toEqual({
    total: 7,
    chat: { total: 1 },
    communication: { total: 2 },
    pager: { total: 4 },
  });
});
