import { ana, ben, emergency } from '../../../models/examples';
import { List } from '../../../models/list';
import { countParticipants, describeGuests, type Guest } from './guests';

const list = new List({ id: 7, accountsCount: 5 });
const group = emergency.set('membersCount', 12);

test.each<[Guest[], string, number]>([
  [[], '0 guests', 0],
  [[group], '12 guests', 12],
  [[list], '5 guests', 0],
  [[ana, group, ben], '2 guests and 1 group', 14],
  [[list, ana, group, group, list, list], '1 guest, 2 groups and 3 lists', 25],
])('guests of case %# are told and counted', (guests, text, participants) => {
  expect(describeGuests(guests)).toBe(text);
  expect(countParticipants(guests)).toBe(participants);
});
