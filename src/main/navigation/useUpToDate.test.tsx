import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { useState } from 'react';
import { AppState } from 'react-native';
import * as network from '../platform/network';
import { signals } from '../rest/events';
import { navigationContainer, openRoute, setRootNavigator } from './NavigationService';
import { stack, tabs } from './navigators';
import type { RouteName } from './routes';
import { useUpToDate } from './useUpToDate';

const load = jest.fn();
let choose = (_day: number) => {};
function List() {
  const [day, setDay] = useState(1);
  choose = setDay;
  useUpToDate((occasion) => load(occasion, day), day);
  return null;
}
const Other = () => null;
const root = stack({
  TabBarNavigator: tabs(Other, { documentsDrawer: stack({ documents: List }), customerSupportRoot: Other }),
  NotificationNavigator: Other,
});

const outdate = () => act(async () => signals.emit('outdated'));
const open = (name: RouteName) => act(async () => void (openRoute as (name: RouteName) => boolean)(name));
const loads = () => load.mock.calls.splice(0).map((call) => call.join(' '));

beforeEach(async () => {
  load.mockReset();
  setRootNavigator(root);
  render(
    <NavigationContainer ref={navigationContainer}>
      <root.Container />
    </NavigationContainer>,
  );
  await open('documents');
});

test.each(['customerSupportRoot', 'NotificationNavigator'] as const)(
  'a screen behind %s waits until it is seen again',
  async (other) => {
    expect(loads()).toEqual(['opened 1']);
    await outdate();
    expect(loads()).toEqual(['outdated 1']);

    await open(other);
    await outdate();
    await outdate();
    expect(loads()).toEqual([]);
    await open('documents');
    expect(loads()).toEqual(['outdated 1']);

    await open(other);
    await open('documents');
    expect(loads()).toEqual(['seen again 1']);

    await open(other);
    await act(async () => choose(2));
    expect(loads()).toEqual([]);
    await open('documents');
    expect(loads()).toEqual(['opened 2']);
  },
);

test('what changes during a load is loaded once after it, also when that one fails', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  loads();
  let fail = (_: Error) => {};
  load.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  await outdate();
  await outdate();
  await outdate();
  expect(loads()).toEqual(['outdated 1']);
  await act(async () => fail(new Error('No answer')));
  expect(loads()).toEqual(['outdated 1']);
});

describe('every two minutes', () => {
  const pass = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * 60_000));
  beforeEach(async () => {
    jest.useFakeTimers();
    await outdate();
    loads();
  });
  afterEach(() => {
    jest.useRealTimers();
    jest.restoreAllMocks();
    AppState.currentState = 'active';
  });

  test('what is in front is loaded again, counted from its last load', async () => {
    await pass(1.5);
    await outdate();
    expect(loads()).toEqual(['outdated 1']);
    await pass(1.9);
    expect(loads()).toEqual([]);
    await pass(0.1);
    expect(loads()).toEqual(['outdated 1']);
    await pass(4);
    expect(loads()).toEqual(['outdated 1', 'outdated 1']);
  });

  test.each([
    ['behind another screen', () => open('NotificationNavigator')],
    ['in the pocket', () => (AppState.currentState = 'background')],
    ['without a network', () => jest.spyOn(network, 'hasNetwork').mockReturnValue(false)],
  ])('nothing is loaded %s', async (_, leave) => {
    await leave();
    await pass(10);
    expect(loads()).toEqual([]);
  });
});

test('what somebody chooses waits for no other load, and is as new as can be', async () => {
  loads();
  load.mockReturnValueOnce(new Promise(() => {}));
  await outdate();
  await outdate();
  await act(async () => choose(2));
  expect(loads()).toEqual(['outdated 1', 'opened 2']);
});
