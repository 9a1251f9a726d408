import { configureStore } from '../../app/store';
import { ConversationMessage } from '../conversations/conversationMessage';
import { messageJson } from '../examples';
import {
  cancelConversationRowsSelection,
  getRowsSelectionActivated,
  getRowsSelectionCount,
  getRowsSelectionEndId,
  getRowsSelectionStartId,
  selectConversationRow,
  updateSelectableRowsList,
} from './conversationRowsState';

const messages = [40, 35, 30, 20, 10].map((messageId) =>
  ConversationMessage.parse({ ...messageJson, messageId, messageText: messageId === 35 ? '' : 'Hello' }),
);

test.each<[taps: number[], start: number | undefined, end: number | undefined, count: number]>([
  [[20], 20, 20, 1],
  [[20, 40], 20, 40, 3],
  [[20, 40, 20], 30, 40, 2],
  [[20, 40, 20, 40], 30, 30, 1],
  [[30, 30], undefined, undefined, 0],
  [[10, 40, 30], 30, 40, 2],
  [[20, 30, 10], 10, 30, 3],
  [[20, 35], 20, 20, 1],
])('taps on %j', (taps, start, end, count) => {
  const store = configureStore();
  store.dispatch(updateSelectableRowsList(messages));
  for (const id of taps) store.dispatch(selectConversationRow(id));
  const state = store.getState();
  expect([getRowsSelectionStartId(state), getRowsSelectionEndId(state)]).toEqual([start, end]);
  expect([getRowsSelectionCount(state), getRowsSelectionActivated(state)]).toEqual([count, true]);
  store.dispatch(cancelConversationRowsSelection());
  expect(getRowsSelectionActivated(store.getState())).toBe(false);
});
