import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { type AsyncAction, action } from '../../main/store/action';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { getConversationMessages, resetConversationThreadState } from './conversationThreadState';

/** The messages selected for an export: a range of the open conversation. */
export interface ConversationRowsState {
  /**
   * The messages that can be selected, by id: their place from the newest on, and the ids of the next newer and the
   * next older one. At either end that is the message itself.
   */
  selectableIndexById: Record<string, { index: number; previous: number; next: number }>;
  /** Messages are being selected. */
  activated: boolean;
  /** From the oldest to the newest message selected; both ids are absent when none is. */
  rowsSelection: { messageIdStart?: number; messageIdEnd?: number; count: number };
}

const nothingSelected = { messageIdStart: undefined, messageIdEnd: undefined, count: 0 };

export const defaultConversationRowsState: ConversationRowsState = {
  selectableIndexById: {},
  activated: false,
  rowsSelection: nothingSelected,
};

const selectableRowsListed = action(
  'messaging/UPDATE_SELECTABLE_ROWS_INDEX_TABLE',
  (selectableRowsList: ConversationMessage[]) => ({ selectableRowsList }),
);
/** Widens the selection to a message, or takes away what lies beyond it. */
export const selectConversationRow = action('messaging/SELECT_ROW', (messageId?: number) => ({ messageId }));
export const cancelConversationRowsSelection = action('messaging/CANCEL_ROWS_SELECTION');

/** To be called whenever there are more messages: those of the open thread, unless others are shown. */
export const updateSelectableRowsList =
  (messages?: ConversationMessage[]): AsyncAction =>
  (dispatch, getState) => {
    const shown = messages ?? getConversationMessages(getState());
    dispatch(selectableRowsListed(shown.filter((message) => message.isSelectable())));
  };

/** The range after a step, without its count. */
function nextRange({ selectableIndexById: table, rowsSelection }: ConversationRowsState, id: number) {
  const { messageIdStart: start, messageIdEnd: end } = rowsSelection;
  // A range of messages that are no longer listed can't be continued.
  if (start === undefined || end === undefined || !table[start] || !table[end]) return { start: id, end: id };
  if (start === end && id === start) return undefined;
  if (id < start) return { start: id, end };
  if (id > end) return { start, end: id };
  if (id === start) return { start: table[id]?.previous ?? id, end };
  if (id === end) return { start, end: table[id]?.next ?? id };
  return { start: id, end };
}

function endSelection(state: ConversationRowsState) {
  state.activated = false;
  state.rowsSelection = nothingSelected;
}

export const conversationRowsReducer = createReducer(defaultConversationRowsState, (builder) => {
  builder
    .addCase(selectableRowsListed, (state, { selectableRowsList }) => {
      const ids = selectableRowsList.flatMap(({ id }) => id ?? []);
      state.selectableIndexById = Object.fromEntries(
        ids.map((id, index) => [id, { index, previous: ids[index - 1] ?? id, next: ids[index + 1] ?? id }]),
      );
    })
    .addCase(selectConversationRow, (state, { messageId }) => {
      const { selectableIndexById: table } = state;
      if (!messageId || !table[messageId]) return;
      state.activated = true;
      const range = nextRange(state, messageId);
      if (!range) {
        state.rowsSelection = nothingSelected;
        return;
      }
      const { start, end } = range;
      const count = (table[start]?.index ?? 0) - (table[end]?.index ?? 0) + 1;
      state.rowsSelection = { messageIdStart: start, messageIdEnd: end, count };
    })
    .addCase(cancelConversationRowsSelection, endSelection)
    // A range belongs to its thread: in another one it would export foreign messages.
    .addCase(resetConversationThreadState, endSelection);
});

const getRows = (state: RootState) => state.messaging.conversationRows;

export const getSelectableConversationRows = (state: RootState) => getRows(state).selectableIndexById;
export const getRowsSelectionActivated = (state: RootState) => getRows(state).activated;
export const getRowsSelectionStartId = (state: RootState) => getRows(state).rowsSelection.messageIdStart;
export const getRowsSelectionEndId = (state: RootState) => getRows(state).rowsSelection.messageIdEnd;
export const getRowsSelectionCount = (state: RootState) => getRows(state).rowsSelection.count;

export const isRowSelected = (state: RootState, id = 0) => {
  const { activated, rowsSelection } = getRows(state);
  const { messageIdStart: start, messageIdEnd: end } = rowsSelection;
  return activated && start !== undefined && end !== undefined && start <= id && id <= end;
};
