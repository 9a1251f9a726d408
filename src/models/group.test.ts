/*
 * Checks how Group reads the differing shapes of the service's JSON, shortens acronyms, sorts, and
 * swaps one task for its newer self. Most cases parse small objects or altered copies of
 * emergencyJson and compare the result with the shared records.
 */
import { Assignable } from './assignableEvent';
import { cardiology, emergency, emergencyJson } from './examples';
import { Group } from './group';

test.each([
  ['ER-MTL-WEST', 'E-M'],
  ['CARDIOLOGY', 'CAR'],
  ['GI', 'GI'],
  ['A-', 'A-'],
  [undefined, ''],
])('the avatar of %s says %s', (acronym, expected) => {
  expect(new Group({ acronym }).initials()).toBe(expected);
});

// The last row shows that a count of zero is read as no count at all.
test.each([
  [{ membersCount: 45 }, 45],
  [{ account_count: 12 }, 12],
  [{ sizes: { a: 3, b: 4 } }, 7],
  [{ account_count: 0 }, undefined],
])('%j counts %s members', (json, expected) => {
  expect(Group.parse(json).membersCount).toBe(expected);
});

test('a group has its institution, alone or in a list', () => {
  const listed = Group.parse({ ...emergencyJson, healthInstitution: [emergencyJson.healthInstitution] });
  expect(listed.institution).toEqual(emergency.institution);
  expect(emergency.institution?.shortestName).toBe('Quillmere');
  expect(Group.parse({ healthInstitution: [] }).institution).toBeUndefined();
});

test('groups are put in order without disturbing the list that is held', () => {
  // Sorting a frozen array in place would throw, so this passes only while sortByAcronym works on
  // a copy.
  const held = Object.freeze([emergency, cardiology]) as Group[];
  expect(Group.sortByAcronym(held)).toEqual([cardiology, emergency]);
});

test('a task that was taken replaces its old self in its group', () => {
  const group = Group.parse({
    ...emergencyJson,
    availableEvents: [
      { id: 1, groupId: 40, group: { id: 11 }, block: '24H' },
      { id: 2, groupId: 11 },
    ],
  });
  // The first task belongs to the group by its nested group id 11, although its groupId is 40.
  const [night, day] = group.availableEvents ?? [];
  expect(night?.belongsTo(group)).toBe(true);
  expect(night?.isAllDay()).toBe(true);

  const taken = new Assignable({ id: 2, alreadyAssigned: true });
  expect(group.updateAssignableEvent(taken).availableEvents).toEqual([night, taken]);
  // The group itself still holds the old task: only the returned record has the new one.
  expect(group.availableEvents).toEqual([night, day]);
});
