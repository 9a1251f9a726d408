import AsyncStorage from '@react-native-async-storage/async-storage';
import moment from 'moment-timezone';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import { playService, signedInStore } from '../../main/testing/service';
import { Account } from '../../models/account';
import { Assignment } from '../../models/assignment';
import { AssignmentSorter } from './assignments/AssignmentSorter';
import { favoriteName, fetchFavorites, unfavoriteName } from './favorites/favoritesActions';
import { getFavoriteNames } from './favorites/groupCalendarFavoritesState';
import { fetchRequirements } from './groupActions';
import { GroupCalendarMenuItem } from './groupCalendarMenuItem';
import { selectDate, setCurrentGroup } from './groupState';

jest.mock('../../main/components/overlays/ToastMessage');
const service = playService();
const [emergency, cardiology] = [
  new GroupCalendarMenuItem({ id: 11, label: 'Emergency' }),
  new GroupCalendarMenuItem({ id: 12, label: 'Cardiology' }),
];
const day = moment('2026-03-10T22:00');

beforeEach(() => AsyncStorage.clear());

test('the people of a day are those of that group only', async () => {
  const store = signedInStore();
  store.dispatch(setCurrentGroup(emergency));
  service.answers['GET api/v2.0.1/groups/11/events/requirements'] = { requirements: [{ id: 1 }] };
  await store.dispatch(fetchRequirements(emergency, day));
  expect(service.asked[0]?.query).toEqual({ start_date: '2026-03-10' });
  const held = () => store.getState().group.requirements.map(({ id }) => id);

  // The menu has been loaded again.
  store.dispatch(setCurrentGroup(new GroupCalendarMenuItem({ id: 11, label: 'Emergency' })));
  expect(held()).toEqual([1]);
  store.dispatch(setCurrentGroup(cardiology));
  expect(held()).toEqual([]);
  await store.dispatch(fetchRequirements(cardiology, day));
  expect(store.getState().group).toMatchObject({ requirementsFailed: true, requirementsDay: undefined });
});

test('coming from another calendar one sees who works today; from another group, the same day', () => {
  const store = signedInStore();
  const shown = () => store.getState().group.selectedDate.format('YYYY-MM-DD');
  const today = shown();
  store.dispatch(setCurrentGroup(emergency));
  store.dispatch(selectDate(day));
  store.dispatch(setCurrentGroup(cardiology));
  expect(shown()).toBe('2026-03-10');
  store.dispatch(setCurrentGroup());
  store.dispatch(setCurrentGroup(emergency));
  expect(shown()).toBe(today);
});

test('an answer that was cut off does not say that nobody works', async () => {
  const store = signedInStore();
  service.answers['GET api/v2.0.1/groups/11/events/requirements'] = {};
  await store.dispatch(fetchRequirements(emergency, day));
  expect(store.getState().group.requirementsFailed).toBe(true);
});

test('a day without anybody stays so when a load that nobody has asked for fails', async () => {
  const store = signedInStore();
  service.answers['GET api/v2.0.1/groups/11/events/requirements'] = { requirements: [] };
  await store.dispatch(fetchRequirements(emergency, day));
  const before = store.getState().group;
  service.answers = {};
  await store.dispatch(fetchRequirements(emergency, day, true));
  expect(store.getState().group).toBe(before);
  await store.dispatch(fetchRequirements(emergency, day));
  expect(store.getState().group.requirementsFailed).toBe(true);
});

test('quick stars change the list of their own group, one after the other', async () => {
  const store = signedInStore();
  store.dispatch(setCurrentGroup(emergency));
  await Promise.all(['Consults', 'Night', 'Consults'].map((name) => store.dispatch(favoriteName(name))));
  expect(getFavoriteNames(store.getState())).toEqual(['Consults', 'Night']);

  store.dispatch(setCurrentGroup(cardiology));
  const reading = store.dispatch(fetchFavorites());
  await store.dispatch(favoriteName('Evening'));
  await reading;
  store.dispatch(setCurrentGroup(emergency));
  await store.dispatch(unfavoriteName('Consults'));
  const key = (label: string) => `${store.getState().session.account?.email}_FAVORITE_NAMES_${label}`;
  expect(await AsyncStorage.getItem(key('Cardiology'))).toBe('["Evening"]');
  expect(await AsyncStorage.getItem(key('Emergency'))).toBe('["Night"]');
});

test('a star that could not be stored stays as it was, and the next one counts', async () => {
  const store = signedInStore();
  store.dispatch(setCurrentGroup(emergency));
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('full'));
  await store.dispatch(favoriteName('Night'));
  expect(getFavoriteNames(store.getState())).toEqual([]);
  expect(ToastMessage).toHaveBeenCalledTimes(1);
  await store.dispatch(favoriteName('Night'));
  expect(getFavoriteNames(store.getState())).toEqual(['Night']);
});

test('people stand in the order of the hospital, if it knows all of them, else by start and name', () => {
  const person = (lastName: string, hour: number, displaySequence?: number) =>
    new Assignment({ account: new Account({ lastName }), startTime: moment({ hour }), displaySequence });
  const namesOf = (people: Assignment[], isOrdered: boolean) =>
    AssignmentSorter.sortAll(people, isOrdered).map(({ account }) => account.lastName);
  const people = [person('Martin', 8, 2), person('dubois', 8, 3), person('Zorn', 7, 1)];
  expect(namesOf(people, true)).toEqual(['Zorn', 'Martin', 'dubois']);
  expect(namesOf(people, false)).toEqual(['Zorn', 'dubois', 'Martin']);
  expect(namesOf([...people, person('Abel', 9)], true)).toEqual(['Zorn', 'dubois', 'Martin', 'Abel']);
});
