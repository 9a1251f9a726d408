import moment from 'moment-timezone';
import { ben, cleo } from '../examples';
import { nightJson } from './examples';
import { parseSchedule } from './parse';
import { TradeRequest } from './tradeRequest';

moment.tz.setDefault('America/Toronto');

/** From 20:00 to 08:00. */
const night = parseSchedule(nightJson);
const at = (time: string) => moment(`2026-12-${time}-05:00`);

test('an account is chosen and, chosen again, taken out', () => {
  const both = TradeRequest.transfer(night).updateParticipant(ben).updateParticipant(cleo);
  const last = both.updateParticipant(ben);
  expect([both, last, last.updateParticipant(ben)].map((request) => request.participants)).toEqual([
    [ben, cleo],
    [cleo],
    [cleo, ben],
  ]);
});

test('moving one bound of the part on offer puts the other one back', () => {
  const request = TradeRequest.transfer(night).toggleSplitTask(true);
  const tail = request.updateEndTime(at('22T02:00')).updateStartTime(at('21T23:00'));
  expect([tail.startTime?.format('HH:mm'), tail.endTime?.format('HH:mm')]).toEqual(['23:00', '08:00']);
  expect([tail.hasModifiedSplittedStartTime(), tail.hasModifiedSplittedEndTime()]).toEqual([true, false]);
  expect(tail.toggleSplitTask(false).hasModifiedSplittedStartTime()).toBe(false);
});

test('keeps the chosen time when the caller goes on with it', () => {
  const time = at('21T23:00');
  const request = TradeRequest.transfer(night).updateStartTime(time);
  time.add(1, 'hour');
  expect(request.startTime?.format('HH:mm')).toBe('23:00');
});

test.each([
  ['21T20:00:59', { during: true, untouched: true }],
  ['21T23:00:00', { during: true, untouched: false }],
  ['21T19:59:00', { during: false, untouched: false }],
  ['22T08:01:00', { during: false, untouched: false }],
])('a part of the night from %s', (start, expected) => {
  const request = TradeRequest.transfer(night).toggleSplitTask(true).updateStartTime(at(start));
  expect({
    during: request.isSplitTimesDuringSchedule(),
    untouched: request.isSplittedWithNoTimeBoundaryModified(),
  }).toEqual(expected);
});

test('bears having no shift', () => {
  const request = TradeRequest.marketplace();
  expect(request.isAMarketplaceOffer()).toBe(true);
  expect([request.startTime, request.getMarketplaceGroupRecipient()]).toEqual([undefined, undefined]);
  expect([request.isSplittable(), request.hasBothTimeBoundariesModified()]).toEqual([false, false]);
});
