import { combineReducers } from '@reduxjs/toolkit';
import { conversationRowsReducer } from './conversationRowsState';
import { conversationsReducer } from './conversationsState';
import { conversationThreadReducer } from './conversationThreadState';
import { conversersReducer } from './conversersState';

export const messagingReducer = combineReducers({
  conversations: conversationsReducer,
  conversationThread: conversationThreadReducer,
  conversers: conversersReducer,
  conversationRows: conversationRowsReducer,
});
