/*
 * Tests routing, times, timers and the preview. The router, the time functions and the clock are
 * called directly, while the last test goes over HTTP to a service started once for the whole
 * file. Its preview folder is written as the module loads, so it is there before the service
 * starts.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startTestService, type TestService } from '../testing/client';
import { Clock } from './clock';
import { forbidden } from './failure';
import { Router } from './router';
import { addDays, momentOf, readTime, timeText } from './time';

const preview = mkdtempSync(join(tmpdir(), 'preview-'));
writeFileSync(join(preview, 'index.html'), '<title>Tolvix</title>');
// The 20 hex digits after the dash make this a lasting name, on which the `immutable` expected
// below rests.
writeFileSync(join(preview, 'app-0123456789abcdef0123.js'), 'start()');

let service: TestService;
beforeAll(async () => {
  service = await startTestService({ preview });
});
afterAll(() => service.close());

test('a fixed word wins over an id, and a fixed query over none', () => {
  const router = new Router([
    { 'GET a/{id}/c': () => 'id', 'GET a/b/c': () => 'word' },
    { 'GET search': () => 'any', 'GET search?filterType=request': () => 'request' },
  ]);
  const find = (path: string, query = '') => router.find('GET', path, new URLSearchParams(query));
  // The placeholder is listed first, so this holds only if the order of listing doesn't decide.
  expect(find('a/b/c')?.answer.call(undefined, undefined as never)).toBe('word');
  expect(find('a/7/c')?.parts).toEqual({ id: '7' });
  // Further parameters such as `page` don't keep a query entry from matching.
  expect(find('search', 'page=1&filterType=request')?.answer(undefined as never)).toBe('request');
  expect(find('search', 'page=1')?.answer(undefined as never)).toBe('any');
  expect(() => new Router([{ 'GET a': () => 1 }, { 'GET a': () => 2 }])).toThrow('GET a is answered twice');
});

test('days and times keep to the clocks of the hospital, also where these change', () => {
  // The clocks go forward at 02:00 on this day, so 01:30 still has -05:00 and 08:00 already has
  // -04:00.
  expect(timeText(momentOf('2026-03-08', '01:30'))).toBe('2026-03-08T01:30:00-05:00');
  expect(timeText(momentOf('2026-03-08', '08:00'))).toBe('2026-03-08T08:00:00-04:00');
  expect(timeText(momentOf('2026-11-01', '08:00'), 'America/Vancouver')).toBe('2026-11-01T06:00:00-07:00');
  expect(addDays('2026-12-31', 1)).toBe('2027-01-01');
});

test('what fails later ends neither the program nor what comes after it', async () => {
  const told = jest.spyOn(console, 'error').mockImplementation();
  const clock = new Clock();
  clock.after(0, () => {
    throw forbidden();
  });
  // This timer is set after the failing one and ends the wait, so the failure has been reported by
  // then.
  await new Promise<void>((resolve) => clock.after(1, resolve));
  expect(told).toHaveBeenCalledTimes(1);
});

test.each([
  '2026-12-21T13:00:00.000Z',
  '2026-12-21T08:00:00-05:00',
  '2026-12-21T15:00:00+02:00',
  '2026-12-21T15:00:00 02:00',
  'Mon Dec 21 2026 08:00:00 GMT-0500',
  'Mon Dec 21 2026 15:00:00 GMT 0200 (Eastern European Time)',
])('reads the time %s', (text) => {
  // 13:00 UTC is 08:00 at -05:00 and 15:00 at +02:00. Months count from 0 here, so 11 is December.
  expect(readTime(text)).toBe(Date.UTC(2026, 11, 21, 13));
});

test('serves the preview compressed, from any path without a file, and nothing beside it', async () => {
  const page = await service.ask('GET calendars/all?meetingId=45');
  expect([page.status, page.body, page.headers['cache-control']]).toEqual([200, '<title>Tolvix</title>', 'no-cache']);
  const again = await service.ask('GET /', undefined, { 'if-none-match': String(page.headers.etag) });
  expect(again.status).toBe(304);
  const script = await service.ask('GET app-0123456789abcdef0123.js', undefined, { 'accept-encoding': 'gzip, br' });
  expect(script.headers).toMatchObject({
    'content-encoding': 'br',
    'cache-control': expect.stringContaining('immutable'),
  });
  expect((await service.ask('GET missing.js')).status).toBe(404);
  // The encoded slashes survive the parsing of the URL and turn into `../../` only when the
  // preview decodes the path, so this reaches its check of the folder.
  expect((await service.ask('GET ..%2f..%2fetc/hosts.txt')).status).toBe(404);
  // `%ff` isn't valid UTF-8: decoding throws a `URIError`, which the server answers with 400.
  expect((await service.ask('GET %ff')).status).toBe(400);
  // Access is checked before a missing route is noticed, hence 401 and not 404.
  expect((await service.ask('GET api/v9/nothing')).status).toBe(401);
});
