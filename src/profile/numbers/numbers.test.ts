import { loggedOut } from '../../main/session/authenticationState';
import { type Asked, playService, signedInStore } from '../../main/testing/service';
import { ContactMethod, ContactMethodKind } from '../../models/contactMethod';
import { ana } from '../../models/examples';
import { deleteCoordinate, fetchCoordinates, orderCoordinates, saveCoordinate, type Tries } from './coordinatesActions';
import { changeKind, numberToSave, shownNumber } from './editedNumber';
import { retype } from './phoneFormat';
import { getCoordinates, getCoordinatesManagedByAdmin } from './profileCoordinatesState';

const service = playService();
const LIST = 'GET api/v2/account/contact_methods';
const SAVE = 'PUT api/v2/account/contact_methods';

const mobile = { id: 1, kind: { mnemonic: 'mobile' }, number: '5145550101', extraInformation: 'Day' };
const work = { id: 2, kind: { mnemonic: 'work' }, number: '5145550102', extension: '2210' };
const pager = { id: 3, kind: { mnemonic: 'pager' }, number: '5145550103' };
const kept = { id: 4, kind: 'private_line', number: '5145550104', managedByAdmin: true, hospitalName: 'Quillmere' };
const answer = (...contactMethods: object[]) => ({ contactMethods });
const [ownMobile, ownWork, ownPager] = [mobile, work, pager].map(ContactMethod.parse) as [
  ContactMethod,
  ContactMethod,
  ContactMethod,
];

/** The user has seen three numbers; since then the service has another note, another number and one without a kind. */
async function storeWithOldList() {
  const store = signedInStore(ana);
  service.answers[LIST] = answer(mobile, work, pager, kept);
  await store.dispatch(fetchCoordinates());
  const renamed = { ...mobile, extraInformation: 'Night' };
  service.answers[LIST] = answer(renamed, { id: 5, number: '1' }, work, pager, { ...pager, id: 6 }, kept);
  service.answers[SAVE] = ({ body }: Asked) => answer(...body.contactMethods, kept);
  return store;
}
const sentNumbers = () => service.asked.at(-1)?.body.contactMethods;
const sentIds = () => sentNumbers().map(({ id }: { id?: number }) => id);

test("the hospitals' numbers stand apart, and are never sent", async () => {
  const store = await storeWithOldList();
  expect(getCoordinates(store.getState())?.map(({ id }) => id)).toEqual([1, 2, 3]);
  expect(getCoordinatesManagedByAdmin(store.getState())).toMatchObject({ Quillmere: [{ id: 4 }] });
  await store.dispatch(deleteCoordinate(ownWork));
  expect(sentIds()).toEqual([1, 5, 3, 6]);
  expect(getCoordinates(store.getState())?.map(({ id }) => id)).toEqual([1, 5, 3, 6]);
});

test('each change is made to the list as the service has it by then', async () => {
  const store = await storeWithOldList();
  await store.dispatch(orderCoordinates([ownPager, ownMobile, ownWork]));
  expect(sentIds()).toEqual([3, 5, 1, 2, 6]);
  await store.dispatch(saveCoordinate(ownMobile, { communicationPreference: 'sms' }));
  expect(sentIds()).toEqual([1, 5, 2, 3, 6]);
  expect(sentNumbers()[0]).toMatchObject({ extraInformation: 'Night', communicationPreference: 'sms' });
  await store.dispatch(saveCoordinate(new ContactMethod({ kind: ownWork.kind }), { number: '(514) 555-0199' }));
  expect(sentIds()).toEqual([1, 5, 2, 3, 6, undefined]);
  expect(sentNumbers()[5]).toMatchObject({ kind: { mnemonic: 'work' }, number: '(514) 555-0199' });
  // Deleted elsewhere while it was edited.
  await store.dispatch(saveCoordinate(ownWork.set('id', 9), { extension: '1' }));
  expect(sentNumbers()[5]).toMatchObject({ number: '5145550102', extension: '1' });
  expect(sentIds()).toEqual([1, 5, 2, 3, 6, undefined]);
});

test('two changes follow each other, and an older list no longer counts', async () => {
  const store = await storeWithOldList();
  service.answers[SAVE] = ({ body }: Asked) => {
    service.answers[LIST] = answer(...body.contactMethods);
    return answer(...body.contactMethods);
  };
  const giveOldList = service.hold(LIST);
  const loading = store.dispatch(fetchCoordinates());
  await Promise.all([store.dispatch(deleteCoordinate(ownWork)), store.dispatch(deleteCoordinate(ownPager))]);
  giveOldList(answer(mobile, work, pager));
  await loading;
  expect(getCoordinates(store.getState())?.map(({ id }) => id)).toEqual([1, 5, 6]);
});

test("a refused change fails and leaves the service's list; without that list nothing is sent", async () => {
  const store = await storeWithOldList();
  service.answers[SAVE] = 500;
  await expect(store.dispatch(deleteCoordinate(ownMobile))).rejects.toMatchObject({ status: 500 });
  expect(getCoordinates(store.getState())?.map(({ id }) => id)).toEqual([1, 5, 2, 3, 6]);
  for (const failure of ['lost', { contactMethods: [null] }]) {
    service.asked = [];
    service.answers[LIST] = failure;
    await expect(store.dispatch(deleteCoordinate(ownMobile))).rejects.toBeDefined();
    expect(service.lines()).toEqual([LIST]);
  }
});

test('a row that can’t be read doesn’t hide the other numbers', async () => {
  const store = signedInStore();
  service.answers[LIST] = { contactMethods: [null, mobile] };
  expect(await store.dispatch(fetchCoordinates())).toBe(true);
  expect(getCoordinates(store.getState())?.map(({ id }) => id)).toEqual([1]);
});

test('a new number is there once, also when the answer to its first try was lost', async () => {
  const store = await storeWithOldList();
  const tries: Tries = { numbers: [] };
  const add = (number: string) =>
    store.dispatch(saveCoordinate(new ContactMethod({ kind: ownWork.kind }), { number }, tries));
  service.answers[SAVE] = 'lost';
  await expect(add('5145550102')).rejects.toBeDefined();
  service.answers[LIST] = answer(mobile, work, { ...work, id: 7 });
  service.answers[SAVE] = ({ body }: Asked) => answer(...body.contactMethods);
  await add('5145550102');
  expect(sentIds()).toEqual([1, 2, 7]);
  // Nor does a wrong one stay beside the right one.
  await add('5145550106');
  expect(sentIds()).toEqual([1, 2, 7]);
  expect(sentNumbers()[2]).toMatchObject({ number: '5145550106' });
});

test.each([
  ['a deleted number', () => deleteCoordinate(ownMobile)],
  ['a new order', () => orderCoordinates([ownPager, ownWork, ownMobile])],
  ['a new number', () => saveCoordinate(new ContactMethod({ kind: ownWork.kind }), { number: '5145550199' })],
])('%s is saved though the answer got lost', async (_, change) => {
  const store = await storeWithOldList();
  service.answers[SAVE] = ({ body }: Asked) => {
    service.answers[LIST] = answer(...body.contactMethods.map((number: object, id: number) => ({ id, ...number })));
    return 'lost';
  };
  await store.dispatch(change());
  expect(service.lines().filter((line) => line === SAVE)).toHaveLength(1);
});

test('numbers that come after the logout are dropped', async () => {
  const store = signedInStore(ana);
  const give = service.hold(LIST);
  const loading = store.dispatch(fetchCoordinates());
  store.dispatch(loggedOut());
  give(answer(mobile));
  await loading;
  expect(getCoordinates(store.getState())).toBeUndefined();
});

test('only what was touched is saved, and the last kind decides about its fields', () => {
  const speedDial = new ContactMethodKind({ mnemonic: 'speed_dial' });
  expect(shownNumber(ownWork, 'CA')).toBe('(514) 555-0102');
  expect(numberToSave(ownWork, { publicVisible: true }, 'CA')).toEqual({ publicVisible: true, countryCode: 'CA' });

  const changes = { ...changeKind(ownWork, {}, speedDial), extension: '7' };
  expect(changes.number).toBe('5145550102');
  expect(numberToSave(ownWork.merge(changes), changes, 'CA')).toMatchObject({ number: '5145550102', extension: '' });

  const back = { ...changes, ...changeKind(ownWork.merge(changes), changes, ownWork.kind) };
  expect(numberToSave(ownWork.merge(back), back, 'CA')).toMatchObject({ number: '(514) 555-0102', extension: '7' });
  expect(shownNumber(ownWork.merge({ kind: speedDial, number: '15145550102' }), 'CA')).toBe('15145550102');

  const abroad = ownWork.set('number', '+33 1 45 67 89 01');
  const mistaken = changeKind(abroad, {}, speedDial);
  expect(changeKind(abroad.merge(mistaken), mistaken, ownWork.kind).number).toBe('+33 1 45 67 89 01');
});

/** The caret is a bar. */
test.each([
  ['typed at the end', '(514)', '(514)5|', '(514) 5|'],
  ['a digit deleted in the middle', '(514) 555-0188', '(514) 55|-0188', '(514) 55|0-188'],
  ['another one typed there', '(514) 550-188', '(514) 559|0-188', '(514) 559|-0188'],
  ['a second digit of several alike', '(514) 555-018', '(514) 55|55-018', '(514) 55|5-5018'],
  ['a sign deleted at the end', '(514)', '(514|', '51|'],
  ['a sign deleted in the middle', '(514) 555-0188', '(514) 555|0188', '(514) 55|0-188'],
  ['everything selected and replaced', '(514) 555-0188', '4|', '4|'],
  ['the first sign deleted', '(514) 555', '|514) 555', '|(514) 555'],
  ['pasted with its country', '', '+33145678901|', '+33 1 45 67 89 01|'],
])('%s', (_, before, typed, expected) => {
  const { text, caret } = retype(before, typed.replace('|', ''), typed.indexOf('|'), 'CA');
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(expected);
});
