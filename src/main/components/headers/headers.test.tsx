import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { BackButton } from './BackButton';

const mockNavigation = { goBack: jest.fn(), dispatch: jest.fn() };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
  useIsFocused: () => true,
}));

const tap = () => fireEvent.press(screen.getByRole('button'), { nativeEvent: {} });
const pressPhoneKey = () => DeviceEventEmitter.emit('hardwareBackPress');

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

test('an impatient second tap, or the back key, does not leave the next screen too', async () => {
  render(<BackButton />);
  tap();
  tap();
  pressPhoneKey();
  expect(mockNavigation.goBack).toHaveBeenCalledTimes(1);
  await act(() => jest.runAllTimersAsync());
  tap();
  expect(mockNavigation.goBack).toHaveBeenCalledTimes(2);
});

test('a screen that decides itself how it is left is asked by the back key too', () => {
  const onBackPress = jest.fn();
  render(<BackButton behavior="noBehavior" onBackPress={onBackPress} />);
  pressPhoneKey();
  expect(onBackPress).toHaveBeenCalledTimes(1);
  expect(mockNavigation.goBack).not.toHaveBeenCalled();
});
