import { ana, ben } from '../../models/examples';
import { Group } from '../../models/group';
import { License } from '../../models/license';
import {
  defaultSessionState,
  emailUpdated,
  profileUpdated,
  sessionReducer,
  setAccount,
  setUnpaidGroups,
  updateAccount,
  updateLicense,
  updateLicenseState,
} from './sessionState';

const signedIn = sessionReducer(defaultSessionState, setAccount(ana));

test.each([updateAccount, profileUpdated, emailUpdated])("$type changes the user's own account only", (change) => {
  const renamed = ana.set('lastName', 'Roi');
  expect(sessionReducer(signedIn, change(renamed)).account).toBe(renamed);
  expect(sessionReducer(signedIn, change(ben)).account).toBe(ana);
});

test('groups that nobody is billed for are not unpaid', () => {
  const groups = ['paid_by_one', 'billing_disabled', 'paid_by_all'].map(
    (recurringBillingType, id) => new Group({ id, recurringBillingType }),
  );
  expect(sessionReducer(signedIn, setUnpaidGroups(groups)).unpaidGroups).toEqual([groups[0], groups[2]]);
});

test('the service validates the licence of Quebec, and dates what it says of it', () => {
  const licenses = [
    { id: 1, territory: 'qc', validation: { state: 'pending', createdAt: '2027-01-01' } },
    { id: 2 },
  ].map(License.parse);
  const before = sessionReducer(signedIn, setAccount(ana.set('licenses', licenses)));
  const validationAfter = (state: string) =>
    sessionReducer(before, updateLicenseState(state, '2027-06-15')).account?.licenses.map(
      ({ validation }) => validation,
    );

  expect(validationAfter('validated')).toEqual([
    { state: 'validated', createdAt: '2027-01-01', validatedAt: '2027-06-15' },
    undefined,
  ]);
  expect(validationAfter('invalid')).toEqual([{ state: 'invalid', createdAt: '2027-06-15' }, undefined]);

  const corrected = License.parse({ id: 2, number: '54321', territory: 'on' });
  expect(sessionReducer(before, updateLicense(corrected)).account?.licenses).toEqual([licenses[0], corrected]);
});
