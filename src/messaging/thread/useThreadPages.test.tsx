import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { playService, signedInStore } from '../../main/testing/service';
import { messageJson } from '../examples';
import { getConversationMessages } from './conversationThreadState';
import { selectConversation } from './threadActions';
import { useThreadPages } from './useThreadPages';

const service = playService();

test('a page that new messages have filled with known ones is followed by the next', async () => {
  let written = 200;
  service.answers['GET api/v2/conversations/7005/thread'] = ({ query }: { query: Record<string, unknown> }) => {
    const newest = written - (Number(query.page) - 1) * 50;
    return Array.from({ length: 50 }, (_, index) => ({ ...messageJson, messageId: newest - index }));
  };
  const store = signedInStore();
  store.dispatch(selectConversation(7005));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(() => useThreadPages(7005), { wrapper });
  await act(() => new Promise(setImmediate));
  expect(getConversationMessages(store.getState())).toHaveLength(50);

  written += 45;
  await act(async () => result.current.loadMore());
  await act(() => new Promise(setImmediate));
  expect(service.asked.map(({ query }) => query.page)).toEqual(['1', '2', '3']);
  expect(getConversationMessages(store.getState()).at(-1)?.id).toBe(96);
  expect(result.current).toMatchObject({ load: 'loaded', hasMore: true });
});
