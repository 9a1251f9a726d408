import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { SearchInput } from './SearchInput';
import { useDebounced } from './useDebounced';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function Search({ onSearch }: { onSearch: (query: string, at: string) => void }) {
  const [query, setQuery] = useState('');
  const search = useDebounced((text: string) => onSearch(text, query), 200);
  const change = (text: string) => {
    setQuery(text);
    search(text);
  };
  return <SearchInput testID="field" query={query} onTextChanged={change} onCancel={() => change('')} />;
}

const type = (text: string) => fireEvent.changeText(screen.getByTestId('field'), text);
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));

test('one search follows the last letter, and sees the screen as it is by then', () => {
  const onSearch = jest.fn();
  render(<Search onSearch={onSearch} />);
  type('  a');
  wait(150);
  type('ab');
  wait(150);
  expect(onSearch).not.toHaveBeenCalled();
  wait(50);
  expect(onSearch.mock.calls).toEqual([['ab', 'ab']]);

  fireEvent.press(screen.getByRole('button', { name: 'Clear' }));
  wait(200);
  expect(onSearch).toHaveBeenLastCalledWith('', '');
});

test('a screen that was left searches no more', () => {
  const onSearch = jest.fn();
  render(<Search onSearch={onSearch} />);
  type('ab');
  screen.unmount();
  wait(200);
  expect(onSearch).not.toHaveBeenCalled();
});
