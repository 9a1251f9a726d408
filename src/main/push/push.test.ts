import AsyncStorage from '@react-native-async-storage/async-storage';
import { configureStore } from '../../app/store';
import { type NewNotification, notifications } from '../platform/notifications';
import { loadPushNotificationToken, storeToken } from '../storage/authStorage';
import { playService, signedInStore } from '../testing/service';
import { formatNotificationData } from './customNotification';
import { onMessageReceived, removeNotificationsByTargetId } from './pushMessages';
import { postPushNotificationToken } from './registration';

jest.mock('../storage/secrets', () => jest.requireActual('../storage/secrets.web'));

const service = playService();
/** What the phone shows. */
let tray: NewNotification[];

const push = (message: object) => onMessageReceived({ custom_notification: JSON.stringify(message) });

beforeEach(async () => {
  tray = [];
  jest.spyOn(notifications, 'show').mockImplementation(async (notification) => {
    tray = [...tray.filter(({ id }) => id !== notification.id), notification];
  });
  jest.spyOn(notifications, 'getShown').mockImplementation(async () => tray);
  jest.spyOn(notifications, 'withdraw').mockImplementation(async (id) => {
    tray = tray.filter((shown) => shown.id !== id);
  });
  await AsyncStorage.clear();
  await storeToken('token');
});

test.each([
  [{ is_chat_notification: true, is_com_notification: true, target_id: 42 }, 'conversation', '42'],
  [{ is_com_notification: true, target_id: '42' }, 'message', '42'],
  [{ is_ot_notification: true, target_id: 42 }, 'meeting', '42'],
  [{}, 'other', ''],
])('%j is about a %s', (message, notificationType, targetId) => {
  expect(formatNotificationData(JSON.stringify(message))).toMatchObject({ notificationType, targetId });
});

test('a push message is shown on its channel, a later one of the same id in its place', async () => {
  await push({ notification_id: 7, title: 'Ann Lee', body: 'Hi', channel: 'ding', sound: 'ding', priority: 'high' });
  await push({ notification_id: '7', title: 'Ann Lee', body: 'Can you call?', priority: 'loud' });

  expect(notifications.show).toHaveBeenCalledWith(
    expect.objectContaining({ body: 'Hi', channelId: 'ding', sound: 'ding', priority: 'high' }),
  );
  expect(tray).toEqual([
    expect.objectContaining({ id: '7', body: 'Can you call?', channelId: 'default', priority: undefined }),
  ]);
});

test('messages without an id stand beside each other', async () => {
  for (const title of ['Ann Lee', 'Luc Gagnon']) await push({ title });
  expect(tray.map(({ title }) => title)).toEqual(['Ann Lee', 'Luc Gagnon']);
});

test.each([undefined, {}, { custom_notification: '{' }, { custom_notification: 'null' }])(
  'an unreadable message (%j) shows nothing',
  async (data) => {
    await onMessageReceived(data);
    expect(tray).toEqual([]);
  },
);

test('nothing is shown between a logout and the next login', async () => {
  await AsyncStorage.clear();
  await push({ notification_id: 7 });
  expect(tray).toEqual([]);
});

test('opening a conversation withdraws its notifications only', async () => {
  await push({ notification_id: 1, is_chat_notification: true, target_id: 42 });
  await push({ notification_id: 2, is_com_notification: true, target_id: 42 });
  await push({ notification_id: 3, is_chat_notification: true, target_id: 43 });

  await removeNotificationsByTargetId('conversation', 42);

  expect(tray.map(({ id }) => id)).toEqual(['2', '3']);
});

test('the phone counts as registered once the service has taken its token', async () => {
  const register = 'POST api/v2/devices';
  await configureStore().dispatch(postPushNotificationToken('phone'));
  expect(service.asked).toEqual([]);

  const store = signedInStore();
  service.answers = { [register]: 500 };
  await store.dispatch(postPushNotificationToken('phone'));
  expect(await loadPushNotificationToken()).toBeUndefined();

  service.answers = { [register]: {} };
  await store.dispatch(postPushNotificationToken('phone'));
  expect(await loadPushNotificationToken()).toBe('phone');
  expect(service.asked.at(-1)).toMatchObject({ line: register, body: { token: 'phone' } });
});
