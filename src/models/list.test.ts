/*
 * Checks that Contacts sorts without regard to accents or capitals: Émond and emond tie, so the
 * first name puts Anne before Zoé.
 */
import { Account } from './account';
import { Contacts } from './list';

test('people are ordered by last and first name, whatever the accents and capitals', () => {
  const people = [
    ['Émond', 'Zoé'],
    ['emond', 'Anne'],
    ['Dubé', 'Luc'],
  ].map(([lastName, firstName]) => new Account({ lastName, firstName }));
  const contacts = new Contacts().addContacts(people);
  expect(contacts.sortByLastName().map((person) => person.firstName)).toEqual(['Luc', 'Anne', 'Zoé']);
});
