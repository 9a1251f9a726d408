/*
 * Puts the profile's requests into one table, adding those that just read the reference lists. The
 * tables are merged by spreading, so if two of them had the same key the later would silently
 * replace the earlier.
 */
import type { AccountKind, Specialty, TimeZone } from '../entities/people';
import type { Requests, ServiceRequest } from '../frame/request';
import { accountRequests } from './account';
import { licenseRequests } from './licenses';
import { numberRequests } from './numbers';
import { placesRequests } from './places';
import { accountKinds, specialtiesOf, territories, timeZones } from './references';
import { settingsRequests } from './settings';

/**
 * Without a kind all specialties are listed; a kind that requires none gives an empty list. Names
 * are in English for 'en' and in French for any other language.
 */
const specialtiesFor = ({ me }: ServiceRequest, kind?: number): { specialties: Specialty[] } => ({
  specialties: specialtiesOf(kind).map(({ id, mnemonic, en, fr }) => ({
    id,
    mnemonic,
    name: me.language === 'en' ? en : fr,
  })),
});

export const profileRequests: Requests = {
  'GET api/v2/account/kinds': (): { kinds: AccountKind[] } => ({ kinds: accountKinds }),
  'GET api/v2/account/specialties': (request) => specialtiesFor(request),
  'GET api/v2/account/kinds/{kind}/specialties': (request) => specialtiesFor(request, request.id('kind')),
  'GET api/v2/account/territories': () => ({ territories }),
  'GET api/v2/timezones': ({ store, me }): TimeZone[] => timeZones(store.clock, me.language),
  ...accountRequests,
  ...licenseRequests,
  ...numberRequests,
  ...settingsRequests,
  ...placesRequests,
};
