import AsyncStorage from '@react-native-async-storage/async-storage';
import moment from 'moment-timezone';
import type { SessionAnswer } from '../../../service/entities/session';
import { locale, startBySunday, t, tCode } from '../../i18n';
import { closeOverlays } from '../../main/components/overlays/OverlayHost';
import { openRoute } from '../../main/navigation/NavigationService';
import { notifications } from '../../main/platform/notifications';
import { signals } from '../../main/rest/events';
import { TIME_LIMIT } from '../../main/rest/send';
import { getAccountStatusById } from '../../main/session/accountsStatus';
import { logout } from '../../main/session/authenticationActions';
import { storeCleared } from '../../main/session/authenticationState';
import { getMessagingAvailable } from '../../main/session/products';
import { fetchProducts } from '../../main/session/sessionActions';
import { UserAPI } from '../../main/session/UserAPI';
import { SocketService } from '../../main/sockets/SocketService';
import { loadToken, storeToken } from '../../main/storage/authStorage';
import { FAILED_MESSAGES_KEY } from '../../main/storage/failedMessages';
import { playService } from '../../main/testing/service';
import { getUnsentMessages } from '../../messaging/thread/conversationThreadState';
import { anaJson, cardiology, emergencyJson } from '../../models/examples';
import { configureStore } from '../store';
import { authenticate } from './authenticate';
import { refreshToken } from './refreshToken';

jest.mock('../../main/navigation/NavigationService', () => ({ openRoute: jest.fn() }));
jest.mock('../../main/components/overlays/OverlayHost', () => ({ closeOverlays: jest.fn() }));
const mockTold: string[] = [];
jest.mock('../../main/components/overlays/ToastMessage', () => ({
  ToastMessage: ({ text }: { text: string }) => mockTold.push(text),
}));
const mockKeyStore = new Map<string, string>();
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockKeyStore.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => mockKeyStore.set(key, value),
  deleteItemAsync: async (key: string) => mockKeyStore.delete(key),
}));

const session: SessionAnswer = {
  account: { ...anaJson, language: 'fr_CA', timezone: 'America/Vancouver', startDaySunday: false, status: undefined },
  profilePreferences: [{ key: 'mobileLandingPage', value: { payload: ['hospital'] } }],
  groups: [{ ...emergencyJson, products: ['MESSAGING'], unpaid: true }],
  consoleGroups: [],
  commonProducts: [],
  accountProducts: ['SYNC_EXTERNAL_CALENDAR'],
  specialties: [{ code: 'nameless' }, { code: ' New_Art ', descriptions: { en: 'New art', fr: 'Art nouveau' } }],
  remoteToken: 'remote',
} as never;

const SESSION = 'GET api/v2.1/session';
const PING = 'GET api/v2/ping';
const LEAVE = ['DELETE api/v1/session', 'POST api/v2/account/logout'] as const;

const service = playService();
let store: ReturnType<typeof configureStore>;
const signIn = (token = 'token') => store.dispatch(authenticate(token, 'localhost'));
const settled = () => new Promise((resolve) => setTimeout(resolve, 20));

beforeEach(async () => {
  jest.clearAllMocks();
  mockKeyStore.clear();
  await AsyncStorage.clear();
  service.answers = { [SESSION]: session, '*': {} };
  store = configureStore();
});
afterEach(() => moment.tz.setDefault());

test('the whole application takes over what the session says, in one go', async () => {
  const seen = new Set<string>();
  store.subscribe(() => {
    if (store.getState().authentication.authenticated) {
      // Screens are drawn after the current work: that is when everything must be in place.
      queueMicrotask(() =>
        seen.add([locale, moment().tz(), startBySunday, store.getState().session.landingPage].join()),
      );
    }
  });
  await signIn();

  expect([...seen]).toEqual(['fr,America/Vancouver,false,hospital']);
  expect(t('ok') && tCode('specialties', 'new_art')).toBe('Art nouveau');
  const state = store.getState();
  expect(state.session.account).toMatchObject({ hasMessaging: true, landingPage: 'hospital', status: undefined });
  expect(getAccountStatusById(state, anaJson.id)).toMatchObject({ type: 'online', custom: undefined });
  expect([getMessagingAvailable(state), getMessagingAvailable(state, cardiology)]).toEqual([true, false]);
  expect(state.session.unpaidGroups).toHaveLength(1);
  expect(await loadToken()).toBe('token');
});

test('what an earlier visit couldn’t send is there with the session', async () => {
  await AsyncStorage.multiSet([
    ['account', `${anaJson.id}`],
    [
      FAILED_MESSAGES_KEY,
      JSON.stringify([
        { handshake: 'h-1', conversationId: 7, messageText: 'Hello', accountId: anaJson.id },
        { handshake: 'h-2', conversationId: 7, messageText: 'Somebody else’s', accountId: 999 },
      ]),
    ],
  ]);
  await signIn();
  expect(getUnsentMessages(store.getState())).toMatchObject([{ entity: { text: 'Hello', accountId: anaJson.id } }]);
});

test('somebody without preferences gets in', async () => {
  service.answers[SESSION] = { ...session, profilePreferences: null };
  await signIn();
  expect(store.getState().authentication.authenticated).toBe(true);
});

test('an account without a zone lives in that of the phone', async () => {
  const { timezone, timezoneMnemonic, ...account } = session.account;
  service.answers[SESSION] = { ...session, account };
  moment.tz.setDefault('Asia/Tokyo');
  await signIn();
  expect(store.getState().authentication.authenticated).toBe(true);
  expect(moment().tz()).toBeUndefined();
});

test.each([
  ['is taken as it came', Promise.resolve(session), 0, true],
  ['is asked for again when its connection was lost', Promise.reject(new Error('Network request failed')), 1, true],
  ['is asked for again after a passing break', Promise.reject({ status: 503 }), 1, true],
  ['is not when it was refused', Promise.reject({ status: 401 }), 0, false],
])('a session that was asked for before the network was certain %s', async (_, early, requests, authenticated) => {
  await store.dispatch(authenticate('token', 'localhost', early));
  expect(store.getState().authentication.authenticated).toBe(authenticated);
  expect(service.lines().filter((line) => line === SESSION)).toHaveLength(requests);
});

test('nor is one whose time has run out', async () => {
  jest.useFakeTimers();
  jest.mocked(fetch).mockReturnValue(new Promise(() => {}));
  const start = store.dispatch(authenticate('token', 'localhost', UserAPI.authenticate('token')));
  await jest.advanceTimersByTimeAsync(TIME_LIMIT);
  await start;
  jest.useRealTimers();
  expect(openRoute).toHaveBeenCalledWith('Authentication');
  expect(fetch).toHaveBeenCalledTimes(1);
});

const unknownError = 'The application has encountered an unknown error.';

test.each([
  ['an ended login is forgotten', 401, undefined, undefined],
  [
    'so is one whose terms were refused',
    () => Response.json({ error: 'api.errors.has_not_agreed' }, { status: 403 }),
    undefined,
    'Our Terms of use have been updated. Please reconnect.',
  ],
  ['a lost connection leaves it for the next start', 'lost' as const, 'token', unknownError],
  ['so does a service that fails', 500, 'token', unknownError],
  ['and an answer that nobody can read', {}, 'token', unknownError],
])('%s', async (_, answer, kept, told) => {
  mockTold.length = 0;
  mockKeyStore.set('token', 'token');
  await AsyncStorage.multiSet([
    ['installed', 'true'],
    ['account', `${anaJson.id}`],
    [FAILED_MESSAGES_KEY, '["unsent"]'],
  ]);
  service.answers[SESSION] = answer;
  const withdrawNotifications = jest.spyOn(notifications, 'unregister').mockResolvedValue();
  await signIn();
  await settled();

  expect(openRoute).toHaveBeenCalledWith('Authentication');
  expect(mockTold).toEqual(told ? [told] : []);
  expect(store.getState().authentication).toMatchObject({ authenticated: false, authenticating: false });
  expect(await loadToken()).toBe(kept);
  expect(withdrawNotifications).toHaveBeenCalledTimes(kept ? 0 : 1);
  expect(await AsyncStorage.getItem(FAILED_MESSAGES_KEY)).toBe('["unsent"]');
});

test('a session that answers late does not disturb the one that was asked for after it', async () => {
  const answer = service.hold(SESSION);
  const early = signIn('early');
  await signIn('later');
  answer('lost');
  await early;

  expect(store.getState().authentication).toMatchObject({ authenticated: true, token: 'later' });
  expect(openRoute).not.toHaveBeenCalled();
});

test.each([
  ['up', {}, LEAVE],
  ['down', 'lost', LEAVE],
  ['slow', () => new Promise(() => {}), [LEAVE[0]]],
])('after a logout the next start asks for a login: the service is %s', async (_, answer, lines) => {
  await AsyncStorage.setItem('pushNotificationToken', 'phone');
  await signIn();
  await settled();
  service.answers = { '*': answer };
  service.asked = [];
  store.dispatch(logout());
  await settled();

  expect(store.getState().authentication).toMatchObject({ authenticated: false, token: '' });
  expect(await loadToken()).toBeUndefined();
  expect(service.lines()).toEqual(lines);
  expect(service.asked[0]).toMatchObject({ token: 'token', body: { device_tokens: ['phone'] } });
});

test('nothing stays above the login page that only the session before could do', async () => {
  await signIn();
  await store.dispatch(logout());
  expect(closeOverlays).toHaveBeenCalledTimes(1);
});

test('a slow logout leaves the login that followed alone', async () => {
  await signIn();
  const answer = service.hold(LEAVE[0]);
  const leaving = store.dispatch(logout());
  await settled();
  store.dispatch(storeCleared());
  await signIn('next');
  answer({});
  await leaving;
  await settled();

  expect(store.getState().authentication.token).toBe('next');
  expect(await loadToken()).toBe('next');
});

test('a renewed token serves the next start, unless the session has ended meanwhile', async () => {
  await signIn();
  service.answers[PING] = { token: 'renewed' };
  await store.dispatch(refreshToken());
  expect([await loadToken(), store.getState().authentication.token]).toEqual(['renewed', 'token']);

  const renewal = store.dispatch(refreshToken());
  await Promise.all([store.dispatch(logout()), renewal]);
  expect(await loadToken()).toBeUndefined();
});

test.each([
  ['goes on with the renewed token', session, 'renewed', 'renewed', []],
  ['leads to the login page when that has ended too', 401, '', undefined, [['Authentication']]],
  ['stays as it is while the service fails', 500, 'token', 'renewed', []],
  ['stays as it is without a network', 'lost' as const, 'token', 'renewed', []],
])('a session that the service has ended %s', async (_, answer, token, stored, opened) => {
  const resume = jest.spyOn(SocketService, 'resume').mockImplementation();
  const reload = jest.fn();
  const stopListening = signals.on('outdated', reload);
  await signIn();
  await settled();
  await storeToken('renewed');
  const shown = store.getState().session.account;
  service.answers = { ...service.answers, [PING]: 401, [SESSION]: answer };
  await store.dispatch(refreshToken());
  await settled();

  const state = store.getState();
  expect(state.authentication).toMatchObject({ token, authenticated: !!token });
  expect(state.session.account).toBe(shown);
  expect(await loadToken()).toBe(stored);
  expect(jest.mocked(openRoute).mock.calls).toEqual(opened);
  stopListening();
  for (const call of [resume, reload]) expect(call).toHaveBeenCalledTimes(token === 'renewed' ? 1 : 0);
});

test.each([
  ['without any list leaves them', {}, true],
  [
    'whose lists are missing ends them',
    { accountProducts: null, commonProducts: null, groupProducts: { 11: null } },
    false,
  ],
])('an answer on the products %s', async (_, body, isAvailable) => {
  await signIn();
  expect(getMessagingAvailable(store.getState())).toBe(true);
  service.answers['GET api/v2/account/products'] = body;
  await store.dispatch(fetchProducts());
  expect(getMessagingAvailable(store.getState())).toBe(isAvailable);
});
