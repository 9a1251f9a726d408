import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { NavigableListItem } from '../rows/NavigableListItem';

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
