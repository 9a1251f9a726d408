import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { startMovement } from '../../navigation/afterTransition';
import { NavigableListItem } from '../rows/NavigableListItem';
import { Touchable } from './Touchable';
import { forgetLastTap } from './useTap';

describe('a row that opens something', () => {
  const row = (onPress: () => void) => (
    <NavigableListItem onPress={onPress}>
      <Text>Ana</Text>
    </NavigableListItem>
  );
  const tap = () => fireEvent.press(screen.getByText('Ana'));

  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('takes a tap only after 750 quiet ms', () => {
    const open = jest.fn();
    render(row(open));
    for (const pause of [0, 500, 500, 800]) {
      jest.advanceTimersByTime(pause);
      tap();
    }
    expect(open).toHaveBeenCalledTimes(2);
  });

  test('opens what it shows now, when a list has used it again for another item', () => {
    const [first, second] = [jest.fn(), jest.fn()];
    render(row(first));
    screen.rerender(row(second));
    tap();
    expect(first).not.toHaveBeenCalled();
    expect(second).toHaveBeenCalledTimes(1);
  });
});

test('a row that opens nothing is no button, whatever stands at its end', () => {
  render(
    <NavigableListItem control={<Touchable aria-label="Remove" />}>
      <Text>Ana</Text>
    </NavigableListItem>,
  );
  expect(screen.getAllByRole('button')).toEqual([screen.getByLabelText('Remove')]);
});

describe('a second tap at the same place', () => {
  const onPress = jest.fn();
  const controls = (...names: string[]) => (
    <View>
      {names.map((name) => (
        <Touchable key={name} onPress={() => onPress(name)}>
          <Text>{name}</Text>
        </Touchable>
      ))}
    </View>
  );
  const show = (...names: string[]) => {
    render(controls(...names));
    jest.advanceTimersByTime(1000);
  };
  const tap = (name: string, pageX = 100) =>
    fireEvent.press(screen.getByText(name), { nativeEvent: { pageX, pageY: 100 } });
  const taken = () => onPress.mock.calls.flat();

  beforeAll(() => jest.useFakeTimers());
  beforeEach(() => onPress.mockClear());
  afterAll(() => jest.useRealTimers());

  test('counts on a control that stays, whatever comes beside it', () => {
    show('Next');
    tap('Next');
    screen.rerender(controls('Next', 'Saved'));
    startMovement()();
    tap('Next');
    expect(taken()).toEqual(['Next', 'Next']);
  });

  test.each([
    ['has just come', ['Decline'], () => screen.rerender(controls('Modify'))],
    ['has just been uncovered', ['Decline', 'Modify'], () => startMovement()()],
  ])('does nothing to what %s, however late that is', (_what, names, change) => {
    show(...names);
    tap('Decline');
    jest.advanceTimersByTime(3000);
    change();
    jest.advanceTimersByTime(390);
    tap('Modify');
    tap('Modify');
    expect(taken()).toEqual(['Decline']);
    jest.advanceTimersByTime(20);
    tap('Modify');
    expect(taken()).toEqual(['Decline', 'Modify']);
  });

  test('counts after a swipe', () => {
    show('Delete the first', 'Delete the second');
    tap('Delete the first');
    forgetLastTap();
    tap('Delete the second');
    expect(taken()).toEqual(['Delete the first', 'Delete the second']);
  });

  test('does nothing to a card that has moved up, and counts on one beside it', () => {
    show('First', 'Second', 'Third');
    tap('First');
    tap('Second');
    tap('Third', 150);
    expect(taken()).toEqual(['First', 'Third']);
  });
});
