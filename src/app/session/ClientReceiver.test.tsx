import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import * as navigation from '../../main/navigation/NavigationService';
import { signals } from '../../main/rest/events';
import { validSession } from '../../main/session/authenticationState';
import { FAILED_MESSAGES_KEY } from '../../main/storage/failedMessages';
import { configureStore } from '../store';
import { ClientReceiver } from './ClientReceiver';

jest.mock('../../main/navigation/NavigationService', () => ({ openRoute: jest.fn() }));
jest.mock('../../main/components/overlays/ToastMessage');
jest.mock('../../main/platform/notifications', () => ({ notifications: { unregister: async () => {} } }));
jest.mock('../../main/session/UserAPI', () => ({ UserAPI: { deleteSession: async () => {}, logout: async () => {} } }));

test('refused terms end the session that was refused, once, and no other; what waits to be sent stays', async () => {
  await AsyncStorage.setItem(FAILED_MESSAGES_KEY, '["unsent"]');
  const store = configureStore();
  render(
    <Provider store={store}>
      <ClientReceiver />
    </Provider>,
  );
  const refuse = (token?: string) => act(async () => signals.emit('user_invalid', token));

  // A login that is refused has no session yet.
  await refuse('token');
  store.dispatch(validSession('token'));
  await refuse('of the user before');
  await refuse();
  expect(store.getState().authentication.token).toBe('token');

  await refuse('token');
  await refuse('token');
  expect(store.getState().authentication).toMatchObject({ token: '', invalidUserAgreement: true });
  expect(jest.mocked(navigation.openRoute).mock.calls).toEqual([['Authentication']]);
  expect(await AsyncStorage.getItem(FAILED_MESSAGES_KEY)).toBe('["unsent"]');
});
