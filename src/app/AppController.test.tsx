import { act, render, waitFor } from '@testing-library/react-native';
import { AppState as PhoneAppState } from 'react-native';
import { Provider } from 'react-redux';
import { notifications } from '../main/platform/notifications';
import { signals } from '../main/rest/events';
import { loggedOut, validSession } from '../main/session/authenticationState';
import { setAccount, setAccountProducts } from '../main/session/sessionState';
import { type Asked, playService } from '../main/testing/service';
import { getUnsentMessages } from '../messaging/thread/conversationThreadState';
import { sendMessage } from '../messaging/thread/sendingMessages';
import { ana } from '../models/examples';
import { AppController } from './AppController';
import { configureStore } from './store';

const service = playService();
let store: ReturnType<typeof configureStore>;
/** Requests to the service, and what the phone was asked for. */
let events: string[];
let renewToken: (token: string) => void;
let change: (state: string) => void;

const moveTo = (state: string) => act(async () => change(state));

beforeEach(() => {
  events = [];
  jest.spyOn(PhoneAppState, 'addEventListener').mockImplementation((_event, listener) => {
    change = listener as never;
    return { remove() {} };
  });
  const products = { accountProducts: [], commonProducts: [], groupProducts: {} };
  service.answers = {
    '*': ({ line, body }: Asked) => {
      const path = line.replace(/^.*\//, '');
      events.push(body ? `${path} ${JSON.stringify(body)}` : path);
      return path === 'badges' ? { messaging: { chat: { total: 3 } } } : products;
    },
  };
  jest.spyOn(notifications, 'register').mockImplementation(async () => renewToken('phone'));
  jest.spyOn(notifications, 'onPushToken').mockImplementation((listener) => {
    renewToken = listener;
    return () => {};
  });
  jest.spyOn(notifications, 'setBadgeCount').mockImplementation(async (count) => {
    events.push(`icon ${count}`);
  });
  store = configureStore();
  render(
    <Provider store={store}>
      <AppController />
    </Provider>,
  );
});
const signIn = () =>
  act(async () => {
    store.dispatch(setAccount(ana));
    store.dispatch(validSession('token'));
  });

test('the phone is registered once somebody has signed in, and again under each new address', async () => {
  expect(events).toEqual([]);
  await signIn();
  await act(async () => store.dispatch(setAccount(ana.set('firstName', 'Anna'))));
  expect(events).toEqual(['devices {"token":"phone"}']);

  await act(async () => renewToken('renewed'));
  expect(events.at(-1)).toBe('devices {"token":"renewed"}');
});

test('a phone that couldn’t be registered is registered when there may be a better line, and then no more', async () => {
  const outdated = () => act(async () => signals.emit('outdated'));
  const devices = () => service.lines().filter((line) => line.endsWith('devices')).length;
  jest.mocked(notifications.register).mockRejectedValueOnce(new Error('No network'));
  await signIn();
  expect(devices()).toBe(0);

  service.answers['POST api/v2/devices'] = 'lost';
  await outdated();
  service.answers['POST api/v2/devices'] = {};
  await outdated();
  await outdated();
  expect(devices()).toBe(2);

  await act(async () => store.dispatch(loggedOut()));
  jest.mocked(notifications.register).mockClear();
  await outdated();
  expect(notifications.register).not.toHaveBeenCalled();
});

test('a text that came while the session was being renewed goes out by the new token', async () => {
  await signIn();
  service.answers['POST api/v2/conversations/7'] = ({ token }: Asked) => (token === 'renewed' ? {} : 401);
  await act(async () => void (await store.dispatch(sendMessage(7, 'Hello'))));
  expect(getUnsentMessages(store.getState())).toHaveLength(1);
  await act(async () => store.dispatch(validSession('renewed')));
  await waitFor(() => expect(getUnsentMessages(store.getState())).toEqual([]));
});

test('the icon counts afresh when the application is left and opened again', async () => {
  await signIn();
  events = [];
  await moveTo('background');
  expect(events).toEqual(['badges', 'icon 3']);

  events = [];
  await moveTo('active');
  expect(events.sort()).toEqual(['badges', 'icon 3', 'products']);
});

test.each([
  ['after a logout', () => loggedOut(), []],
  ['when the messages have moved to another application', () => setAccountProducts(['MESSAGING_CHAT_V2']), ['badges']],
])('the icon counts nothing %s', async (_case, action, asked) => {
  await signIn();
  await act(async () => store.dispatch(action()));
  events = [];
  await moveTo('background');
  expect(events).toEqual(asked);
});
