import { io } from 'socket.io-client';
import { setupApiAndWebSocketUrl } from '../rest/environment';
import { SocketService } from './SocketService';

type Listener = (...args: never[]) => void;

/** The service's side of one connection, which lets everybody into every channel but the forbidden one. */
class Connection {
  connected = false;
  /** Whether Socket.IO goes on trying. */
  active = true;
  sent: unknown[][] = [];
  listeners: Record<string, Listener> = {};
  hear: Listener = () => {};
  /** The service's answers to joins, which a test may hold back. */
  answers?: (() => void)[];

  on(event: string, listener: Listener) {
    this.listeners[event] = listener;
  }
  onAny(listener: Listener) {
    this.hear = listener;
  }
  connect() {
    if (this.connected) return;
    this.connected = true;
    this.listeners.connect?.();
  }
  disconnect(reason = 'io client disconnect') {
    this.connected = false;
    this.listeners.disconnect?.(reason as never);
  }
  emit(event: string, content: unknown, answer?: (answer: object) => void) {
    this.sent.push([event, content]);
    const give = () => answer?.(content === 'forbidden' ? { error: 'forbidden' } : { ok: true });
    if (this.answers) this.answers.push(give);
    else give();
  }
  bring(event: string, payload: unknown, channel?: string) {
    this.hear(event as never, payload as never, channel as never);
  }
}

jest.mock('socket.io-client', () => ({ io: jest.fn() }));

const latest = () => jest.mocked(io).mock.results.at(-1)?.value as Connection;
const joins = () => latest().sent.flatMap(([event, name]) => (event === 'join' ? [name] : []));

function connect() {
  SocketService.initialise('token', 101);
  latest().connect();
}

beforeEach(() => {
  jest.mocked(io).mockImplementation(() => new Connection() as never);
  setupApiAndWebSocketUrl('localhost');
  jest.spyOn(console, 'warn').mockImplementation();
});
afterEach(() => {
  SocketService.disconnectSocketFromNamespace();
  jest.restoreAllMocks();
});

test('an event reaches all its handlers, those included that came before the connection', () => {
  const [early, late] = [jest.fn(), jest.fn()];
  const failing = () => {
    throw new Error('unreadable');
  };
  SocketService.onEvent('badges', early, 'A');
  connect();
  SocketService.onEvent('badges', failing, 'A');
  const end = SocketService.onEvent('badges', late, 'B');

  latest().bring('badges', 1, 'presence-badges-101');
  end();
  SocketService.offEventsOfContext('C');
  latest().bring('badges', 2);
  SocketService.offEvent('badges');
  latest().bring('badges', 3);

  expect(early.mock.calls).toEqual([
    [1, 'presence-badges-101'],
    [2, undefined],
  ]);
  expect(late).toHaveBeenCalledTimes(1);
});

test('after a pause the channels that are still needed are joined again', async () => {
  const early = SocketService.joinChannel('early', 'A');
  connect();
  expect(await early).toBe(true);
  await SocketService.joinChannel('moved', 'A');
  await SocketService.joinChannel('left', 'A');
  await SocketService.joinChannel('other', 'B');
  const moved = SocketService.channels.get('moved');
  if (moved) SocketService.channels.set('moved', moved.setContext('B'));

  SocketService.pause();
  SocketService.leaveAllChannelsOfContext('A');
  latest().sent = [];
  SocketService.resume();

  expect(joins()).toEqual(['moved', 'other']);
});

test('a channel that is refused, or waits when the connection ends, was not joined', async () => {
  const waiting = SocketService.joinChannel('any', 'A');
  SocketService.disconnectSocketFromNamespace();
  expect(await waiting).toBe(false);

  connect();
  expect(await SocketService.joinChannel('forbidden', 'A')).toBe(false);
  expect(SocketService.channels.size).toBe(0);
});

test('one account has one connection, the next account a new one without the channels and handlers of the first', () => {
  connect();
  const [first, handler] = [latest(), jest.fn()];
  SocketService.joinChannel('badges', 'A');
  SocketService.onEvent('badges', handler, 'A');

  expect(SocketService.initialise('renewed', 101)).toBe(false);
  expect(latest()).toBe(first);
  expect(first.sent).toContainEqual(['authenticate', { token: 'renewed' }]);

  expect(SocketService.initialise('token', 102)).toBe(true);
  latest().connect();
  latest().bring('badges', 1);
  expect(first.connected).toBe(false);
  expect(joins()).toEqual([]);
  expect(handler).not.toHaveBeenCalled();
});

test('comes back when the service has closed the connection', () => {
  connect();
  latest().disconnect('io server disconnect');
  expect(latest().connected).toBe(true);
});

test('what was missed is loaded once a connection stands again and its channels are joined', async () => {
  const [reload, removed] = [jest.fn(), jest.fn()];
  SocketService.joinChannel('badges', 'A');
  connect();
  SocketService.onReturn(reload, 'A');
  SocketService.onReturn(removed, 'A')();
  const settled = () => new Promise(setImmediate);
  await settled();
  expect(reload).not.toHaveBeenCalled();

  latest().answers = [];
  SocketService.pause();
  SocketService.resume();
  await settled();
  expect(reload).not.toHaveBeenCalled();
  for (const answer of latest().answers ?? []) answer();
  await settled();
  expect(reload).toHaveBeenCalledTimes(1);
  expect(removed).not.toHaveBeenCalled();
});

test('who waits for a channel learns that the service refuses the connection, not that it is lost', async () => {
  SocketService.initialise('ended', 101);
  const answered = jest.fn();
  SocketService.joinChannel('any', 'A').then(answered);
  const fail = async (message: string) => latest().listeners.connect_error?.({ message } as never);

  await fail('xhr poll error');
  expect(answered).not.toHaveBeenCalled();
  latest().active = false;
  await fail('unauthorized');
  expect(answered).toHaveBeenCalledWith(false);
});

test('connects to nothing when the deployment is unknown', () => {
  setupApiAndWebSocketUrl('evil.example/stg');
  expect(() => SocketService.initialise('token', 101)).toThrow();
});
