import { Client } from './client';
import { setupApiAndWebSocketUrl } from './environment';
import { signals } from './events';
import { RequestAPI } from './requestApi';
import { TIME_LIMIT } from './send';

const mockWarn = jest.fn();
jest.mock('../reporting/errorReporter', () => ({ warnMessage: (text: string) => mockWarn(text) }));
const mockReminder = jest.fn();
jest.mock('../storage/authStorage', () => ({ getUserAgreementReminder: () => mockReminder() }));

const now = new Date('2027-06-15T12:00:00Z');
const request = jest.spyOn(globalThis, 'fetch');
const answer = (status: number, body?: unknown, headers?: Record<string, string>) =>
  request.mockResolvedValueOnce(
    new Response(typeof body === 'string' || !body ? (body as string) : JSON.stringify(body), { status, headers }),
  );
const heard = { terms: jest.fn(), refused: jest.fn() };
signals.on('agreement_not_accepted', heard.terms);
signals.on('user_invalid', heard.refused);

beforeEach(() => {
  jest.useFakeTimers({ now });
  jest.clearAllMocks();
  setupApiAndWebSocketUrl('production');
});
afterEach(() => jest.useRealTimers());

const base = 'https://api.tolvix.example';

test.each([
  ['no query', {}, `${base}/api/v2/ping?`],
  ['entries that say nothing', { queryParams: { a: 0, b: false, c: undefined, d: '' } }, `${base}/api/v2/ping?`],
  [
    'the same where they count',
    { queryParams: { a: 0, b: false, c: undefined }, keepFalseValues: true },
    `${base}/api/v2/ping?a=0&b=false&c=`,
  ],
  ['signs with a meaning', { queryParams: { q: 'a&b #1 50%' } }, `${base}/api/v2/ping?q=a%26b%20%231%2050%25`],
  ['a list', { queryParams: { ids: [3, 7] } }, `${base}/api/v2/ping?ids=3%2C7`],
  [
    'a list in brackets',
    { queryParams: { ids: [3, 7] }, parseArrayAsMultipleParams: true },
    `${base}/api/v2/ping?ids%5B%5D=3&ids%5B%5D=7`,
  ],
])('writes the address with %s', (_, fields, address) => {
  expect(new Client({ endpoint: 'api/v2/ping', ...fields }).getEndpoint()).toBe(address);
});

test('the token goes into its header, whatever the caller has put there', async () => {
  answer(200, { id: 1 });
  const headers = { Authorization: 'Basic x', Accept: 'text/plain' };
  expect(await new Client({ endpoint: 'a', token: 't', body: { b: 1 }, headers }).post()).toEqual({ id: 1 });
  expect(request).toHaveBeenCalledWith(`${base}/a?`, {
    method: 'POST',
    body: '{"b":1}',
    headers: expect.objectContaining({
      Authorization: 'Bearer t',
      Accept: 'text/plain',
      'Content-Type': 'application/json',
    }),
    signal: expect.anything(),
  });
});

test('an answer without a body is an empty record, and totals come with the headers', async () => {
  answer(204);
  expect(await new Client({ endpoint: 'a' }).delete()).toEqual({});
  answer(200, [1], { 'x-total-count': '45' });
  const { body, headers } = await new Client({ endpoint: 'a', includeHeaders: true }).get();
  expect([body, headers.get('x-total-count')]).toEqual([[1], '45']);
});

test('a refusal fails with its status and code, and is reported without secrets', async () => {
  answer(422, { error: 'api.errors.invalid' });
  await expect(new Client({ endpoint: 'places', queryParams: { key: 'k3y', q: 'Laval' } }).get()).rejects.toEqual({
    status: 422,
    message: '{"error":"api.errors.invalid"}',
    detail: 'api.errors.invalid',
  });
  answer(500, '<html>');
  await expect(new Client({ endpoint: 'a' }).get()).rejects.toEqual({ status: 500, message: '{}', detail: undefined });
  expect(mockWarn.mock.calls).toEqual([
    [`Client error : 422 ${base}/places?key=k3y&q=Laval - api.errors.invalid`],
    [`Client error : 500 ${base}/a? - null`],
  ]);
});

test('refused terms end the session and are no failure', async () => {
  answer(403, { error: 'api.errors.has_not_agreed' });
  expect(await new Client({ endpoint: 'a', includeHeaders: true }).get()).toMatchObject({
    body: { error: 'api.errors.has_not_agreed' },
  });
  expect(heard.refused).toHaveBeenCalledTimes(1);
  expect(mockWarn).not.toHaveBeenCalled();
});

test.each([
  ['without a reminder', undefined, 1],
  ['with one that has passed', '2027-06-15T11:59:59Z', 1],
  ['with one that is running', '2027-06-15T12:00:00Z', 0],
  ['with an unreadable one', 'soon', 1],
])('new terms are told of %s', async (_, reminder, times) => {
  mockReminder.mockResolvedValue(reminder);
  answer(200, {}, { 'x-agree-terms-of-use': '1' });
  await new Client({ endpoint: 'a' }).get();
  expect(heard.terms).toHaveBeenCalledTimes(times);
});

test('answers to what was asked before new terms were accepted ask for them no more, those after it do', async () => {
  const newTerms = () => answer(200, {}, { 'x-agree-terms-of-use': '1' });
  newTerms();
  const early = new Client({ endpoint: 'a' }).get();
  jest.advanceTimersByTime(1);
  signals.emit('agreement_accepted');
  await early;
  expect(heard.terms).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  newTerms();
  await new Client({ endpoint: 'a' }).get();
  expect(heard.terms).toHaveBeenCalledTimes(1);
});

test.each([
  ['what is only read is withdrawn', 'get', 1],
  ['a change may still arrive', 'post', 0],
] as const)('a service that stays silent fails the request at the limit; %s', async (_, method, times) => {
  request.mockReturnValueOnce(new Promise(() => {}));
  const withdrawn = jest.fn();
  const sent = new Client({ endpoint: 'a' })[method]();
  request.mock.lastCall?.[1]?.signal?.addEventListener('abort', withdrawn);
  jest.advanceTimersByTime(TIME_LIMIT);
  await expect(sent).rejects.toThrow('in time');
  jest.advanceTimersByTime(1);
  expect(withdrawn).toHaveBeenCalledTimes(times);
  jest.advanceTimersByTime(100_000);
  expect(withdrawn).toHaveBeenCalledTimes(1);
});

/** Half of a body; then the connection ends, or nothing more comes. */
const answerHalf = (status: number, end: 'breaks off' | 'stands still') =>
  request.mockResolvedValueOnce({
    ok: status < 300,
    status,
    headers: new Headers(),
    body: new ReadableStream({
      start(body) {
        body.enqueue(new TextEncoder().encode('{"shifts":['));
        if (end === 'breaks off') body.error(new TypeError('Connection closed'));
      },
    }),
  } as Response);

test.each(['breaks off', 'stands still'] as const)(
  'a body that %s is no answer, but a refusal stays one',
  async (end) => {
    const settled = jest.fn();
    for (const ask of [() => new Client({ endpoint: 'a' }).get(), () => RequestAPI.get('a')]) {
      answerHalf(200, end);
      ask().catch(({ status }) => settled('lost', status));
      answerHalf(403, end);
      ask().catch(({ status }) => settled('refused', status));
    }
    await jest.advanceTimersByTimeAsync(60_000);
    expect(settled.mock.calls.sort()).toEqual([
      ['lost', undefined],
      ['lost', undefined],
      ['refused', 403],
      ['refused', 403],
    ]);
  },
);

test('nothing is sent anywhere while the deployment is unknown', async () => {
  setupApiAndWebSocketUrl('elsewhere');
  await expect(new Client({ endpoint: 'a', token: 't' }).get()).rejects.toThrow();
  expect(request).not.toHaveBeenCalled();
});

test('the lighter requests leave the headers to the caller, and fail with the whole body', async () => {
  expect(RequestAPI.getEndpoint('a', { page: 2, archived: false })).toBe(`${base}/a?page=2`);
  expect(RequestAPI.getEndpoint('a', { archived: false })).toBe(`${base}/a`);
  answer(422, { error: 'x', field: 'name' });
  await expect(RequestAPI.post('a', {}, { 'Content-Type': 'text/plain' }, { b: 1 })).rejects.toEqual({
    status: 422,
    error: { error: 'x', field: 'name' },
  });
  expect(request.mock.calls[0]?.[1]?.headers).toMatchObject({ 'Content-Type': 'text/plain' });
});
