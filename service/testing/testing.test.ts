/*
 * The tests run over HTTP against one service, started once and reset before each test. A test
 * signs somebody in, sets a fault or makes requests, and judges by what comes back, down to
 * connections that break off. Because a reset ends sessions, a colleague has to be signed in again
 * within each test.
 */
import { get, type IncomingMessage } from 'node:http';
import { startTestService, type TestService } from './client';

let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
beforeEach(() => service.ask('POST test/reset', {}));
afterAll(() => service.close());

test('a fault serves as many requests as it says, on its path and method only', async () => {
  const ada = await service.as('ada.moreau');
  await service.ask('POST test/faults', { method: 'GET', path: 'api/v2/accounts/*/calendars', status: 503, times: 2 });
  const statuses = [];
  // Awaited one by one: the fault counts down with each request, and the third finds it gone.
  for (let times = 0; times < 3; times++) statuses.push((await ada.ask('GET api/v2/accounts/101/calendars')).status);
  expect(statuses).toEqual([503, 503, 200]);
});

test('a lost answer leaves the work done, a lost request does not', async () => {
  const ada = await service.as('new.terms');
  const accept = () => ada.ask('POST api/v2/auth', { accepted_agreement: true });
  const mustAccept = async () => (await ada.ask('GET api/v2/badges')).headers['x-agree-terms-of-use'] === '1';
  await service.ask('POST test/faults', { path: 'api/v2/auth', lose: 'request' });
  await expect(accept()).rejects.toThrow();
  expect(await mustAccept()).toBe(true);
  await service.ask('POST test/faults', { path: 'api/v2/auth', lose: 'answer' });
  await expect(accept()).rejects.toThrow();
  // The client saw an error both times, but only the second attempt took effect.
  expect(await mustAccept()).toBe(false);
});

test('half an answer keeps its status and headers, whether its connection ends or stands still', async () => {
  const ada = await service.as('ada.moreau');
  const asked = { port: service.port, path: '/api/v2/badges', headers: { authorization: `Bearer ${ada.token}` } };
  for (const half of ['ends', 'stands still']) {
    await service.ask('POST test/faults', { path: 'api/v2/badges', status: 403, half });
    // `ask` would wait for the whole body, which doesn't come; `get` resolves as soon as the
    // headers are in.
    const answer = await new Promise<IncomingMessage>((resolve) => get(asked, resolve));
    expect(answer.statusCode).toBe(403);
    // A connection that breaks off before the body is complete shows as an error on the response;
    // `resume` discards the half that came.
    const end = new Promise((resolve) => answer.on('error', () => resolve('ends')).resume());
    const pause = new Promise((resolve) => setTimeout(resolve, 200, 'stands still'));
    expect(await Promise.race([end, pause])).toBe(half);
    // The connection that stands still would otherwise stay open.
    answer.destroy();
  }
});

test('the log tells what was asked, without tokens and passwords', async () => {
  const ada = await service.as('ada.moreau');
  // The extra slashes at both ends are missing from the logged path below.
  await ada.ask('POST //api/v2/devices/?ids[]=3&ids[]=7', { token: 'device-1', password: 'secret' });
  const { body } = await service.ask('GET test/requests');
  // The list holds this one entry, although signing in and reading the log were requests too.
  expect(body).toEqual([
    {
      method: 'POST',
      path: 'api/v2/devices',
      query: { ids: ['3', '7'] },
      headers: expect.objectContaining({ authorization: 'Bearer ***' }),
      body: { token: 'device-1', password: '***' },
      accountId: 101,
      status: 204,
    },
  ]);
});

test('a reset ends sessions and begins at the given moment', async () => {
  const ada = await service.as('ada.moreau');
  await service.ask('POST test/reset', { now: '2030-05-01T12:00:00Z' });
  expect((await ada.ask('GET api/v2/ping')).status).toBe(401);
  const mia = await service.as('mia.tremblay');
  const { account } = (await mia.ask('GET api/v2.1/session')).body;
  // Thirty days before the given noon is April 1 at 12:00 UTC, which is 08:00 at an offset of
  // -04:00.
  expect(account.licenses[0].validation.createdAt).toBe('2030-04-01T08:00:00-04:00');
});
