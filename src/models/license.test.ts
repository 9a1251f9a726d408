/*
 * Checks which licences count as valid, never validated, equal or modified, and in what order they
 * are listed. The small helper below builds them through License.parse, so the reading of a plain
 * territory code is covered as well.
 */
import { License } from './license';

const license = (territory: string, id?: number, number: string | number = '12345') =>
  License.parse({ id, number, territory });

test.each([
  ['12345', true],
  ['00', true],
  ['0', false],
  ['7', false],
  ['', false],
  [undefined, false],
])('the number %j is valid: %s', (number, expected) => {
  expect(License.parse({ number, territory: 'qc' }).isValid()).toBe(expected);
  // Without a territory even a good number is not valid.
  expect(License.parse({ number }).isValid()).toBe(false);
});

test('a licence that was never validated differs from one that is being written', () => {
  expect(license('qc').isMissingValidation()).toBe(true);
  expect(new License().isMissingValidation()).toBe(false);
  expect(License.parse({ validation: { state: 'api_error' } }).hasAPIError()).toBe(true);
});

// Neither territory yields a text, so the part before the dash stays empty instead of throwing.
test('a licence whose territory has no code leaves its account readable', () => {
  for (const territory of [{ id: 3 }, { mnemonic: { en: 'Quebec' } }])
    expect(License.formatLicenses([License.parse({ number: '12345', territory })])).toEqual([' - 12345']);
});

test('those of Quebec stand first, each group by id', () => {
  // By id alone the order would be 2, 3, 5, 7.
  const sorted = License.sort([license('on', 5), license('qc', 7), license('bc', 2), license('qc', 3)]);
  expect(sorted.map(({ id }) => id)).toEqual([3, 7, 2, 5]);
});

test('lists differ by what their licences say, place by place', () => {
  const [qc, on] = [license('qc', 1), license('on', 2)];
  // Ids 1 and 8 differ, but the number and territory agree, so nothing was modified.
  expect(License.haveBeenModified([qc, on], [license('qc', 8), on])).toBe(false);
  expect(License.haveBeenModified([qc, on], [on, qc])).toBe(true);
  expect(License.haveBeenModified([qc], [qc, on])).toBe(true);
  expect(License.haveBeenModified([qc], [license('qc', 1, '54321')])).toBe(true);
  // No list and an empty list are different.
  expect(License.haveBeenModified(undefined, [])).toBe(true);
  expect(License.haveUniqueTerritories([qc, on])).toBe(true);
  expect(License.haveUniqueTerritories([qc, license('qc', 8)])).toBe(false);
});
