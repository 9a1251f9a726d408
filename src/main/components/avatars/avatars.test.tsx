import { render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { configureStore } from '../../../app/store';
import { AccountStatus } from '../../../models/accountStatus';
import { ana } from '../../../models/examples';
import { updateAccountsStatus } from '../../session/accountsStatus';
import { AccountAvatar } from './AccountAvatar';

const store = configureStore();
const show = (props: Partial<ComponentProps<typeof AccountAvatar>> = {}) =>
  render(
    <Provider store={store}>
      <AccountAvatar account={ana} {...props} />
    </Provider>,
  );

test.each([
  [15, {}, '#579185'],
  [16, {}, '#518EA8'],
  [16, { backgroundColor: '#123456' }, '#123456'],
  [16, { backgroundColor: '#123456', inactive: true }, 'rgba(67, 76, 92, 0.55)'],
])('account %d with %j stands on %s', (id, props, color) => {
  show({ account: ana.set('id', id), ...props });
  const initials = screen.getByText('AR', { includeHiddenElements: true });
  expect(StyleSheet.flatten(initials.parent?.parent?.props.style).backgroundColor).toBe(color);
});

test.each([
  ['busy', 'Busy'],
  ['offline', undefined],
  ['hidden', undefined],
])('somebody who is %s has the dot of "%s"', (type, name) => {
  store.dispatch(updateAccountsStatus([new AccountStatus({ id: ana.id, type })]));
  show({ showChipStatus: true });
  expect(screen.queryByLabelText(/./)?.props['aria-label']).toBe(name);
});
