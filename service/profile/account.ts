/*
 * Changes the signed-in account: its profile, e-mail address, password and portrait. The handlers
 * write directly to the account facts in `me`, and ownAccount then builds the answer from what has
 * been written. A profile save checks names, specialty and the right to change licences first,
 * then applies everything in one assignment.
 */
import { type AccountFacts, ownAccount } from '../contacts/people';
import type { AccountKind, LandingPage, Language, Location, OwnAccount } from '../entities/people';
import type { Preference } from '../entities/session';
import { storeFile } from '../files/files';
import { pictureSize, pictureType } from '../files/pictures';
import { Failure, forbidden, invalid } from '../frame/failure';
import type { Requests, ServiceRequest } from '../frame/request';
import { accountWith, renewToken } from '../session/sessions';
import { changedLicenses, type SentLicense } from './licenses';
import type { Place } from './places';
import { accountKind, specialties, zoneName } from './references';

/** Absent keys leave their values alone. */
interface SavedAccount {
  firstName: string;
  lastName: string;
  language: Language;
  kind: AccountKind | string;
  /** The service's own key of the zone. */
  timezone: string;
  profilePreferences: { key: 'mobileLandingPage'; value: { payload: (LandingPage | null)[] } }[];
  specialty: { mnemonic: string };
  location: Place;
  licenses: SentLicense[];
  communityWelcomeClosed: boolean;
}

/**
 * The s flag lets the dot match line breaks too, so the length rule counts them like other
 * characters. Each of the parts has to be found somewhere: a digit, a capital, a small letter and
 * a sign.
 */
const password = { length: /^.{8,127}$/s, parts: [/\d/, /[A-Z]/, /[a-z]/, /[#?!@$%^&*-]/] };

function locationOf({ formatted_address, address_components }: Place): Location {
  // Takes the first component that carries the type, and null if there is none, so a place without
  // a second area level still gives a complete location.
  const part = (type: string) => address_components.find(({ types }) => types.includes(type))?.short_name ?? null;
  return {
    text: formatted_address,
    country: part('country'),
    areaLevel1: part('administrative_area_level_1'),
    areaLevel2: part('administrative_area_level_2'),
    locality: part('locality'),
  };
}

/**
 * The old specialty survives if the kind stays the same or the new kind requires one. From doctor
 * to pharmacist it is cleared, from doctor to fellow it is kept.
 */
function changedKind(me: AccountFacts, kind: AccountKind | string): Partial<AccountFacts> {
  const { mnemonic, required } = accountKind(typeof kind === 'string' ? kind : kind.mnemonic);
  // The client can't say that there is none any more.
  return mnemonic === me.kind || required.specialty ? { kind: mnemonic } : { kind: mnemonic, specialty: undefined };
}

function save(request: ServiceRequest) {
  const { me, store } = request;
  // The argument doesn't fill in absent keys: a save of the first name alone goes through, which
  // it couldn't if the last name then read ''.
  const saved = request.body<SavedAccount>({
    firstName: '',
    lastName: '',
    timezone: '',
    profilePreferences: [{ key: 'mobileLandingPage', value: { payload: [] } }],
  });
  // An empty list is truthy, so even removing all licences is forbidden here. Without the key the
  // other fields can still be saved.
  if (saved.licenses && me.managedByRecords) throw forbidden();
  if (saved.firstName === '' || saved.lastName === '') throw invalid();
  if (saved.specialty && !specialties.some(({ mnemonic }) => mnemonic === saved.specialty?.mnemonic)) throw invalid();
  const landing = saved.profilePreferences?.find(({ key }) => key === 'mobileLandingPage');
  // Preferences with other keys are carried over, because the assignment below replaces the whole
  // array.
  const others = me.preferences.filter(({ key }) => key !== 'mobileLandingPage');
  // The argument is built completely before anything is written, so an unknown kind or zone, which
  // throws, leaves the account as it was. Later spreads win: a specialty sent along with a kind
  // overrides the one that changedKind clears. A key that is not sent adds nothing, and
  // communityWelcomeClosed can turn true but not back to false.
  Object.assign(me, {
    firstName: saved.firstName ?? me.firstName,
    lastName: saved.lastName ?? me.lastName,
    language: saved.language ?? me.language,
    ...(saved.kind && changedKind(me, saved.kind)),
    ...(saved.timezone && zoneName(saved.timezone) && { timeZone: saved.timezone }),
    ...(landing && { preferences: [...others, landing] }),
    ...(saved.specialty && { specialty: saved.specialty.mnemonic }),
    ...(saved.location && { location: locationOf(saved.location) }),
    ...(saved.licenses && { licenses: changedLicenses(store, me, saved.licenses) }),
    communityWelcomeClosed: me.communityWelcomeClosed || !!saved.communityWelcomeClosed,
  } satisfies Partial<AccountFacts>);
}

export const accountRequests: Requests = {
  'PUT api/v2/account': (request): { account: OwnAccount & { profile_preferences: Preference[] }; token?: string } => {
    const { me, store, session } = request;
    // Has to be read before the save, which changes `me` in place; afterwards the comparison would
    // find no difference and no token would be renewed.
    const { language } = me;
    save(request);
    return {
      account: { ...ownAccount(request), profile_preferences: me.preferences },
      ...(session && me.language !== language && { token: renewToken(store, session) }),
    };
  },

  'PATCH api/v2/account': (request) => {
    const { email } = request.body({ email: '' });
    if (!email || accountWith(request.store, email)) throw new Failure(400, 'Email is already used');
    // Stored beside the current address, which stays in use until the new one is confirmed.
    request.me.unconfirmedEmail = email.toLowerCase();
  },

  'PATCH api/v2.1/account/password': (request) => {
    const { me } = request;
    // The default keeps an absent password from being tested as the text 'undefined'.
    const { current, new: chosen = '', confirmation } = request.body({ current: '', new: '', confirmation: '' });
    if (current !== me.password) throw new Failure(400, { msg: 'Current password is invalid' });
    const isStrong = password.length.test(chosen) && password.parts.every((part) => part.test(chosen));
    if (!isStrong || chosen !== confirmation) throw invalid();
    // The current password is one of the ten, followed by up to nine former ones. The same list is
    // stored as the new history, so the oldest drops out once there are more than ten.
    const last = [me.password, ...me.formerPasswords].slice(0, 10);
    if (last.includes(chosen)) throw new Failure(400, 'Password must differ from the last 10');
    Object.assign(me, { password: chosen, formerPasswords: last });
  },

  'PATCH api/v2/accounts/picture': (request): { account: OwnAccount } => {
    const { picture } = request.body({ picture: { dataUrl: '' } });
    // Decoding base64 doesn't throw on stray characters, so whether these bytes are a picture is
    // decided by the two calls below.
    const bytes = Buffer.from(picture?.dataUrl ?? '', 'base64');
    const contentType = pictureType(bytes);
    const size = pictureSize(bytes);
    // A recognised type is not enough: a picture whose width can't be read, or is 0, is refused
    // before anything is stored.
    if (!contentType || !size.width) throw invalid();
    const file = storeFile(request.store, { name: 'portrait', contentType, bytes: () => bytes, ...size });
    request.me.pictureId = file.id;
    return { account: ownAccount(request) };
  },

  'DELETE api/v2/accounts/picture': (request): { account: OwnAccount } => {
    // Only the reference goes; the stored file is not touched here.
    request.me.pictureId = undefined;
    return { account: ownAccount(request) };
  },
};
