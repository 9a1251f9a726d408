import { nowWithTimezone, setTimezone } from '../i18n';
import { loggedOut } from '../main/session/authenticationState';
import { getSessionAccount, updateAccount, updateLicenseState } from '../main/session/sessionState';
import { SocketService } from '../main/sockets/SocketService';
import * as authStorage from '../main/storage/authStorage';
import { playService, signedInStore } from '../main/testing/service';
import { Account } from '../models/account';
import { AccountKind } from '../models/accountKind';
import { License } from '../models/license';
import {
  deletePicture,
  refreshAccount,
  updateEmail,
  updatePicture,
  updateProfile,
  validateLicense,
} from './profileActions';

const service = playService();

const ada = new Account({
  id: 1,
  firstName: 'Ada',
  lastName: 'Moreau',
  email: 'ada@example.org',
  language: 'en',
  kind: new AccountKind({ id: 3, mnemonic: 'doctor', required: { license: true, specialty: true } }),
  specialty: { id: 8, mnemonic: 'cardiology' },
  timezone: { mnemonic: 'eastern', tzInfo: 'America/Toronto' },
  landingPage: 'agenda',
  hasMessaging: true,
  licenses: [new License({ id: 40, number: '12345', territory: { mnemonic: 'qc' } })],
});
const answered = (fields: object) => ({ account: { id: 1, firstName: 'Ada', ...fields } });
/** The user as the service has them. */
const session = (fields: object = {}) => ({
  account: {
    ...ada,
    email: 'confirmed@example.org',
    timezone: 'America/Toronto',
    timezoneMnemonic: 'eastern',
    ...fields,
  },
  profilePreferences: [{ key: 'mobileLandingPage', value: { payload: ['agenda'] } }],
});
beforeEach(() => {
  service.answers['GET api/v2.1/session'] = session();
});
afterEach(() => setTimezone());
const bodies = () => service.asked.flatMap(({ body }) => body ?? []);

test('a save sends what was changed with all else as the service has it by then, licences and city only when they changed', async () => {
  const store = signedInStore(ada);
  service.answers['PUT api/v2/account'] = answered({});
  await store.dispatch(updateProfile(() => ({ firstName: 'Adah' })));
  const whole = {
    id: 1,
    firstName: 'Adah',
    lastName: 'Moreau',
    email: 'confirmed@example.org',
    language: 'en',
    kind: { id: 3, mnemonic: 'doctor', required: { license: true, specialty: true } },
    timezone: 'eastern',
    profilePreferences: [{ key: 'mobileLandingPage', value: { payload: ['agenda'] } }],
    specialty: { mnemonic: 'cardiology' },
  };
  expect(bodies()).toEqual([whole]);

  const city = { formatted_address: 'Laval, QC, Canada' };
  await store.dispatch(updateProfile(() => ({ licenses: [], specialty: undefined, landingPage: undefined }), city));
  expect(bodies()[1]).toMatchObject({ licenses: [], location: city });
  expect(bodies()[1].specialty).toBeUndefined();
  expect(bodies()[1].profilePreferences[0].value.payload).toEqual([null]);
});

test('the saved account keeps what login had computed, and a renewed token serves everything', async () => {
  const store = signedInStore(ada);
  jest.spyOn(SocketService, 'updateAuthentication');
  const storeToken = jest.spyOn(authStorage, 'storeToken').mockResolvedValue();
  const preferences = [{ key: 'mobileLandingPage', value: { payload: ['hospital'] } }];
  service.answers['PUT api/v2/account'] = { ...answered({ profile_preferences: preferences }), token: 'renewed' };
  await store.dispatch(updateProfile(() => ({ landingPage: 'hospital' })));
  expect(getSessionAccount(store.getState())).toMatchObject({ isConfirmed: true, landingPage: 'hospital' });
  expect(store.getState().session.landingPage).toBe('hospital');
  expect(store.getState().authentication.token).toBe('renewed');
  expect(SocketService.updateAuthentication).toHaveBeenCalledWith('renewed');
  expect(storeToken).toHaveBeenCalledWith('renewed');
});

test('an answer that comes after the logout changes nothing', async () => {
  const store = signedInStore(ada);
  const answer = service.hold('PUT api/v2/account');
  const saving = store.dispatch(updateProfile(() => ({ language: 'fr_CA' })));
  while (bodies().length === 0) await new Promise(setImmediate);
  store.dispatch(loggedOut());
  answer({ ...answered({ language: 'fr_CA' }), token: 'renewed' });
  expect(await saving).toBe(false);
  expect(store.getState().authentication).toMatchObject({ authenticated: false, token: '' });
  expect(getSessionAccount(store.getState())?.language).toBe('en');
});

test('a refused save fails and leaves the account alone', async () => {
  const store = signedInStore(ada);
  service.answers['PUT api/v2/account'] = 403;
  await expect(store.dispatch(updateProfile(() => ({ firstName: 'Adah' })))).rejects.toMatchObject({ status: 403 });
  expect(getSessionAccount(store.getState())?.firstName).toBe('Ada');
});

const pendingLicense = { id: 40, number: '12345', territory: { mnemonic: 'qc' }, validation: { state: 'pending' } };
test.each([
  ['a name', 'PUT api/v2/account', () => updateProfile(() => ({ firstName: 'Adah' })), { firstName: 'Adah' }],
  ['an address', 'PATCH api/v2/account', () => updateEmail('New@example.org'), { unconfirmedEmail: 'new@example.org' }],
  ['a validation', 'POST api/v2/account/license/validation', () => validateLicense(40), { licenses: [pendingLicense] }],
  ['a deleted picture', 'DELETE api/v2/accounts/picture', deletePicture, { profilePictureUrl: null }],
])('%s whose answer got lost is saved when the service has it, else it fails', async (_, line, save, made) => {
  const store = signedInStore(ada);
  const before = session({ profilePictureUrl: 'https://pictures/1' });
  service.answers['GET api/v2.1/session'] = before;
  await store.dispatch(refreshAccount());
  service.answers[line] = 'lost';
  await expect(store.dispatch(save())).rejects.toThrow('Network request failed');

  service.answers[line] = () => {
    service.answers['GET api/v2.1/session'] = session(made);
    return 'lost';
  };
  await store.dispatch(save());
  const changed = Object.keys(made)[0] as keyof Account;
  const held = getSessionAccount(store.getState())?.[changed];
  expect(JSON.stringify(held)?.toLowerCase()).toEqual(
    JSON.stringify(new Account(made as never)[changed])?.toLowerCase(),
  );
});

test('a new address or picture changes only itself', async () => {
  const store = signedInStore(ada);
  service.answers['PATCH api/v2/account'] = {};
  service.answers['PATCH api/v2/accounts/picture'] = { account: { id: 1, profilePictureUrl: 'https://pictures/1' } };
  await store.dispatch(updateEmail('new@example.org'));
  const picture = { data: 'AAAA', width: 500, height: 500, fileName: 'a.jpeg', type: 'image/jpeg', uri: 'a' };
  await store.dispatch(updatePicture(picture));
  const changed = { unconfirmedEmail: 'new@example.org', profilePictureUrl: 'https://pictures/1' };
  expect(getSessionAccount(store.getState())).toEqual(ada.merge(changed));
  const coords = { height: 500, scaleX: 0.75, scaleY: 0.75, width: 500, x: 0, y: 0 };
  expect(service.asked[1]?.body).toEqual({ picture: { coords, dataUrl: 'AAAA', file: {} } });
});

test('the account is taken anew, unless something has changed here meanwhile', async () => {
  const store = signedInStore(ada);
  const address = () => getSessionAccount(store.getState())?.email;
  const answer = service.hold('GET api/v2.1/session');
  const refreshing = store.dispatch(refreshAccount());
  store.dispatch(updateLicenseState('validated', '2027-01-04T15:02:00Z'));
  answer(session());
  await refreshing;
  expect(address()).toBe('ada@example.org');

  await store.dispatch(refreshAccount());
  expect(address()).toBe('confirmed@example.org');
  service.answers['GET api/v2.1/session'] = 500;
  await store.dispatch(refreshAccount());
  expect(address()).toBe('confirmed@example.org');
});

test('the outcome of a validation counts, also when it overtakes the answer to the request', async () => {
  const unseen = new License({ id: 40, number: '12345', territory: { mnemonic: 'qc' }, validation: undefined });
  const store = signedInStore(ada.set('licenses', [unseen]));
  const state = () => getSessionAccount(store.getState())?.licenses[0]?.validation?.state;
  const pending = { ...unseen, validation: { state: 'pending', createdAt: '2027-01-04T15:02:00Z' } };
  const answer = service.hold('POST api/v2/account/license/validation');
  const asking = store.dispatch(validateLicense(40));
  store.dispatch(updateLicenseState('validated', '2027-01-04T15:02:03Z'));
  answer(pending);
  await asking;
  expect(state()).toBe('validated');

  store.dispatch(updateAccount(ada.set('licenses', [unseen])));
  service.answers['POST api/v2/account/license/validation'] = pending;
  await store.dispatch(validateLicense(40));
  expect(state()).toBe('pending');
});

test('hours follow a zone that was chosen elsewhere', async () => {
  const store = signedInStore(ada);
  service.answers['GET api/v2.1/session'] = session({ timezone: 'Europe/Paris', timezoneMnemonic: 'western_europe' });
  await store.dispatch(refreshAccount());
  expect(nowWithTimezone().tz()).toBe('Europe/Paris');
});
