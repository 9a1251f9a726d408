import { StackActions } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { playService, signedInStore } from '../../../main/testing/service';
import { detailOf, nightJson } from '../../../models/trades/examples';
import { parseSchedule } from '../../../models/trades/parse';
import { useShiftHost } from './useShiftHost';

const mockNavigation = { getState: jest.fn(), dispatch: jest.fn() };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
  useRoute: () => ({ key: 'shift' }),
}));

playService();

test.each([
  ['leads back to the first screen', ['calendar', 'shift'], [[StackActions.popToTop()]]],
  ['leaves alone who has gone on to another one', ['calendar', 'other shift'], []],
])('a refused answer to a shift %s', (_what, keys, dispatched) => {
  mockNavigation.dispatch.mockClear();
  mockNavigation.getState.mockReturnValue({ routes: keys.map((key) => ({ key })) });
  const { result } = renderHook(() => useShiftHost(parseSchedule(detailOf(nightJson))), {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={signedInStore()}>{children}</Provider>,
  });
  result.current.onUnavailable();
  expect(mockNavigation.dispatch.mock.calls).toEqual(dispatched);
});
