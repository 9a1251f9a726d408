import { createReducer, createSelector } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { Account } from '../../models/account';
import type { Group } from '../../models/group';
import type { License } from '../../models/license';
import { action } from '../store/action';

export enum LandingPageEnum {
  CHAT = 'chat',
  COMMUNICATION = 'communication',
  AGENDA = 'agenda',
  HOSPITAL = 'hospital',
}

export interface SessionState {
  /** The logged-in user; absent until a session has been loaded. Logout leaves it here, the next login replaces it. */
  account?: Account;
  groups: Group[];
  /** The groups that have a hospital console. */
  consoleGroups: Group[];
  /** Groups whose subscription is unpaid and whose billing isn't disabled. */
  unpaidGroups: Group[];
  /** An opaque value of the session answer, kept for the calendar's menu. */
  remoteToken?: string;
  /** Product codes of the account itself, such as "MESSAGING". */
  accountProducts: string[];
  /** Product codes of each group, by the group's id. */
  groupProducts: Record<string, string[]>;
  /** The products are being loaded again. */
  fetching: boolean;
  /** The first screen chosen in the profile; absent when none was chosen. */
  landingPage?: string;
}

export const defaultSessionState: SessionState = {
  account: undefined,
  groups: [],
  consoleGroups: [],
  unpaidGroups: [],
  remoteToken: undefined,
  accountProducts: [],
  groupProducts: {},
  fetching: false,
  landingPage: undefined,
};

// Actions

export const setAccount = action('session/SET_ACCOUNT', (account: Account) => ({ account }));
export const setGroups = action('session/SET_GROUPS', (groups: Group[]) => ({ groups }));
export const setConsoleGroups = action('session/SET_CONSOLE_GROUPS', (consoleGroups: Group[]) => ({ consoleGroups }));
export const setUnpaidGroups = action('session/SET_UNPAID_GROUPS', (groups: Group[]) => ({ groups }));
export const setRemoteToken = action('session/SET_REMOTE_TOKEN', (remoteToken?: string) => ({ remoteToken }));
export const setAccountProducts = action('session/SET_ACCOUNT_PRODUCTS', (accountProducts: string[]) => ({
  accountProducts,
}));
export const setGroupProducts = action('session/SET_GROUP_PRODUCTS', (groupProducts: Record<string, string[]>) => ({
  groupProducts,
}));
export const setLandingPage = action('session/SET_LANDING_PAGE', (landingPage?: string) => ({ landingPage }));
export const updateAccount = action('session/UPDATE_ACCOUNT', (account: Account) => ({ account }));
export const updateLicense = action('session/UPDATE_LICENSE', (updatedLicense: License) => ({ updatedLicense }));
export const updateLicenseState = action('session/UPDATE_LICENSE_STATE', (licenseState: string, date: string) => ({
  licenseState,
  date,
}));
export const productsRequested = action('session/FETCH_PRODUCTS_REQUEST');
export const productsFetched = action(
  'session/FETCH_PRODUCTS_SUCCESS',
  (sessionProducts: string[], groupProducts: Record<string, string[]>) => ({ sessionProducts, groupProducts }),
);
export const productsFailed = action('session/FETCH_PRODUCTS_FAILURE');

// The profile and the community change the session's account too.
export const profileUpdated = action('profile/UPDATE_PROFILE_SUCCESS', (accountUpdated: Account) => ({
  accountUpdated,
}));
export const emailUpdated = action('profile/UPDATE_EMAIL_SUCCESS', (accountUpdated: Account) => ({ accountUpdated }));
export const communityWelcomeClosed = action('community/CLOSE_COMMUNITY_WELCOME');

// Reducer

export const sessionReducer = createReducer(defaultSessionState, (builder) => {
  const replaceOwnAccount = (state: SessionState, account: Account) => {
    if (Account.areEquals(state.account, account)) state.account = account;
  };
  const changeLicenses = (state: SessionState, change: (license: License) => License) => {
    state.account = state.account?.set('licenses', state.account.licenses.map(change));
  };

  builder
    .addCase(setAccount, (state, { account }) => {
      state.account = account;
    })
    .addCase(setGroups, (state, { groups }) => {
      state.groups = groups;
    })
    .addCase(setConsoleGroups, (state, { consoleGroups }) => {
      state.consoleGroups = consoleGroups;
    })
    .addCase(setUnpaidGroups, (state, { groups }) => {
      state.unpaidGroups = groups.filter((group) => group.recurringBillingType !== 'billing_disabled');
    })
    .addCase(setRemoteToken, (state, { remoteToken }) => {
      state.remoteToken = remoteToken;
    })
    .addCase(setAccountProducts, (state, { accountProducts }) => {
      state.accountProducts = accountProducts;
    })
    .addCase(setGroupProducts, (state, { groupProducts }) => {
      state.groupProducts = groupProducts;
    })
    .addCase(setLandingPage, (state, { landingPage }) => {
      state.landingPage = landingPage;
    })
    .addCase(updateAccount, (state, { account }) => replaceOwnAccount(state, account))
    .addCase(profileUpdated, (state, { accountUpdated }) => replaceOwnAccount(state, accountUpdated))
    .addCase(emailUpdated, (state, { accountUpdated }) => replaceOwnAccount(state, accountUpdated))
    .addCase(communityWelcomeClosed, (state) => {
      state.account = state.account?.set('communityWelcomeClosed', true);
    })
    .addCase(productsRequested, (state) => {
      state.fetching = true;
    })
    .addCase(productsFetched, (state, { sessionProducts, groupProducts }) => {
      state.accountProducts = sessionProducts;
      state.groupProducts = groupProducts;
      state.fetching = false;
    })
    .addCase(productsFailed, (state) => {
      state.fetching = false;
    })
    .addCase(updateLicense, (state, { updatedLicense }) =>
      changeLicenses(state, (license) => (license.id === updatedLicense.id ? updatedLicense : license)),
    )
    .addCase(updateLicenseState, (state, { licenseState, date }) =>
      changeLicenses(state, (license) =>
        license.territory?.mnemonic === 'qc'
          ? license.set('validation', {
              ...license.validation,
              state: licenseState,
              [licenseState === 'validated' ? 'validatedAt' : 'createdAt']: date,
            })
          : license,
      ),
    );
});

// Selectors

export const getSessionAccount = (state: RootState) => state.session.account;
export const getSessionGroups = (state: RootState) => state.session.groups;
export const getSessionConsoleGroups = (state: RootState) => state.session.consoleGroups;
export const getSessionUnpaidGroups = (state: RootState) => state.session.unpaidGroups;
export const getSessionRemoteToken = (state: RootState) => state.session.remoteToken;
export const getAccountProducts = (state: RootState) => state.session.accountProducts;
export const getGroupProducts = (state: RootState) => state.session.groupProducts;
export const getAllProducts = createSelector(getAccountProducts, getGroupProducts, (own, ofGroups) => [
  ...own,
  ...Object.values(ofGroups).flat(),
]);
export const getLandingPage = (state: RootState) => state.session.landingPage;

export const findScheduleGroupById = (state: RootState, id: number) =>
  state.session.groups.find((group) => group.isSchedule && group.id === id);
export const getSessionHubGroups = createSelector(getSessionGroups, (groups) =>
  groups.filter((group) => group.products?.includes('BOOKING_HUB')),
);
