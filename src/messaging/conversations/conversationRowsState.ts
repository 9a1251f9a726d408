import { createReducer } from '@reduxjs/toolkit';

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

export const defaultConversationRowsState: ConversationRowsState = {
  selectableIndexById: {},
  activated: false,
  rowsSelection: { messageIdStart: undefined, messageIdEnd: undefined, count: 0 },
};

export const conversationRowsReducer = createReducer(defaultConversationRowsState, () => {});
