import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { signedInStore } from '../../../main/testing/service';
import { ben } from '../../../models/examples';
import { MessagingSearchAccounts } from './MessagingSearchAccounts';

const found = {
  rows: [ben.set('hasMessaging', true)],
  total: 1,
  page: 1,
  query: 'holt',
  filter: '',
  hasMore: false,
  load: 'loaded' as const,
  answers: 1,
  search: jest.fn(),
  searchSoon: jest.fn(),
  onReload: jest.fn(),
  onMore: jest.fn(),
};

beforeEach(() => void jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['that were found', found, 'holt', true],
  ['for what stood in the field before', found, 'holte', false],
  ['before those of a department have come', { ...found, rows: [], load: 'loading' as const }, 'holt', false],
  ['when those of a department didn’t come', { ...found, rows: [], load: 'failed' as const }, 'holt', false],
])('"Select all" is offered for people %s: %#', (_, pages, text, isOffered) => {
  render(
    <Provider store={signedInStore()}>
      <MessagingSearchAccounts
        pages={pages}
        text={text}
        filters={{}}
        selection={{ selected: [], setSelected: jest.fn(), max: 150 }}
        onSelect={jest.fn()}
        onCancelSearch={jest.fn()}
      />
    </Provider>,
  );
  expect(!!screen.queryByText('Select all')).toBe(isOffered);
  expect(!!screen.queryByText('1 result')).toBe(isOffered);
});
