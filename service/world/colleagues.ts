/*
 * Fills the store with the hospital's staff, one account for each id. The fixed rows and the
 * counts per kind and department are laid out as lists first. addColleagues then walks the ids in
 * order, takes a kind, a name and perhaps a place from those lists, draws the rest from one
 * Chance, and hands the finished AccountRow to addAccount. The groups 15, 18, 31 and 32 have to be
 * in the store before, because their memberIds are read or filled here. The ids 91 to 200 stay
 * free, and the logins take theirs from that gap.
 */
import type { Presence } from '../entities/people';
import { accountKind } from '../profile/references';
import type { Store } from '../store';
import { type AccountRow, addAccount, type NumberRow } from './accounts';
import { Chance } from './chance';
import { firstNames, lastNames } from './names';

/**
 * Spread into two of the numbers of person 13. The hospitalId is that of the group which everybody
 * joins in addColleagues.
 */
const registryOfHospital = { managedByAdmin: true, hospitalId: 31, hospitalName: 'Quillmere Hospital' };

/** Colleagues whom tests look up. What a row leaves out is drawn like everybody else's. */
const fixed: AccountRow[] = [
  {
    id: 1,
    firstName: 'Alma',
    lastName: 'Rivard',
    specialty: 'cardiology',
    groups: [11, 12],
    license: { number: '11111', state: 'validated' },
  },
  {
    id: 2,
    firstName: 'Ann',
    lastName: 'Lee',
    specialty: 'cardiology',
    groups: [11, 12],
    present: true,
    presence: { type: 'busy', custom: 'In surgery' },
    numbers: [
      { kind: 'work', number: '5145550002', extension: '4415' },
      { kind: 'mobile', number: '5145550003', communicationPreference: 'sms' },
      { kind: 'pager', number: '5145550004' },
      { kind: 'alphanumeric_pager', number: '5145550005' },
    ],
  },
  {
    id: 3,
    firstName: 'Omar',
    lastName: 'Diaz',
    specialty: 'cardiology',
    groups: [12],
    numbers: [{ kind: 'mobile', number: '2025550143', countryCode: 'US' }],
  },
  { id: 4, firstName: 'Élise', lastName: 'Roy', specialty: 'intensive_care', groups: [13] },
  { id: 5, firstName: 'Zoé', lastName: 'Émond', specialty: 'intensive_care', groups: [13] },
  { id: 6, firstName: 'Anne', lastName: 'emond', specialty: 'radiology', groups: [14] },
  { id: 7, firstName: 'Luc', lastName: 'Dubé', specialty: 'cardiology', groups: [12] },
  {
    id: 8,
    firstName: 'Noah',
    lastName: 'Berg',
    specialty: 'emergency_medicine',
    groups: [11],
    confirmed: false,
    present: false,
  },
  {
    id: 9,
    firstName: 'Ida',
    lastName: 'Lund',
    specialty: 'emergency_medicine',
    groups: [11],
    hasMessaging: false,
    present: false,
  },
  { id: 10, firstName: 'Paul', lastName: 'Sorel', specialty: 'cardiology', groups: [12], movedToOtherMessaging: true },
  { id: 11, firstName: 'Vera', lastName: 'Holm', specialty: 'intensive_care', groups: [13], numbers: [] },
  { id: 12, firstName: 'Igor', lastName: 'Falk', specialty: 'cardiology', groups: [12] },
  {
    id: 13,
    firstName: 'Lea',
    lastName: 'Okafor',
    specialty: 'emergency_medicine',
    groups: [11],
    numbers: [
      { kind: 'work', number: '5145550013', extension: '118' },
      { kind: 'mobile', number: '5145550014', communicationPreference: 'voice' },
      { kind: 'pager', number: '5145550015' },
      { kind: 'home', number: '5145550016', visibility: 'hide' },
      { kind: 'codepager', number: '4471' },
      { kind: 'fax', number: '5145550017' },
      { kind: 'speed_dial', number: '613' },
      { kind: 'private_line', number: '5145550018', visibility: 'registry_only' },
      { kind: 'alphanumeric_pager', number: '5145550019' },
      { kind: 'work', number: '5145550020', ...registryOfHospital },
      { kind: 'pager', number: '5145550021', ...registryOfHospital },
    ],
  },
  { id: 14, firstName: 'Emma', lastName: 'Voss', kind: 'resident2', specialty: 'emergency_medicine', groups: [11] },
  { id: 15, firstName: 'Ravi', lastName: 'Menon', kind: 'resident2', specialty: 'emergency_medicine', groups: [11] },
  { id: 16, firstName: 'Tom', lastName: 'Beck', kind: 'resident1', specialty: 'emergency_medicine', groups: [11] },
];

/** How many there are of each kind, beside the fixed people. */
const kinds: [kind: string, people: number][] = [
  ['doctor', 81],
  ['fellow', 6],
  ['resident1', 5],
  ['resident2', 4],
  ['resident3', 5],
  ['resident4', 4],
  ['resident5', 3],
  ['resident6', 3],
  ['resident7', 2],
  ['nurse_practitioner', 36],
  ['auxiliary_nurse', 9],
  ['extern', 2],
  ['pharmacist', 2],
  ['podiatrist', 1],
  ['midwife', 2],
  ['social_worker', 1],
  ['physiotherapist', 2],
  ['technologist', 2],
  ['psychologist', 1],
  ['assistant', 1],
  ['administrator', 1],
  ['other', 1],
];

/** Where the rest of the staff works: the group, how many people it still needs, and what they are good at. */
const departments: [group: number, people: number, specialty: string][] = [
  [11, 32, 'emergency_medicine'],
  [12, 3, 'cardiology'],
  [13, 16, 'intensive_care'],
  [14, 10, 'radiology'],
  [15, 9, 'internal_medicine'],
];
/**
 * Drawn from for whoever has no place in a department and is no nurse. The counts above give 158
 * physicians and nurses for 70 places, so 88 of them end up without a department.
 */
const elsewhere = ['anesthesiology', 'family_medicine', 'geriatrics', 'general_surgery', 'neurology', 'pediatrics'];

const isNurse = (kind: string) => kind.includes('nurse');
/**
 * The anchors ask for the whole word, with exactly one digit after resident. A kind such as
 * resident10 would not match: it would lose its specialty and stay out of group 18.
 */
const isPhysician = (kind: string) => /^(doctor|fellow|resident\d)$/.test(kind);

/** The 190 people of the hospital, with the ids 1 to 90 and 201 to 300. */
export function addColleagues(store: Store, password: string): void {
  const chance = new Chance('people');
  // One entry per person. The counts add up to 174, which with the 16 fixed people makes the 190
  // ids. Raise a count alone and some entries are never handed out; lower it and the last ids fall
  // back to 'other'.
  const staff = kinds.flatMap(([kind, people]) => Array<string>(people).fill(kind));
  const shuffled = chance.shuffled(staff);
  // Each first name paired with each last name, shuffled once and then read by id, so no two
  // people share an entry. The highest id is 300, so at least 301 pairs are needed; past the end
  // the names would be empty.
  const names = chance.shuffled(firstNames.flatMap((first) => lastNames.map((last) => [first, last] as const)));
  // Not shuffled: the first 32 physicians or nurses go to group 11, the next 3 to group 12, and so
  // on. The mixture of kinds within a department comes from the shuffled staff.
  const places = departments.flatMap(([group, people, specialty]) => Array(people).fill({ group, specialty }));

  const ids = [...Array(90).keys()]
    .map((index) => index + 1)
    .concat([...Array(100).keys()].map((index) => index + 201));
  for (const id of ids) {
    const known = fixed.find((row) => row.id === id);
    const kind = known ? (known.kind ?? 'doctor') : (shuffled.pop() ?? 'other');
    const [firstName, lastName] = names[id] ?? ['', ''];
    const clinical = isPhysician(kind) || isNurse(kind);
    // Only clinical people use up a place. Fixed people bring their groups in their row, so taking
    // a place for them would leave a department short.
    const place = known || !clinical ? undefined : places.shift();
    // A nurse in cardiology uses up a place there but keeps the nursing specialty.
    const specialty = isNurse(kind) ? 'acute_care_nursing' : (place?.specialty ?? chance.pick(elsewhere));
    // known is spread last, so it beats the drawn values key by key. Person 11 ends up without
    // numbers, because an empty list is a value too, and person 8 is not present but keeps a drawn
    // presence.
    const row: AccountRow = {
      id,
      firstName,
      lastName,
      kind,
      specialty: clinical ? specialty : undefined,
      license: accountKind(kind).required.license ? { number: licenseNumber(kind, id), state: 'validated' } : undefined,
      hasPicture: chance.percent(20),
      products: ['MESSAGING', 'MESSAGING_CHAT', 'MESSAGING_HOSPITAL', 'CALENDAR_CHANGE_OWNER'],
      groups: place ? [place.group] : [],
      institutionIds: place?.group === 15 ? [2] : [1],
      numbers: usualNumbers(chance, id),
      ...usualPresence(chance),
      ...known,
    };
    addAccount(store, row, password);
    // The rows name departments at most, so membership of the hospital and of the physicians'
    // association is added here.
    store.group(31).memberIds.add(id);
    if (isPhysician(kind)) store.group(18).memberIds.add(id);
  }

  const west = store.group(32).memberIds;
  for (const id of store.group(15).memberIds) if (id <= 90 || id > 200) west.add(id);
  // Tops the western hospital up to 40 from the ids 261 to 300. With nine there already, 31 are
  // missing, and even if all nine lie in this range, 31 others remain in it.
  for (const id of ids.slice(-40)) if (west.size < 40) west.add(id);
  // An address that nobody else can take.
  store.account(300).email = 'taken@example.org';
}

/** As long as those of the kind have to be. */
function licenseNumber(kind: string, id: number): string {
  // Id 20 would give R20020 for a resident, 2000020 for a nurse, 2020 for a midwife and 20020 for
  // anybody else. The id is added, not appended, so the length is the same for each id up to 300.
  if (kind.startsWith('resident')) return `R${20_000 + id}`;
  if (isNurse(kind)) return String(2_000_000 + id);
  return String(kind === 'midwife' ? 2_000 + id : 20_000 + id);
}

function usualNumbers(chance: Chance, id: number): NumberRow[] {
  // The sum lies between 100 and 199, which makes ten digits in all: id 217 with area 438 gives
  // 4385550117.
  const line = (area: string) => `${area}5550${String(100 + (id % 100)).slice(-3)}`;
  // Ids 17 and 217 end in the same two digits, so the area code has to tell their mobiles apart.
  const numbers: NumberRow[] = [{ kind: 'mobile', number: line(id > 200 ? '438' : '514') }];
  if (chance.percent(60)) numbers.push({ kind: 'work', number: line('450'), extension: String(1000 + id) });
  if (chance.percent(25)) numbers.push({ kind: 'pager', number: line('418') });
  return numbers;
}

/** Two thirds are there. */
function usualPresence(chance: Chance): { present: boolean; presence: Presence } {
  const type = chance.pick(['online', 'online', 'absent', 'busy'] as const);
  const custom = chance.percent(15)
    ? chance.pick(['Back at 2', 'On the ward', 'De retour à 14 h', 'Call my pager'])
    : null;
  // Drawn apart from the type, so somebody who is present can still be 'absent' or 'busy'.
  return { present: chance.percent(67), presence: { type, custom } };
}
