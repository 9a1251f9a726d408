import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { signedInStore } from '../main/testing/service';
import { ben } from '../models/examples';
import { MessagingAvatars } from './MessagingAvatars';

const hidden = { includeHiddenElements: true };

test.each<[members: number, initials: number, size: number, tile: string | undefined]>([
  [1, 1, 40, undefined],
  [2, 1, 40, undefined],
  [3, 2, 20, undefined],
  [5, 4, 20, undefined],
  [6, 3, 20, '+2'],
  [103, 3, 20, '+99'],
  [104, 3, 20, '100'],
])('%d members are shown by %d avatars of %d and "%s"', (members, count, size, tile) => {
  const accounts = Array.from({ length: Math.min(members - 1, 10) }, (_, index) => ben.set('id', index + 2));
  render(
    <Provider store={signedInStore()}>
      <MessagingAvatars accounts={accounts} accountsCount={members} />
    </Provider>,
  );
  const initials = screen.getAllByText(members === 1 ? 'AR' : 'BH', hidden);
  expect(initials).toHaveLength(count);
  expect(StyleSheet.flatten(initials[0]?.parent?.parent?.props.style).width).toBe(size);
  expect(screen.queryByText(/^\+?\d+$/, hidden)?.props.children).toBe(tile && (tile === '100' ? 100 : tile));
});
