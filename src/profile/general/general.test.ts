import { playService } from '../../main/testing/service';
import { Account } from '../../models/account';
import { AccountKind } from '../../models/accountKind';
import { AccountLocation } from '../../models/accountLocation';
import { License } from '../../models/license';
import { GooglePlaces } from './GooglePlaces';
import { judgeLicense } from './licenseVerdict';
import { applyChanges, changesToSave, chooseKind } from './profileChanges';

const service = playService();

const kind = (mnemonic: string, license = true) =>
  new AccountKind({ id: mnemonic.length, mnemonic, required: { license, specialty: license } });
const quebec = (number?: string, state?: string) =>
  new License({
    id: 40,
    number,
    territory: { mnemonic: 'qc' },
    validation: state ? { state, createdAt: '2023-03-04T12:00:00Z', validatedAt: '2023-03-05T12:00:00Z' } : undefined,
  });
const ontario = (number: string) => new License({ number, territory: { mnemonic: 'on' } });
const without = (number: string) => new License({ number });

type Facts = Omit<Parameters<typeof judgeLicense>[0], 'license' | 'kind'>;

/** The beginnings of what is said, by kind. */
const said = {
  missing: 'info: Please enter your license number',
  pending: 'warning: In validation since: 04-03-2023',
  taken: 'error: The number you entered has already',
  invalid: 'error: The number you entered does not match',
  failed: 'error: An error occurred during the validation',
  samePlace: 'error: You cannot have more than one license',
};

test.each<[what: string, mnemonic: string, License, Partial<Facts>, says: (keyof typeof said)[], canBeSaved: boolean]>([
  ['a free number', 'doctor', quebec('12345'), { check: 'free' }, [], true],
  ['a number still being compared', 'doctor', quebec('12345'), { check: 'asking' }, [], false],
  ['a taken number', 'doctor', quebec('12345'), { check: 'taken' }, ['taken'], false],
  ['a number that can’t be compared', 'doctor', quebec('12345'), { check: 'failed' }, ['failed'], false],
  ['a number half typed', 'doctor', quebec('123'), {}, [], false],
  ['a number of six digits', 'doctor', quebec('123456'), {}, [], false],
  ['a resident without the letter', 'resident3', quebec('123456'), { check: 'free' }, [], false],
  ['a resident', 'resident3', quebec('R12345'), { check: 'free' }, [], true],
  ['an emptied number', 'doctor', quebec(''), {}, ['missing'], false],
  ['nothing yet, where Quebec is missing', 'doctor', new License(), { lacksQuebec: true }, ['missing'], false],
  ['nothing yet, elsewhere', 'doctor', new License(), {}, [], false],
  ['a number without its place', 'doctor', without('12345'), {}, [], false],
  ['a validated one', 'doctor', quebec('12345', 'validated'), {}, [], true],
  ['one being validated', 'doctor', quebec('12345', 'pending'), {}, ['pending'], false],
  ['a refused one', 'doctor', quebec('12349', 'invalid'), {}, ['invalid'], false],
  ['one whose validation failed', 'doctor', quebec('12348', 'api_error'), {}, ['failed'], false],
  ['a second one of its place', 'doctor', ontario('123456'), { isSamePlace: true }, ['samePlace'], false],
  ['another place, whatever is found there', 'doctor', ontario('AB-12'), { check: 'taken' }, [], true],
  ['a kind that isn’t validated', 'midwife', quebec('12'), { check: 'taken' }, [], true],
  ['no validation at all', 'doctor', quebec('12'), { isValidationOffered: false, check: 'asking' }, [], true],
])('%s', (_, mnemonic, license, facts, says, canBeSaved) => {
  const usual = { isValidationOffered: true, lacksQuebec: false, isSamePlace: false };
  const verdict = judgeLicense({ license, kind: kind(mnemonic), ...usual, ...facts });
  const banners = verdict.banners.map(({ type, message }) => `${type}: ${message}`);
  expect(banners).toEqual(says.map((key) => expect.stringContaining(said[key])));
  expect(verdict.canBeSaved).toBe(canBeSaved);
});

test.each([
  ['doctor', quebec('123'), { maxLength: 5, hasDigitsOnly: true, missingDigits: 2, isMalformed: true }],
  ['doctor', quebec('123456'), { maxLength: 6, missingDigits: 0, isMalformed: true, canBeChecked: false }],
  ['doctor', ontario('12345'), { maxLength: 32, hasDigitsOnly: false, missingDigits: 0, canBeChecked: true }],
  ['doctor', without('12345'), { maxLength: 32, hasDigitsOnly: false, canBeChecked: false }],
  ['resident3', quebec('R1234'), { maxLength: 6, hasDigitsOnly: false, canBeChecked: false }],
  ['midwife', quebec('12'), { maxLength: 4, missingDigits: 2, isMalformed: false, canBeChecked: true }],
  ['doctor', quebec('12345', 'pending'), { isLocked: true, canBeCleared: false, missingDigits: 0 }],
  ['midwife', quebec('1234', 'pending'), { isLocked: false }],
])('the field of a %s allows what %o needs', (mnemonic, license, expected) => {
  const facts = { isValidationOffered: true, lacksQuebec: false, isSamePlace: false };
  expect(judgeLicense({ license, kind: kind(mnemonic), ...facts })).toMatchObject(expected);
});

const nurse = new Account({
  firstName: 'Rosa',
  kind: kind('nurse_practitioner'),
  specialty: { mnemonic: 'acute_care_nursing' },
  location: new AccountLocation({ areaLevel1: 'QC' }),
  licenses: [quebec('1234567', 'validated')],
});

test('the specialty goes with its kind and comes back with it; physicians of all kinds share theirs', () => {
  const pharmacist = applyChanges(nurse, chooseKind(nurse, nurse, kind('pharmacist', false)));
  expect(pharmacist.specialty).toBeUndefined();
  expect(applyChanges(nurse, chooseKind(nurse, pharmacist, kind('nurse_practitioner'))).specialty).toBe(
    nurse.specialty,
  );
  const resident = nurse.merge({ kind: kind('resident1'), specialty: { mnemonic: 'cardiology' } });
  expect(chooseKind(resident, resident, kind('resident2'))).toEqual({ kind: kind('resident2') });
  const retrained = resident.set('specialty', { mnemonic: 'neurology' });
  expect(chooseKind(resident, retrained, kind('resident1'))).toEqual({});
});

test('only a new kind without licences deletes them', () => {
  const licenses = [...nurse.licenses, ontario('222')];
  const pharmacist = { kind: kind('pharmacist', false) };
  expect(changesToSave(nurse, { licenses }, true)).toEqual({ licenses });
  expect(changesToSave(nurse, { licenses, ...pharmacist }, false)).toEqual({ licenses: [], ...pharmacist });
  expect(changesToSave(nurse, { licenses }, false)).toEqual({});
});

test('news of the session reach an open form wherever nothing was changed', () => {
  const changes = { firstName: 'Rose', licenses: [quebec('1234567', 'validated'), ontario('222')] };
  const renewed = nurse.merge({ lastName: 'Nilsen', licenses: [quebec('1234567', 'invalid')] });
  const edited = applyChanges(renewed, changes);
  expect(edited).toMatchObject({ firstName: 'Rose', lastName: 'Nilsen' });
  expect(edited.licenses).toEqual([renewed.licenses[0], ontario('222')]);
  expect(applyChanges(renewed, { licenses: [quebec('7654321')] }).licenses[0]?.validation).toBeUndefined();
});

test('a change of one licence leaves alone what has been done to the others elsewhere', () => {
  const license = (id: number | undefined, mnemonic: string, number: string) =>
    new License({ id, number, territory: { mnemonic } });
  const formerLicenses = [license(1, 'qc', '1234567'), license(2, 'on', '22'), license(3, 'ab', '33')];
  const [first, , third] = formerLicenses as [License, License, License];
  const changes = { formerLicenses, licenses: [license(1, 'qc', '7654321'), third, license(undefined, 'nb', '55')] };
  const numbersBy = (...saved: License[]) =>
    changesToSave(nurse.set('licenses', saved), changes, true).licenses?.map(({ id, number }) => [id, number]);
  // The second was deleted here; the third was changed elsewhere, a fourth added.
  expect(numbersBy(...formerLicenses.slice(0, 2), license(3, 'ab', '34'), license(4, 'mb', '44'))).toEqual([
    [1, '7654321'],
    [3, '34'],
    [undefined, '55'],
    [4, '44'],
  ]);
  // The third was deleted elsewhere; of an earlier try to save the new one only the answer was lost.
  expect(numbersBy(first, license(5, 'nb', '55'))).toEqual([
    [1, '7654321'],
    [5, '55'],
  ]);
});

test('no city found is an answer, a refusal isn’t', async () => {
  const line = 'GET maps/api/place/autocomplete/json';
  service.answers[line] = { status: 'OK', predictions: [{ place_id: 'c1', description: 'Laval, QC, Canada' }] };
  expect(await GooglePlaces.fetchPlaces('laval')).toEqual([{ id: 'c1', description: 'Laval, QC, Canada' }]);
  expect(service.asked[0]).toMatchObject({ query: { input: 'laval', language: 'en', types: '(cities)' } });
  expect(service.asked[0]?.token).toBeUndefined();
  service.answers[line] = { status: 'ZERO_RESULTS', predictions: [] };
  expect(await GooglePlaces.fetchPlaces('nowhere')).toEqual([]);
  service.answers[line] = { status: 'REQUEST_DENIED' };
  await expect(GooglePlaces.fetchPlaces('laval')).rejects.toThrow('REQUEST_DENIED');
});
