/*
 * A short row about a person is laid over a full set of usual facts, and the result goes into the
 * store under the row's id. License, numbers, picture and landing page are first turned into the
 * forms an account holds. Groups and consoles aren't kept on the account: its id is added to sets
 * in the groups named, which must therefore exist already.
 */
import type { AccountFacts } from '../contacts/people';
import type { ContactMethod, ContactMethodKind, LandingPage, License, Location } from '../entities/people';
import { storeFile } from '../files/files';
import { hour, timeText } from '../frame/time';
import { usualMessagingSettings } from '../messaging/settings';
import { usualNotificationPreferences } from '../profile/settings';
import type { Store } from '../store';
import { portrait } from './portraits';

/** Somebody as the world's lists tell of them: what is usual is left out. */
export interface AccountRow extends Partial<Omit<AccountFacts, 'licenses' | 'contactMethods'>> {
  id: number;
  firstName: string;
  lastName: string;
  groups?: number[];
  consoles?: number[];
  /** Of Quebec. */
  license?: { number: string; state: 'validated' | 'pending' };
  landingPage?: LandingPage;
  numbers?: NumberRow[];
  hasPicture?: boolean;
}

/**
 * The id is left out because `contactMethod` draws it, and `kind` is the bare mnemonic that it
 * wraps.
 */
export type NumberRow = Partial<Omit<ContactMethod, 'id' | 'kind'>> & { kind: ContactMethodKind; number: string };

export const montreal: Location = {
  text: 'Montreal, QC, Canada',
  country: 'CA',
  areaLevel1: 'QC',
  areaLevel2: null,
  locality: 'Montreal',
};

export function addAccount(store: Store, row: AccountRow, password: string): void {
  // What isn't taken out here stays in `facts` and lands on the account, so a new field that only
  // the row has must be named in this line.
  const { groups = [], consoles = [], numbers = [], license, landingPage, hasPicture, ...facts } = row;
  if (hasPicture) {
    const size = { width: 128, height: 128 };
    // Passed on as a function, so drawing waits until somebody calls it.
    const bytes = () => portrait(row.id);
    facts.pictureId = storeFile(store, { name: 'portrait.png', contentType: 'image/png', bytes, ...size }).id;
  }
  // The facts spread at the end replace the defaults, even with undefined if the row has the key.
  store.accounts.set(row.id, {
    email: emailOf(row),
    unconfirmedEmail: null,
    password,
    formerPasswords: Array.from({ length: 9 }, (_, index) => `Quillmere#${index + 2}`),
    kind: 'doctor',
    confirmed: true,
    hasMessaging: true,
    movedToOtherMessaging: false,
    presence: { type: 'online', custom: null },
    present: false,
    statusTexts: [],
    messagingSettings: { messaging: { ...usualMessagingSettings }, communication: { ...usualMessagingSettings } },
    institutionIds: [1],
    location: montreal,
    licenses: license ? [quebecLicense(store, license)] : [],
    contactMethods: numbers.map((number, index) => contactMethod(store, number, index + 1)),
    language: 'en',
    timeZone: 'eastern',
    weekStartsOnSunday: true,
    products: [],
    preferences: landingPage ? [{ key: 'mobileLandingPage', value: { payload: [landingPage] } }] : [],
    crisisFormDue: false,
    notificationPreferences: usualNotificationPreferences,
    communityWelcomeClosed: true,
    managedByRecords: false,
    terms: 'accepted',
    ...facts,
  });
  for (const id of groups) store.group(id).memberIds.add(row.id);
  // A group without `consoleUserIds` is passed over silently.
  for (const id of consoles) store.group(id).consoleUserIds?.add(row.id);
}

/** "Élise Roy" writes as elise.roy@example.org. */
function emailOf({ firstName, lastName }: AccountRow): string {
  // NFD splits "É" into "E" and a combining accent, which the expression drops. Letters without
  // such a split, like "ø", stay, and so do spaces and hyphens.
  const plain = `${firstName}.${lastName}`.normalize('NFD').replace(/\p{Mn}/gu, '');
  return `${plain.toLowerCase()}@example.org`;
}

function quebecLicense(store: Store, { number, state }: NonNullable<AccountRow['license']>): License {
  const createdAt = timeText(store.clock.now() - 30 * 24 * hour);
  const validatedAt = timeText(store.clock.now() - 29 * 24 * hour);
  // A pending license gets no `validatedAt`, since spreading false adds nothing.
  return {
    id: store.newId('license'),
    number,
    territory: { mnemonic: 'qc' },
    validation: { state, createdAt, ...(state === 'validated' && { validatedAt }) },
  };
}

function contactMethod(store: Store, { kind, ...row }: NumberRow, displaySequence: number): ContactMethod {
  // `number` comes in with the row, which is spread last and so can replace defaults such as the
  // country code.
  return {
    id: store.newId('contactMethod'),
    kind: { mnemonic: kind },
    extension: '',
    extraInformation: '',
    displaySequence,
    countryCode: 'CA',
    communicationPreference: 'none',
    oncallListNumber: true,
    publicVisible: true,
    consoleEnabled: true,
    visibility: 'display',
    managedByAdmin: false,
    hospitalId: null,
    hospitalName: null,
    ...row,
  };
}
