import { createReducer } from '@reduxjs/toolkit';
import { action } from '../store/action';

export interface NetworkState {
  /** The last error that the user is told of as a network error. */
  networkError?: unknown;
}

export const defaultNetworkState: NetworkState = { networkError: undefined };

export const networkError = action('app/NETWORK_ERROR', (error: unknown) => ({ error }));

export const networkReducer = createReducer(defaultNetworkState, (builder) => {
  builder.addCase(networkError, (state, { error }) => {
    state.networkError = error;
  });
});
