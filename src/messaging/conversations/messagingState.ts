import { combineReducers } from '@reduxjs/toolkit';
import { conversationRowsReducer } from '../thread/conversationRowsState';
import { conversationThreadReducer } from '../thread/conversationThreadState';
import { conversationsReducer } from './conversationsState';
import { conversersReducer } from './conversersState';

export const messagingReducer = combineReducers({
  conversations: conversationsReducer,
  conversationThread: conversationThreadReducer,
  conversers: conversersReducer,
  conversationRows: conversationRowsReducer,
});
