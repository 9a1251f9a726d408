import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type Colleague, startTestService, type TestService } from '../../service/testing/client';
import { bySystem } from '../main/platform/system';
import { signals } from '../main/rest/events';

jest.unmock('expo-modules-core').unmock('expo-notifications').unmock('expo-intent-launcher').unmock('expo-audio');
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const room = () => ({ x: 0, y: 0, width: 390, height: 844 });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: room,
    measureFirstChildLayout: room,
    measureItemLayout: () => ({ ...room(), height: 80 }),
  };
});
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('react-native/Libraries/TurboModule/TurboModuleRegistry', () => {
  const registry = jest.requireActual('react-native/Libraries/TurboModule/TurboModuleRegistry');
  return { ...registry, getEnforcing: (name: string) => registry.get(name) ?? globalThis.expo.modules[name] };
});

/** The phone's own side of a library: it answers nothing but what the test puts into it. */
const nativeModule = () =>
  new Proxy<Record<string, unknown>>(new globalThis.expo.NativeModule() as never, {
    get(module, key: string) {
      if (key in module || ['then', 'toJSON', 'listeners'].includes(key)) return module[key];
      module[key] = /^[A-Z]/.test(key) ? class extends globalThis.expo.SharedObject {} : async () => {};
      return module[key];
    },
  });
// biome-ignore lint/suspicious/noExplicitAny: each library has its own
const phone = new Proxy({} as any, {
  get(modules, name: string) {
    // This is a build of its own.
    if (name === 'ExpoGo') return;
    modules[name] ??= nativeModule();
    return modules[name];
  },
});
process.env.EXPO_PUBLIC_ENVIRONMENT = 'production';
Object.assign(globalThis.expo, {
  modules: phone,
  getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
});
const answer = (library: string, answers: object) => Object.assign(phone[library], answers);

let service: TestService;
let ada: Colleague;
beforeAll(async () => {
  for (const level of ['debug', 'log', 'warn'] as const) jest.spyOn(console, level).mockImplementation();
  // What the application would do later ends with the test, also what it only then puts off: this is there when the
  // faked timers go.
  Object.assign(globalThis, { setTimeout() {} });
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  service = await startTestService();
  ada = await service.as('ada.moreau');
  await AsyncStorage.multiSet([
    ['installed', 'true'],
    ['stg', 'localhost'],
  ]);
  answer('ExpoSecureStore', { getValueWithKeyAsync: async () => ada.token });
  answer('ExpoNotificationsEmitter', { getLastNotificationResponse: () => null });
  answer('ExpoLocalization', { getLocales: () => [{ languageCode: 'en' }], getCalendars: () => [] });
  answer('ExpoDevice', { osVersion: '16', modelName: 'Phone' });
  const givePushAddress = async () => phone.ExpoPushTokenManager.emit('onDevicePushToken', { devicePushToken: 'here' });
  answer('ExpoPushTokenManager', {
    getDevicePushTokenAsync: jest.fn(givePushAddress).mockRejectedValueOnce(new Error('No network')),
  });
});
afterAll(() => service.close());

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** Phones refuse text outside a text element, the preview shows it. */
function looseTexts(drawn: Drawn | Drawn[], parent = ''): string[] {
  if (typeof drawn === 'string') return /Text|RNSVG/.test(parent) ? [] : [`"${drawn}" in ${parent}`];
  if (Array.isArray(drawn)) return drawn.flatMap((child) => looseTexts(child, parent));
  return looseTexts(drawn?.children ?? [], drawn?.type);
}

/** Waits until a text stands there, and looks at all that stands around it. */
async function see(text: string | RegExp) {
  const isThere = () => screen.queryAllByText(text).length > 0;
  for (let tries = 0; tries < 200 && !isThere(); tries++)
    await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  if (!isThere()) throw new Error(`${text} doesn’t appear`);
  expect(looseTexts(screen.toJSON())).toEqual([]);
  expect(screen.queryByText('It is not possible to display the information')).toBeNull();
}

/** Taps a notification of the phone. */
const tap = (request: object) =>
  act(async () => {
    phone.ExpoNotificationsEmitter.emit('onDidReceiveNotificationResponse', { notification: { request } });
  });

test('the application starts as on a phone, and opens its tabs and what notifications are about', async () => {
  const failures = jest.spyOn(console, 'error').mockImplementation();
  const [conversation] = (await ada.ask('GET api/v2/conversations')).body;
  const App = require('./native').native();
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, { method = 'GET', headers, body } = {}) => {
    const { pathname, search } = new URL(`${address}`);
    const content = Buffer.from((body as string) ?? '');
    const { status, body: json } = await service.ask(
      `${method} ${pathname.slice(1)}${search}`,
      content,
      headers as never,
    );
    return Response.json(json, { status: status === 204 ? 200 : status });
  });
  render(<App />);
  await see('My calendar');
  // The first address for push messages was refused.
  await act(async () => signals.emit('outdated'));

  for (const [tab, text] of [
    ['Message', new RegExp(conversation.text)],
    ['Hospital', 'Departments'],
    ['Contacts', 'Dr Clara Ahmed'],
    ['Agenda', 'My calendar'],
  ] as const) {
    fireEvent.press(screen.getByRole('tab', { name: tab }));
    await see(text);
  }
  fireEvent.press(screen.getByRole('button', { name: 'More' }));
  await see('Documents');

  await tap({ identifier: '1', content: { data: { notificationType: 'meeting', targetId: '401' } } });
  await see('Figures of the last quarter, the new on-call pattern, and your questions.');
  const payload = { custom_notification: `{"is_chat_notification":true,"target_id":${conversation.conversationId}}` };
  await tap({ identifier: '2', content: { title: 'Ann Lee' }, trigger: { type: 'push', payload } });
  await see('Beginning of your group conversation');
  await tap({ identifier: '3', content: {} });
  await see('Action required');

  expect(failures.mock.calls).toEqual([]);
  const { body: requests } = await service.ask('GET test/requests');
  expect(requests).toContainEqual(expect.objectContaining({ path: 'api/v2/devices', body: { token: 'here' } }));
}, 240_000);

test('a push message rings with a sound that the phone plays, on a channel that its user can read', async () => {
  const [schedule, makeChannel] = [jest.fn(), jest.fn()];
  answer('ExpoNotificationScheduler', { scheduleNotificationAsync: schedule });
  answer('ExpoNotificationChannelManager', { setNotificationChannelAsync: makeChannel });
  const message = { title: 'Ann Lee', channel: 'emergency_siren', sound: 'emergency_siren.mp3' };
  await require('../main/push/pushMessages').onMessageReceived({ custom_notification: JSON.stringify(message) });

  const sound = bySystem({ android: 'emergency_siren.mp3', ios: 'emergency_siren.wav' });
  expect(schedule.mock.calls[0]).toContainEqual(expect.objectContaining({ title: 'Ann Lee', sound }));
  const channel = ['emergency_siren', expect.objectContaining({ name: 'Emergency siren' })];
  expect(makeChannel.mock.calls).toEqual(bySystem({ android: [channel], ios: [] }));
});

test.each([
  ['an alert', { title: 'Ann Lee', body: 'Hi' }, true],
  ['data only', { title: null, body: null }, false],
])('in the open application a push message that is %s shows by itself: %s', async (_kind, content, shown) => {
  const behave = jest.fn();
  answer('ExpoNotificationsHandlerModule', { handleNotificationAsync: behave });
  phone.ExpoNotificationsHandlerModule.emit('onHandleNotification', {
    id: '1',
    notification: { request: { content } },
  });
  await Promise.resolve();
  expect(behave).toHaveBeenCalledWith('1', expect.objectContaining({ shouldShowBanner: shown }));
});
