import { act, renderHook } from '@testing-library/react-native';
import moment from 'moment-timezone';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { playService, signedInStore } from '../../../main/testing/service';
import { emergencyJson } from '../../../models/examples';
import { nightJson } from '../../../models/trades/examples';
import { Absence } from '../absence';
import { PendingAssignment } from '../pendingAssignment';
import { useShownItem } from './useShownItem';

const toronto = 'America/Toronto';
moment.tz.setDefault(toronto);
const mockClose = jest.fn();
jest.mock('../../../main/navigation/useClose', () => ({ useClose: () => mockClose }));
const service = playService();
beforeEach(() => mockClose.mockClear());

const day = (number: number, pending = true) => ({
  id: 7,
  group: emergencyJson,
  startTime: `2026-12-${number}T00:00:00-05:00`,
  endTime: `2026-12-${number + 1}T00:00:00-05:00`,
  allDay: true,
  pending,
});
const none = { absences: [], meetings: [], marketplace: [], pendingAssignments: [], schedules: [] };
const absence = Absence.parse(day(21));
const request = PendingAssignment.parse(nightJson);

afterEach(() => moment.tz.setDefault(toronto));

test.each([
  ['an absence that was approved', absence, { ...none, absences: [day(21, false)] }, false, false],
  ['the same, read in another zone', absence, { ...none, absences: [day(21, false)] }, false, false, 'America/Regina'],
  ['an absence of which only another day is left', absence, { ...none, absences: [day(22)] }, true, true],
  ['a request that has become a shift', request, { ...none, schedules: [nightJson] }, true, true],
  ['a request that still waits', request, { ...none, pendingAssignments: [nightJson] }, true, false],
  ['what can’t be loaded', absence, undefined, true, false],
])('%s', async (_, opened, events, isPending, isClosed, zone = toronto) => {
  moment.tz.setDefault(zone);
  service.answers['GET api/v2.2/schedule_events/'] = events ? { events } : 500;
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={signedInStore()}>{children}</Provider>;
  const { result } = renderHook(() => useShownItem<Absence | PendingAssignment>(opened), { wrapper });
  await act(() => new Promise(setImmediate));
  expect(result.current.isPending()).toBe(isPending);
  expect(mockClose).toHaveBeenCalledTimes(isClosed ? 1 : 0);
});
