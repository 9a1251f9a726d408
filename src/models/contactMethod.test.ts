/*
 * Checks how a contact number is judged, shown and dialled. These paths share one reading of the
 * text for a country: a valid number is formatted, any other text is used as typed. The country
 * comes from the number first and its owner second, while the group only influences whether the
 * prefix is shown.
 */
import { AccountLocation } from './accountLocation';
import { ContactMethod, ContactMethodKind } from './contactMethod';
import { ana, emergency, mobileJson } from './examples';

const mobile = ContactMethod.parse(mobileJson);

// Parsing passes an explicit undefined for the missing hospitalId, which replaces the default 1317
// instead of falling back to it.
test('what the service leaves out gets safe values, and a new number those of the editor', () => {
  expect(ContactMethod.parse({ kind: 'mobile' })).toMatchObject({
    number: '',
    displaySequence: 0,
    visibility: 'registry_only',
    hospitalId: undefined,
    kind: { mnemonic: 'mobile' },
  });
  expect(new ContactMethod()).toMatchObject({ hospitalId: 1317, consoleEnabled: true, visibility: undefined });
});

// Neither "1" nor "124" is a country code that the number can be read with, so the typed digits
// are shown and dialled unchanged.
test('digits that come without quotes can be called, and their owner’s country be a damaged one', () => {
  const unquoted = ContactMethod.parse({ kind: 'mobile', number: 5145550123, extension: 12, countryCode: 1 });
  const owner = ana.set('location', AccountLocation.parse({ country: 124 }));
  expect(unquoted).toMatchObject({ number: '5145550123', extension: '12', countryCode: '1' });
  expect([unquoted.parseNumber(owner), unquoted.getAddress(owner)]).toEqual(['5145550123', 'tel:5145550123']);
  expect(unquoted.set('countryCode', undefined).parseNumber(owner)).toBe('5145550123');
});

// Validity doesn't consult the owner, so without a country code only a number with its own prefix
// passes.
test.each([
  ['a number of its country', {}, true],
  ['no number', { number: '' }, false],
  ['too few digits', { number: '555-0123' }, false],
  ['a number of an unknown country', { countryCode: undefined }, false],
  ['an international number', { number: '+1 514 555 0123', countryCode: undefined }, true],
  ['no kind', { kind: new ContactMethodKind() }, false],
])('%s is valid or not', (_, change, expected) => {
  expect(mobile.merge(change).isValid()).toBe(expected);
});

test('a number shows its country only where it is another one', () => {
  const abroad = emergency.set('territory', { countryCode: 'FR' });
  const bare = mobile.set('countryCode', undefined);
  expect(mobile.parseNumber()).toBe('(514) 555-0123');
  expect(bare.parseNumber(ana, emergency)).toBe('(514) 555-0123');
  expect(bare.parseNumber(ana, abroad)).toBe('+1 514 555 0123');
  // Its national form, read back in the country of mobile, doesn't lead to the same number, so the
  // prefix stays even without a group.
  expect(mobile.set('number', '+33612345678').parseNumber(ana)).toBe('+33 6 12 34 56 78');
  expect(mobile.set('number', '*77 4').parseNumber(ana, abroad)).toBe('*77 4');
});

// An unencoded "#" would start a fragment and be lost from the dialled text.
test.each([
  ['514-555-0123', 'tel:+15145550123'],
  ['*77 4', 'tel:*77%204'],
  ['613#', 'tel:613%23'],
])('%s is dialled as %s', (number, address) => {
  expect(mobile.set('number', number).getAddress(ana)).toBe(address);
});

// Translated names decide: by mnemonic, "codepager" would come before "home".
test('kinds are ordered by their names', () => {
  const kinds = ['codepager', 'home', 'pager', 'private_line'].map(ContactMethodKind.parse);
  expect(kinds.sort(ContactMethodKind.compareByName).map(({ mnemonic }) => mnemonic)).toEqual([
    'home',
    'codepager',
    'pager',
    'private_line',
  ]);
});
