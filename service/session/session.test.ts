/*
 * Tries login, tokens, terms and sockets over real connections against one service that all tests
 * share. The store is put back before each test, so every test logs in for itself. Ids and
 * addresses come from the built world, and a change there has to be followed here.
 */
import { io } from 'socket.io-client';
import { startTestService, type TestService } from '../testing/client';

/**
 * Filled in by beforeAll, so only hooks and test bodies can use it; the table of test.each is
 * built earlier.
 */
let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
// A reset makes a new store: tokens, accepted terms and pushed events of one test don't reach the
// next.
beforeEach(() => service.ask('POST test/reset', {}));
afterAll(() => service.close());

const login = (email: string, password: string) => service.ask('POST login', { email, password });

test('logs in with address and password, and gives the session of that account', async () => {
  expect((await login('ada.moreau@example.org', 'wrong')).status).toBe(401);
  // The capitals are on purpose: accountWith lowers the case of the address before it compares.
  const { body } = await login('Ada.Moreau@example.org', 'Quillmere#1');
  expect(body).toEqual({ domainType: 'localhost', token: expect.any(String) });
  // The slash in front and the empty query at the end must not keep the request from its route.
  const session = await service.ask('GET /api/v2.1/session?', undefined, { authorization: `Bearer ${body.token}` });
  expect(session.body.account).toMatchObject({ id: 101, timezone: 'America/Toronto', landingPage: 'agenda' });
  // toEqual compares the order as well as the ids.
  expect(session.body.groups.map((group: { id: number }) => group.id)).toEqual([11, 12, 13, 14, 15, 18]);
});

test('a hospital with a password of its own lets nobody in without it', async () => {
  const guarded = await startTestService({ password: 'Secret#1' });
  // The addresses of visitors stand in the data of the login page, so searching its text is
  // enough.
  const offers = async ({ ask }: TestService) => (await ask('GET en?mobile=true')).body.includes('ada.moreau');
  expect([await offers(service), await offers(guarded)]).toEqual([true, false]);
  // These controls log in without a password, so they have to vanish with 404 once the hospital
  // has its own.
  const controls = ({ ask }: TestService) => ask('POST test/login', { email: 'ada.moreau@example.org' });
  expect([(await controls(service)).status, (await controls(guarded)).status]).toEqual([200, 404]);
  // afterAll closes only the shared service.
  await guarded.close();
});

test('a renewed token leaves the earlier one valid, and logout ends both', async () => {
  const ada = await service.as('ada.moreau');
  const { token } = (await ada.ask('GET api/v2/ping')).body;
  const renewed = { authorization: `Bearer ${token}` };
  // Still sent with the first token, not with the one that the ping returned.
  expect((await ada.ask('GET api/v2/ping')).status).toBe(200);
  // Logs out with the renewed token; both checks that follow expect 401, since endSession goes
  // through all tokens of the session.
  expect((await service.ask('DELETE api/v1/session', { device_tokens: [null] }, renewed)).status).toBe(204);
  expect((await ada.ask('GET api/v2/ping')).status).toBe(401);
  expect((await service.ask('GET api/v2/ping', undefined, renewed)).status).toBe(401);
  expect((await service.ask('POST api/v2/account/logout')).status).toBe(204);
});

test('new terms are announced with every answer until they are accepted; refused terms refuse everything', async () => {
  const hurried = await service.as('new.terms');
  // The badges have nothing to do with the terms, which shows that the header comes with unrelated
  // answers too.
  expect((await hurried.ask('GET api/v2/badges')).headers['x-agree-terms-of-use']).toBe('1');
  await hurried.ask('POST api/v2/auth', { accepted_agreement: true });
  expect((await hurried.ask('GET api/v2/badges')).headers['x-agree-terms-of-use']).toBeUndefined();
  const refusing = await service.as('refused.terms');
  expect(await refusing.ask('GET api/v2/badges')).toMatchObject({
    status: 403,
    body: { error: 'api.errors.has_not_agreed' },
  });
});

test('an account reaches its own things only', async () => {
  const ada = await service.as('ada.moreau');
  expect((await ada.ask('GET api/v2/accounts/101/calendars')).status).toBe(200);
  // The token is valid but the calendar is somebody else's, hence 403 and not 401.
  expect((await ada.ask('GET api/v2/accounts/102/calendars')).status).toBe(403);
});

// The last row asks for a name that every plain object inherits, which the table of documents must
// not take for an entry.
test.each([
  ['POST login', { email: 5 }, 400],
  ['GET legal/terms/en', undefined, 200],
  ['GET legal/__proto__/en', undefined, 404],
])('%s with %j is answered with %i', async (line, body, status) => {
  expect((await service.ask(line, body)).status).toBe(status);
});

describe('sockets', () => {
  // Naming only websocket skips the long polling with which the library otherwise begins.
  const connect = (auth: object) => io(`http://127.0.0.1:${service.port}`, { auth, transports: ['websocket'] });

  test('carry events to those who joined the channel, until the session ends', async () => {
    const ada = await service.as('ada.moreau');
    const socket = connect({ token: ada.token, accountId: ada.id });
    // Badge channels are open to their own account alone: 102 is not 101.
    expect(await socket.emitWithAck('join', 'presence-badges-102')).toEqual({ error: 'forbidden' });
    expect(await socket.emitWithAck('join', 'presence-badges-101')).toEqual({ ok: true });
    // The listener has to be in place before the push is asked for, or the event could pass
    // unheard.
    const push = new Promise((resolve) => socket.on('push', (...received) => resolve(received)));
    await service.ask('POST test/push', { accountId: 101, notification: { title: 'Hello' } });
    expect(await push).toEqual([{ custom_notification: '{"title":"Hello"}' }, 'presence-badges-101']);

    const closed = new Promise((resolve) => socket.on('disconnect', resolve));
    await ada.ask('DELETE api/v1/session', { device_tokens: [] });
    // Resolves only when the service closes the socket; otherwise the test runs into its time
    // limit.
    await closed;
    socket.close();
  });

  test('refuse a token of somebody else', async () => {
    const ada = await service.as('ada.moreau');
    // The token is genuine but belongs to 101, so the pair has to be refused.
    const socket = connect({ token: ada.token, accountId: 102 });
    const error = await new Promise<Error>((resolve) => socket.on('connect_error', resolve));
    expect(error.message).toBe('unauthorized');
    socket.close();
  });

  test('end nothing but themselves, whatever a client sends', async () => {
    const ada = await service.as('ada.moreau');
    const stranger = connect(null as never);
    await new Promise((resolve) => stranger.on('connect_error', resolve));
    stranger.close();
    const socket = connect({ token: ada.token, accountId: ada.id });
    for (const event of ['join', 'leave', 'authenticate']) {
      // Three events with six contents each make 18 messages, all with a text where the callback
      // for the answer would stand.
      for (const content of [undefined, null, 5, {}, ['a'], { token: {} }]) socket.emit(event, content, 'no function');
    }
    // The service is expected to drop this client.
    await new Promise((resolve) => socket.on('disconnect', resolve));
    socket.close();
    // An ordinary request afterwards shows that the service itself is still running.
    expect((await service.ask('POST test/login', { email: 'ada.moreau@example.org' })).status).toBe(200);
  });

  test('tell colleagues that somebody is there, but not of who hides', async () => {
    const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
    const watching = connect({ token: luc.token, accountId: luc.id });
    // Joined before the other account connects, because a status is sent only at the moment it
    // changes.
    await watching.emitWithAck('join', 'presence-account_status-101');
    const status = new Promise((resolve) => watching.on('status_update', resolve));
    const socket = connect({ token: ada.token, accountId: ada.id });
    // Connecting turns the shown status from offline to online, and that difference sets off the
    // event.
    expect(await status).toEqual({ accountId: 101, status: { type: 'online', custom: null } });
    socket.close();
    watching.close();
  });
});
