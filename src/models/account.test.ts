import { Colors } from '../main/theme/colors';
import { Account } from './account';
import { AccountKind } from './accountKind';
import { AccountStatus } from './accountStatus';
import { ana, anaJson, ben, benJson, dan, danJson } from './examples';
import { Timezone } from './timezone';

describe('reading an account', () => {
  test('the session gives all that is known of the user', () => {
    expect(ana).toMatchObject({
      fullName: 'Ana Roy',
      kindId: 1,
      isConfirmed: true,
      startBySunday: true,
      timezone: { tzInfo: 'America/Toronto', mnemonic: 'eastern' },
      formattedLicenses: ['QC - 12345'],
      status: { id: 1, type: 'online' },
    });
    expect(ana.contactMethods[0]?.number).toBe('514-555-0123');
    expect(ana.displayInstitutions()).toBe('Quillmere');
  });

  test.each([
    ['the older spelling', { has_messaging: true }, { hasMessaging: true }],
    ['the truthy one of two spellings', { has_messaging: false, hasMessaging: true }, { hasMessaging: true }],
    ['a missing flag', {}, { hasMessaging: undefined, isConfirmed: false, timezone: undefined }],
    ['a state that confirms', { state: 'confirmed', is_confirmed: false }, { isConfirmed: true }],
    ['a state that does not', { state: 'activated', is_confirmed: false }, { isConfirmed: false }],
    ['half a time zone', { timezoneMnemonic: 'eastern' }, { timezone: { tzInfo: undefined, mnemonic: 'eastern' } }],
  ])('%s', (_, json, expected) => {
    expect({ ...Account.parse(json) }).toMatchObject(expected);
  });

  test('licences of Quebec come first, then the older ones', () => {
    const account = Account.parse({
      licenses: [
        { id: 3, number: 123, territory: 'bc' },
        { id: 9, number: 456, territory: { mnemonic: 'qc' } },
        { id: 1, license: 789, territory: 'on' },
      ],
    });
    expect(account.formattedLicenses).toEqual(['QC - 456', 'ON - 789', 'BC - 123']);
    expect(account.QCLicense?.id).toBe(9);
  });

  test('an account that has been read is read again as it is', () => {
    expect(Account.parse(ana)).toBe(ana);
  });

  test('an assignee shows where they work by name', () => {
    const account = Account.parseAssignee(benJson);
    expect(account.displayInstitutions()).toBe('Quillmere Hospital');
    expect(account.contactMethods).toHaveLength(1);
    expect(account.isConfirmed).toBe(true);
  });
});

test('an account of which only the id is known answers everything', () => {
  const nobody = Account.parse({ id: 5 });
  expect(nobody.initials()).toBe('');
  expect(nobody.displayName()).toBe('');
  expect(nobody.displayKindSpecialty()).toBe('');
  expect(nobody.displayInstitutions()).toBe('');
  expect([nobody.isResident(), nobody.hasKind(), nobody.locationIsQC(), nobody.isMissingQCLicense]).not.toContain(true);
  expect(Account.hasBeenModified(nobody, nobody.set('email', 'a@example.org'))).toBe(true);
});

test('somebody without a first name goes by the last one, also where there is little room', () => {
  const okafor = Account.parse({ lastName: 'Okafor' });
  expect([okafor.displayName(), okafor.shortName(), ben.shortName()]).toEqual(['Okafor', 'Okafor', 'Ben']);
});

const kindTests = ['isDoctor', 'isPhysician', 'isResident', 'isFellow', 'hasPhysicianSpecialties', 'hasKind'] as const;

test.each([
  [{ kind: 'resident3' }, ['isResident', 'hasPhysicianSpecialties', 'hasKind']],
  [{ kind: { mnemonic: 'resident3' } }, ['isResident', 'hasPhysicianSpecialties', 'hasKind']],
  [{ kind: { mnemonic: 'resident10' } }, ['hasKind']],
  [{ kind: 'fellow' }, ['isFellow', 'hasPhysicianSpecialties', 'hasKind']],
  [{ kind: 'nurse', isMD: true }, ['isDoctor', 'hasKind']],
  [{ kind: { mnemonic: 'undefined' } }, []],
])('%j answers yes to %j', (json, expected) => {
  const account = Account.parse(json);
  expect(kindTests.filter((name) => account[name]())).toEqual(expected);
});

test('a registration is complete once its kind is known in full', () => {
  expect(ana.hasCompletedSubscription()).toBe(true);
  expect(Account.parse({ kind: 'doctor' }).hasCompletedSubscription()).toBe(false);
  expect(Account.parse({ kind: { mnemonic: 'undefined' } }).hasCompletedSubscription()).toBe(false);
});

test('a kind is written in full alone, and short beside a specialty', () => {
  const physician = Account.parse({ kind: 'doctor' });
  expect(physician.displayKindSpecialty()).toBe('Physician');
  expect(physician.set('specialty', 'cardiology').displayKindSpecialty()).toMatch(/^MD - cardiology$/i);
});

test('several institutions are shown by their codes', () => {
  const account = Account.parse({ ...anaJson, healthInstitutions: [{ code: 'CHA' }, { code: 'CHB' }] });
  expect(account.displayInstitutions()).toBe('CHA, CHB');
});

test('only two active people with messaging can write to each other', () => {
  expect(ana.canCommunicate(ben)).toBe(true);
  expect(ana.canCommunicate(dan)).toBe(false);
  expect(dan.canBeInvited).toBe(true);
});

test('a Quebec licence is missing only where one is asked for', () => {
  const without = ana.set('licenses', []);
  expect(ana.isMissingQCLicense).toBe(false);
  expect(without.isMissingQCLicense).toBe(true);
  expect(without.set('needsLicense', false).isMissingQCLicense).toBe(false);
});

test('the products decide whether the user has messaging', () => {
  const user = Account.parse(danJson);
  expect(user.parseLoggedAccountsByProducts(['MESSAGING']).hasAccessToMessaging).toBe(true);
  expect(user.parseLoggedAccountsByProducts(['MESSAGING_CHAT']).hasAccessToMessaging).toBe(false);
});

test('a new status replaces the old one; one without a type does not', () => {
  const busy = ana.setStatus({ type: 'busy', custom: 'Rounds' });
  expect(busy.status).toMatchObject({ id: 1, type: 'busy', custom: 'Rounds' });
  expect(busy.status?.getStatusColor()).toBe(Colors.paleTigerOrange);
  expect(ana.setStatus({ custom: 'Rounds' })).toBe(ana);
  expect(AccountStatus.parse({ id: 1 }).type).toBe('offline');
  expect(new AccountStatus({ type: 'asleep' }).getStatusColor()).toBe(Colors.transparent);
});

test.each([
  [{ email: 'other@example.org' }, false],
  [{ lastName: 'Roi' }, true],
  [{ timezone: undefined }, true],
  [{ landingPage: 'chat' }, true],
  [{ specialty: 'undefined' }, true],
])('the profile with %j has something to save: %s', (change, expected) => {
  expect(Account.hasBeenModified(ana, ana.merge(change))).toBe(expected);
});

test.each([
  ['resident4', 'R12345', ['r12345', 'R1234', 'R123456']],
  ['doctor', '12345', ['1234', '123456', ' 12345']],
  ['nurse_practitioner', '1234567', ['12345']],
  ['midwife', '1234', ['12345']],
  ['physiotherapist', 'AB_12', ['', 'AB-12']],
])('licence numbers of the kind %s look like %s', (mnemonic, right, wrong) => {
  const kind = new AccountKind({ mnemonic });
  expect(kind.getLicenseRequiredFormat().test(right)).toBe(true);
  for (const number of wrong) expect(kind.getLicenseRequiredFormat().test(number)).toBe(false);
  expect(kind.getLicenseRequiredLength()).toBe(kind.hasLicenseFormat() ? right.length : 32);
});

test("the account's time zone is found among those on offer", () => {
  const zones = [{ mnemonic: 'pacific' }, { mnemonic: 'eastern', tzinfo: 'America/Toronto' }].map(Timezone.parse);
  expect(Timezone.findCurrentTimezone(zones, ana.timezone)?.tzInfo).toBe('America/Toronto');
  expect(Timezone.findCurrentTimezone(zones, undefined)).toBeUndefined();
});
