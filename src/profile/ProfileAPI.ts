import type { PickedPicture } from '../main/platform/photos';
import { Client } from '../main/rest/client';
import type { Account } from '../models/account';
import { AccountKind } from '../models/accountKind';
import { ContactMethod, ContactMethodKind } from '../models/contactMethod';
import type { License } from '../models/license';
import { type Json, parseList } from '../models/record';
import { Timezone } from '../models/timezone';
import { Specialty } from './specialty';
import { Territory } from './territory';

/** A missing list is no empty one. */
function parse<T>(rows: Json, parseRow: (row: Json) => T): T[] {
  if (!Array.isArray(rows)) throw new Error('The answer has no list');
  return parseList(rows, parseRow);
}

/** What is asked of the service about the user's own account. */
export const ProfileAPI = {
  fetchAccountKinds: async (token: string) => {
    const { kinds } = await new Client({ endpoint: 'api/v2/account/kinds', token }).get();
    return parse(kinds, (row) => new AccountKind(row));
  },

  fetchTimezones: async (token: string) =>
    parse(await new Client({ endpoint: 'api/v2/timezones', token }).get(), Timezone.parse),

  fetchSpecialties: async (token: string) => {
    const { specialties } = await new Client({ endpoint: 'api/v2/account/specialties', token }).get();
    return parse(specialties, Specialty.parse);
  },

  fetchSpecialtiesByKind: async (token: string, kindId: number) => {
    const endpoint = `api/v2/account/kinds/${kindId}/specialties`;
    return parse((await new Client({ endpoint, token }).get()).specialties, Specialty.parse);
  },

  fetchTerritories: async (token: string) => {
    const { territories } = await new Client({ endpoint: 'api/v2/account/territories', token }).get();
    return parse(territories, Territory.parse);
  },

  /** `whole` fails unless each of them can be read. */
  fetchCoordinates: async (token: string, whole = false) => {
    const { contactMethods } = await new Client({ endpoint: 'api/v2/account/contact_methods', token }).get();
    const numbers = parse(contactMethods, ContactMethod.parse);
    if (whole && numbers.length < contactMethods.length) throw new Error('A number can’t be read');
    return numbers;
  },

  fetchContactMethodKinds: async (token: string) => {
    const { kinds } = await new Client({ endpoint: 'api/v2/account/contact_methods/kinds', token }).get();
    return parse(kinds, ContactMethodKind.parse).sort(ContactMethodKind.compareByName);
  },

  fetchCrisisAvailability: (token: string): Promise<Json> =>
    new Client({ endpoint: 'api/v2/account/crisis_availability', token }).get(),

  updateCrisisAvailability: (token: string, body: Json): Promise<Json> =>
    new Client({ endpoint: 'api/v2/account/crisis_availability', token, body }).post(),

  /** Names the number again when it is somebody else's licence. */
  getMatchingLicense: (token: string, accountId: number, { number = '', territory }: License): Promise<Json> =>
    new Client({
      endpoint: `api/v2/licenses/${encodeURIComponent(number)}`,
      token,
      queryParams: { from: accountId, 'territory[mnemonic]': territory?.mnemonic },
    }).get(),

  validateLicense: (token: string, id: number): Promise<Json> =>
    new Client({ endpoint: 'api/v2/account/license/validation', token, queryParams: { id } }).post(),

  /** The whole profile, but the licences only where they are to be replaced, and the city only when it is a new one. */
  updateProfile: (token: string, account: Account, location?: Json, withLicenses = false): Promise<Json> => {
    const { id, firstName, lastName, email, language, kind, timezone, landingPage, licenses, specialty } = account;
    const mnemonic = typeof specialty === 'object' ? specialty.mnemonic : undefined;
    const body = {
      id,
      firstName,
      lastName,
      email,
      language,
      kind,
      timezone: timezone?.mnemonic,
      profilePreferences: [{ key: 'mobileLandingPage', value: { payload: [landingPage ?? null] } }],
      ...(withLicenses && { licenses }),
      ...(mnemonic && { specialty: { mnemonic } }),
      ...(location && { location }),
    };
    return new Client({ endpoint: 'api/v2/account', token, body }).put();
  },

  /** The new address counts once its owner has confirmed it. */
  updateEmail: (token: string, email: string): Promise<Json> =>
    new Client({ endpoint: 'api/v2/account', token, body: { email } }).patch(),

  updateCoordinates: async (token: string, account: Account, contactMethods: ContactMethod[]) => {
    const body = { account, contactMethods };
    const answer = await new Client({ endpoint: 'api/v2/account/contact_methods', token, body }).put();
    return parse(answer.contactMethods, ContactMethod.parse);
  },

  updatePicture: async (token: string, { data, height, width }: PickedPicture): Promise<Json> => {
    const coords = { height, scaleX: 0.75, scaleY: 0.75, width, x: 0, y: 0 };
    const body = { picture: { coords, dataUrl: data, file: {} } };
    return (await new Client({ endpoint: 'api/v2/accounts/picture', token, body }).patch()).account;
  },

  deletePicture: async (token: string): Promise<Json> =>
    (await new Client({ endpoint: 'api/v2/accounts/picture', token }).delete()).account,

  updatePassword: async (token: string, current: string, chosen: string, confirmation: string) => {
    const body = { current, new: chosen, confirmation };
    const { error } = await new Client({ endpoint: 'api/v2.1/account/password', token, body }).patch();
    // The refusal of somebody who hasn't accepted the terms comes like an answer.
    if (error) throw { status: 403, detail: error };
  },
};
