import { combineReducers } from '@reduxjs/toolkit';
import { messagesMenuReducer } from './messagesMenuState';
import { messagesReducer } from './messagesState';
import { replyReducer } from './replyState';

export const communicationsReducer = combineReducers({
  messages: messagesReducer,
  menu: messagesMenuReducer,
  reply: replyReducer,
});
