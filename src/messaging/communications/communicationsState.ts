import { combineReducers } from '@reduxjs/toolkit';
import { messagesMenuReducer } from './messagesMenuState';
import { messagesReducer } from './messagesState';

export const communicationsReducer = combineReducers({ messages: messagesReducer, menu: messagesMenuReducer });
