/*
 * Holds the fixed lists that a profile chooses from: account kinds, specialties, licence
 * territories and time zones. Mnemonics tie them to the stored accounts, while ids serve the
 * requests that name a kind by number. Looking up an unknown kind or zone by mnemonic throws,
 * whereas an unknown kind id simply leaves the choice of specialties open. Only the zones' offsets
 * depend on the moment, so they are worked out on every call.
 */
import type { AccountKind, Language, TimeZone } from '../entities/people';
import type { Clock } from '../frame/clock';
import { offsetText } from '../frame/time';

/** [mnemonic, needs a licence, needs a specialty], in the order of their ids. */
const kindRows: [string, boolean, boolean][] = [
  ['undefined', false, false],
  ['nurse_practitioner', true, true],
  ['doctor', true, true],
  ['resident1', true, true],
  ['resident2', true, true],
  ['resident3', true, true],
  ['resident4', true, true],
  ['resident5', true, true],
  ['resident6', true, true],
  ['resident7', true, true],
  ['fellow', true, true],
  ['extern', false, false],
  ['auxiliary_nurse', true, true],
  ['pharmacist', false, false],
  ['podiatrist', true, false],
  ['midwife', true, false],
  ['social_worker', false, false],
  ['physiotherapist', false, false],
  ['technologist', false, false],
  ['psychologist', false, false],
  ['assistant', false, false],
  ['administrator', false, false],
  ['other', false, false],
];

/**
 * The id is the position plus one: 'undefined' is 1 and 'doctor' 3. A row inserted in the middle
 * would renumber all that follow.
 */
export const accountKinds: AccountKind[] = kindRows.map(([mnemonic, license, specialty], index) => ({
  id: index + 1,
  mnemonic,
  required: { license, specialty },
}));

export function accountKind(mnemonic: string): AccountKind {
  const kind = accountKinds.find((candidate) => candidate.mnemonic === mnemonic);
  // Throws instead of returning undefined, so callers can read `required` straight away.
  if (!kind) throw new Error(`No account kind ${mnemonic}`);
  return kind;
}

/**
 * The ids are written out here, so the order is free. The ending '_nursing' has a meaning:
 * specialtiesOf uses it to tell nursing from the rest.
 */
export const specialties = [
  { id: 1, mnemonic: 'anesthesiology', en: 'Anesthesiology', fr: 'Anesthésiologie' },
  { id: 2, mnemonic: 'emergency_medicine', en: 'Emergency medicine', fr: "Médecine d'urgence" },
  { id: 3, mnemonic: 'family_medicine', en: 'Family medicine', fr: 'Médecine familiale' },
  { id: 4, mnemonic: 'geriatrics', en: 'Geriatrics', fr: 'Gériatrie' },
  { id: 5, mnemonic: 'intensive_care', en: 'Intensive care', fr: 'Soins intensifs' },
  { id: 6, mnemonic: 'internal_medicine', en: 'Internal medicine', fr: 'Médecine interne' },
  { id: 7, mnemonic: 'radiology', en: 'Radiology', fr: 'Radiologie' },
  { id: 8, mnemonic: 'cardiology', en: 'Cardiology', fr: 'Cardiologie' },
  { id: 9, mnemonic: 'general_surgery', en: 'General surgery', fr: 'Chirurgie générale' },
  { id: 10, mnemonic: 'neurology', en: 'Neurology', fr: 'Neurologie' },
  { id: 11, mnemonic: 'pediatrics', en: 'Pediatrics', fr: 'Pédiatrie' },
  { id: 12, mnemonic: 'acute_care_nursing', en: 'Acute care nursing', fr: 'Soins infirmiers aigus' },
];

/** What somebody of that kind can be trained in, or everything. */
export function specialtiesOf(kindId?: number) {
  const kind = accountKinds.find(({ id }) => id === kindId);
  // No id and an unknown id are treated alike: nothing is narrowed down.
  if (!kind) return specialties;
  // True for 'nurse_practitioner' and 'auxiliary_nurse', the kinds with that word in their
  // mnemonic.
  const isNurse = kind.mnemonic.includes('nurse');
  // Kind 2, a nurse practitioner, gets only acute care nursing; kind 3, a doctor, gets the other
  // eleven; kind 14, a pharmacist, requires no specialty and gets an empty list.
  return specialties.filter(({ mnemonic }) => kind.required.specialty && mnemonic.endsWith('_nursing') === isNurse);
}

/**
 * In small letters, as licences store them, so 'qc' here matches the territory that the licence
 * validation asks for.
 */
const provinces = ['ab', 'bc', 'mb', 'nb', 'nl', 'nt', 'ns', 'nu', 'on', 'pe', 'qc', 'sk', 'yt'];

/** Whoever issues licences. */
export const territories = [
  ...provinces.map((mnemonic) => ({ mnemonic, country: { mnemonic: 'ca' } })),
  ...['be', 'fr', 'us', 'ch'].map((mnemonic) => ({ mnemonic, country: { mnemonic } })),
];

/**
 * Saskatchewan has a row of its own because Regina keeps the same time all year, while Winnipeg
 * moves its clocks: they agree in winter and differ by an hour in summer. The field names go out
 * to clients as they are, since timeZones spreads each row.
 */
const zoneRows = [
  { mnemonic: 'newfoundland', nameEn: 'Newfoundland', nameFR: 'Terre-Neuve', tzinfo: 'America/St_Johns' },
  { mnemonic: 'atlantic', nameEn: 'Atlantic', nameFR: 'Atlantique', tzinfo: 'America/Halifax' },
  { mnemonic: 'eastern', nameEn: 'Eastern', nameFR: 'Est', tzinfo: 'America/Toronto' },
  { mnemonic: 'central', nameEn: 'Central', nameFR: 'Centre', tzinfo: 'America/Winnipeg' },
  { mnemonic: 'saskatchewan', nameEn: 'Saskatchewan', nameFR: 'Saskatchewan', tzinfo: 'America/Regina' },
  { mnemonic: 'mountain', nameEn: 'Mountain', nameFR: 'Rocheuses', tzinfo: 'America/Edmonton' },
  { mnemonic: 'pacific', nameEn: 'Pacific', nameFR: 'Pacifique', tzinfo: 'America/Vancouver' },
  { mnemonic: 'western_europe', nameEn: 'Western Europe', nameFR: "Europe de l'Ouest", tzinfo: 'Europe/Paris' },
];

/**
 * Only a string to the compiler, so a wrong key shows up when zoneName looks for it.
 */
export type ZoneMnemonic = string;

/** The IANA name behind the service's own key. */
export function zoneName(mnemonic: ZoneMnemonic): string {
  const row = zoneRows.find((zone) => zone.mnemonic === mnemonic);
  // Saving a profile relies on this throw to refuse a zone that isn't listed.
  if (!row) throw new Error(`No time zone ${mnemonic}`);
  return row.tzinfo;
}

/**
 * The offset is the one in force at the clock's present time, so Eastern is five hours behind UTC
 * in January and four in July. Any language but 'en' gets the French names.
 */
export function timeZones(clock: Clock, language: Language): TimeZone[] {
  return zoneRows.map((zone) => ({
    ...zone,
    name: language === 'en' ? zone.nameEn : zone.nameFR,
    utcOffset: offsetText(clock.now(), zone.tzinfo),
  }));
}
