import type { UnknownAction } from '@reduxjs/toolkit';
import { setTimezone } from '../i18n';
import type { PickedPicture } from '../main/platform/photos';
import { warnMessage } from '../main/reporting/errorReporter';
import { Outdated, sendChange } from '../main/rest/changes';
import { signals } from '../main/rest/events';
import { dateTimezoneChanged, getUserToken, validSession } from '../main/session/authenticationState';
import { readOwnAccount } from '../main/session/ownAccount';
import {
  emailUpdated,
  getAllProducts,
  getSessionAccount,
  profileUpdated,
  setLandingPage,
  updateAccount,
  updateLicense,
} from '../main/session/sessionState';
import { UserAPI } from '../main/session/UserAPI';
import { SocketService } from '../main/sockets/SocketService';
import { followAddress, storeToken } from '../main/storage/authStorage';
import type { AsyncAction } from '../main/store/action';
import { Account } from '../models/account';
import { License } from '../models/license';
import type { Json } from '../models/record';
import { ProfileAPI } from './ProfileAPI';
import { kindsFetched, territoriesFetched, timezonesFetched } from './profileState';
import { CrisisAvailability } from './settings/crisisAvailability';

/** Loads what the user may choose from. After a failure the list held before stays. */
export const choices =
  <Choice>(fetch: (token: string) => Promise<Choice[]>, fetched: (choices: Choice[]) => UnknownAction) =>
  (): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(fetched(await fetch(getUserToken(getState()))));
  };

export const fetchAccountKinds = choices(ProfileAPI.fetchAccountKinds, kindsFetched);
export const fetchTerritories = choices(ProfileAPI.fetchTerritories, territoriesFetched);
export const fetchTimezones = choices(ProfileAPI.fetchTimezones, timezonesFetched);

/** Hours are shown in the account's zone from now on, wherever they stand. */
const followTimezone =
  (before?: Account): AsyncAction =>
  (dispatch, getState) => {
    const zone = getSessionAccount(getState())?.timezone?.tzInfo;
    if (zone === before?.timezone?.tzInfo) return;
    setTimezone(zone);
    dispatch(dateTimezoneChanged());
    signals.emit('outdated');
    // What lives on the connection loads anew when it returns.
    SocketService.pause();
    SocketService.resume();
  };

/**
 * Takes the user's account anew: an address may have been confirmed or a licence validated elsewhere. Whatever has
 * changed here meanwhile is newer than the answer. Fails when there is none.
 */
const fetchAccount = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const before = getSessionAccount(getState());
  const answer = await UserAPI.authenticate(getUserToken(getState()));
  const account = readOwnAccount(answer.account, answer.profilePreferences, getAllProducts(getState()));
  await followAddress(account).catch(warnMessage);
  if (getSessionAccount(getState()) !== before || JSON.stringify(account) === JSON.stringify(before)) return;
  dispatch(updateAccount(account));
  dispatch(followTimezone(before));
};

/** As `fetchAccount`, but what can't be had is left for the next time. */
export const refreshAccount = (): AsyncAction<Promise<void>> => (dispatch) => dispatch(fetchAccount()).catch(() => {});

/**
 * Sends a change of the user's account. Its answer counts for the one who asked: after a logout it must not bring the
 * session back. Gives whether it counted.
 */
const change =
  <Answer>(
    send: (token: string, account: Account) => Promise<Answer>,
    accept: (answer: Answer, account: Account) => AsyncAction<unknown>,
  ): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    const current = () => getSessionAccount(getState()) ?? new Account();
    const isSame = () => getUserToken(getState()) === token;
    const answer = await send(token, current()).catch((failure) => {
      if (isSame()) throw failure;
    });
    if (!answer || !isSame()) return false;
    await dispatch(accept(answer, current()));
    return true;
  };

/** What an editor of the profile can change. */
type ProfileChanges = Partial<
  Pick<Account, 'firstName' | 'lastName' | 'kind' | 'specialty' | 'timezone' | 'language' | 'landingPage' | 'licenses'>
>;

/**
 * Saves what an editor has changed. All else goes with it as the service has it by then: what was changed elsewhere stays.
 * Fails when the service refuses; gives whether the user is still the same.
 */
export const updateProfile =
  (changesTo: (account: Account) => ProfileChanges, location?: Json): AsyncAction<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      change(
        (token, opened) => {
          const changes = changesTo(opened);
          const fields = [...Object.keys(changes), location && 'location'] as (keyof Account)[];
          const told = (by: Account) => JSON.stringify(fields.map((field) => by[field]));
          let account = opened;
          return sendChange(
            `account profile: ${JSON.stringify([changes, location])}`,
            () => ProfileAPI.updateProfile(token, account.merge(changesTo(account)), location, 'licenses' in changes),
            async () => {
              const { account: now, profilePreferences } = await UserAPI.authenticate(token);
              const isMade = told(readOwnAccount(now, profilePreferences, [])) !== told(account);
              return isMade && { account: { ...now, profile_preferences: profilePreferences } };
            },
            async () => {
              await dispatch(fetchAccount());
              account = getSessionAccount(getState()) ?? opened;
              if (getUserToken(getState()) !== token) throw new Outdated();
            },
          );
        },
        (answer, before) => async () => {
          const { profile_preferences: preferences, token = answer.token } = answer.account;
          const account = readOwnAccount(answer.account, preferences, getAllProducts(getState()));
          const isRenewed = token && token !== getUserToken(getState());
          // What the new account lets the screens load has to be asked for with it.
          if (isRenewed) {
            dispatch(validSession(token));
            SocketService.updateAuthentication(token);
          }
          dispatch(profileUpdated(account));
          dispatch(setLandingPage(account.landingPage));
          dispatch(followTimezone(before));
          if (isRenewed) await storeToken(token).catch(warnMessage);
        },
      ),
    );

/** As the service has it by now. */
const readAccount = async (token: string) => Account.parse((await UserAPI.authenticate(token)).account);

export const updateEmail = (email: string) =>
  change(
    (token) =>
      sendChange(
        `account address: ${email}`,
        () => ProfileAPI.updateEmail(token, email),
        async () => {
          const { unconfirmedEmail } = await readAccount(token);
          return unconfirmedEmail?.toLowerCase() === email.toLowerCase();
        },
      ),
    (_answer, account) => (dispatch) => dispatch(emailUpdated(account.set('unconfirmedEmail', email))),
  );

/** Asks the service to validate a licence. Its outcome comes by the socket, perhaps before the answer, and then counts. */
export const validateLicense = (id: number) =>
  change(
    (token) =>
      sendChange(
        `account license ${id}: validate`,
        () => ProfileAPI.validateLicense(token, id),
        async () => {
          const { licenses } = await readAccount(token);
          return licenses.find((license) => license.id === id && license.validation?.state);
        },
      ),
    (answer, { licenses }) =>
      (dispatch) => {
        const hasOutcome = licenses.some((license) => license.id === id && license.validation?.state);
        if (!hasOutcome) dispatch(updateLicense(License.parse(answer)));
      },
  );

const changePicture = (send: (token: string) => Promise<Json>) =>
  change(send, (answer, account) => (dispatch) => {
    const { profilePictureUrl } = Account.parse(answer);
    dispatch(updateAccount(account.set('profilePictureUrl', profilePictureUrl)));
  });

export const updatePicture = (picture: PickedPicture) =>
  changePicture((token) =>
    sendChange(`account picture: ${picture.uri}`, () => ProfileAPI.updatePicture(token, picture)),
  );
export const deletePicture = () =>
  changePicture((token) =>
    sendChange(
      'account picture: none',
      () => ProfileAPI.deletePicture(token),
      async () => {
        const { account } = await UserAPI.authenticate(token);
        return !Account.parse(account).profilePictureUrl && account;
      },
    ),
  );

/** The physician's answers during a crisis; the application asks for them no more. */
export const updateCrisisAvailability = (form: CrisisAvailability) =>
  change(
    (token) => {
      const params = CrisisAvailability.parseParams(form);
      const told = JSON.stringify(params);
      return sendChange(
        `account crisis: ${told}`,
        () => ProfileAPI.updateCrisisAvailability(token, params),
        async () => {
          const now = CrisisAvailability.parse(await ProfileAPI.fetchCrisisAvailability(token));
          return JSON.stringify(CrisisAvailability.parseParams(now)) === told;
        },
      );
    },
    (_answer, account) => (dispatch) => dispatch(updateAccount(account.setNeedFillCrisisForm(false))),
  );
