import {
  combineReducers,
  configureStore as createStore,
  type Middleware,
  Tuple,
  type UnknownAction,
} from '@reduxjs/toolkit';
import { navigationReducer } from '../main/navigation/navigationState';
import { networkReducer } from '../main/rest/networkState';
import { authenticationReducer, storeCleared } from '../main/session/authenticationState';
import { sessionReducer } from '../main/session/sessionState';
import type { AsyncAction } from '../main/store/action';

const reduceSlices = combineReducers({
  authentication: authenticationReducer,
  navigation: navigationReducer,
  network: networkReducer,
  session: sessionReducer,
});

export type RootState = ReturnType<typeof reduceSlices>;

export interface AppDispatch {
  <Result>(action: AsyncAction<Result>): Result;
  <Action extends UnknownAction>(action: Action): Action;
}

export const rootReducer: typeof reduceSlices = (state, action) =>
  reduceSlices(storeCleared.type === action.type ? undefined : state, action);

/**
 * Runs asynchronous actions. One that was started before the store was cleared belongs to the session before: what it
 * still dispatches is dropped, or its late answer would land in the next user's store.
 */
const asyncActions: Middleware<unknown, RootState, AppDispatch> = (store) => {
  let session = 0;
  return (next) => (action) => {
    if (typeof action === 'function') {
      const startedIn = session;
      const dispatch = (later: UnknownAction) => (startedIn === session ? store.dispatch(later) : later);
      return action(dispatch, store.getState);
    }
    if ((action as UnknownAction).type === storeCleared.type) session++;
    return next(action);
  };
};

export const configureStore = () =>
  createStore({ reducer: rootReducer, middleware: () => new Tuple(asyncActions), devTools: __DEV__ });
