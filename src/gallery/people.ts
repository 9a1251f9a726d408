import { Account } from '../models/account';
import { ana, ben, cleo, dan } from '../models/examples';

const person = (id: number, firstName: string, lastName: string, fields: object = {}) =>
  new Account({ ...ben, id, firstName, lastName, fullName: `${firstName} ${lastName}`, ...fields });

/** Everybody that the gallery shows, the longest names among them. */
export const people = [
  person(21, 'Camille', 'Archambault'),
  ana,
  person(23, 'Marie-Antoinette', 'Beauchamp-Lafontaine de Montarville', { kind: ana.kind }),
  ben,
  person(25, 'Sofia', 'Bergström', { kind: cleo.kind }),
  cleo,
  dan,
  person(27, 'Jérôme', 'Delorme', { kind: ana.kind }),
];
