import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { Alert } from '../../../main/components/overlays/Alert';
import { ask, clearWay } from '../../../main/navigation/ask';
import { playService, signedInStore } from '../../../main/testing/service';
import { anaJson, meetingJson } from '../../../models/examples';
import { useMeeting } from './useMeeting';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => true }),
}));
jest.mock('../../../main/components/overlays/Alert');
jest.mock('../../../main/navigation/ask');
const service = playService();

test('a meeting that can’t be loaded again for its form can still be changed', async () => {
  const line = `GET api/v2/meeting_events/${meetingJson.id}`;
  const own = { ...meetingJson, ownerAccountId: anaJson.id, isRecurrent: false };
  service.answers = {
    [line]: own,
    [`GET api/v2/contacts/${anaJson.id}`]: anaJson,
    [`GET api/v2/attendees/${own.id}`]: [],
  };
  const store = signedInStore();
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useMeeting, { wrapper, initialProps: { eventId: own.id, selectedDate: undefined } });
  await act(() => new Promise(setImmediate));
  const loadedAt = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(loadedAt + 90_000);

  service.answers[line] = 500;
  await act(() => result.current.edit());
  expect(Alert.alert).toHaveBeenCalledWith('Oops. An unexpected error occurred.');
  expect(result.current).toMatchObject({ state: 'loaded', meeting: { id: own.id } });
  expect(ask).not.toHaveBeenCalled();

  service.answers[line] = { ...own, name: 'Case review' };
  jest.mocked(clearWay).mockReturnValue(true);
  await act(() => result.current.edit());
  const meeting = expect.objectContaining({ name: 'Case review' });
  expect(ask).toHaveBeenCalledWith('MeetingModalNavigator', { meeting, isConvocation: false });
});
