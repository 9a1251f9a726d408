import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../store/action';

export interface AuthenticationState {
  /** A session request is in flight. */
  authenticating: boolean;
  /** A session has been loaded; the start and login screens leave for the application when this becomes true. */
  authenticated: boolean;
  /** The last session request failed. */
  networkError: boolean;
  /** The service refused a request because the terms of use aren't accepted. */
  invalidUserAgreement: boolean;
  /** The bearer token of the session, empty without one. */
  token: string;
}

export const defaultAuthenticationState: AuthenticationState = {
  authenticating: false,
  authenticated: false,
  networkError: false,
  invalidUserAgreement: false,
  token: '',
};

export const tokenAuthenticationRequest = action('authentication/TOKEN_AUTHENTICATION_REQUEST');
export const validSession = action('authentication/VALID_SESSION', (token: string) => ({ token }));
export const tokenExpired = action('authentication/TOKEN_EXPIRED');
export const sessionFailed = action('authentication/NETWORK_ERROR');
export const loggedOut = action('authentication/LOGOUT');
export const userAgreementRefused = action('authentication/INVALID_USER_AGREEMENT');
export const userAgreementAccepted = action('authentication/ACCEPT_USER_AGREEMENT');
/** Every slice goes back to its default state; what an earlier session still has under way changes nothing any more. */
export const storeCleared = action('authentication/CLEAR_STORE');
/** The account's time zone has become the default zone: whatever holds a date computes it anew. */
export const dateTimezoneChanged = action('authentication/UPDATE_DATE_TIMEZONE');

export const authenticationReducer = createReducer(defaultAuthenticationState, (builder) => {
  const endSession = (state: AuthenticationState) => {
    state.authenticating = false;
    state.authenticated = false;
    state.token = '';
  };
  builder
    .addCase(tokenAuthenticationRequest, (state) => {
      state.authenticating = true;
      state.authenticated = false;
      state.networkError = false;
    })
    .addCase(validSession, (state, { token }) => {
      state.authenticating = false;
      state.authenticated = true;
      state.token = token;
      state.invalidUserAgreement = false;
    })
    .addCase(loggedOut, endSession)
    .addCase(tokenExpired, endSession)
    .addCase(userAgreementRefused, (state) => {
      state.invalidUserAgreement = true;
    })
    .addCase(userAgreementAccepted, (state) => {
      state.invalidUserAgreement = false;
    })
    .addCase(sessionFailed, (state) => {
      state.authenticating = false;
      state.authenticated = false;
      state.networkError = true;
    });
});

/** Every request to the service takes its token from here. */
export const getUserToken = (state: RootState) => state.authentication.token;
export const getInvalidUserAgreement = (state: RootState) => state.authentication.invalidUserAgreement;
