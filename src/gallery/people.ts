import { Account } from '../models/account';
import { AccountStatus } from '../models/accountStatus';
import { ana, ben, cleo, dan } from '../models/examples';

const person = (id: number, firstName: string, lastName: string, fields: object = {}) =>
  new Account({ ...ben, id, firstName, lastName, fullName: `${firstName} ${lastName}`, ...fields });

/** Everybody that the gallery shows, the longest names among them. */
export const people = [
  person(21, 'Camille', 'Archambault', { status: new AccountStatus({ id: 21, type: 'absent' }) }),
  ana,
  person(23, 'Marie-Antoinette', 'Beauchamp-Lafontaine de Montarville', { kind: ana.kind }),
  ben,
  person(25, 'Sofia', 'Bergström', { kind: cleo.kind, status: undefined }),
  cleo,
  dan,
  person(27, 'Jérôme', 'Delorme', { kind: ana.kind }),
];

/** A portrait, so that the gallery needs no service. */
export const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60"><rect width="60" height="60" fill="#BFD8EE"/><circle cx="30" cy="24" r="11" fill="#8D5B3E"/><path d="M8 60a22 22 0 0 1 44 0" fill="#2E8BE0"/></svg>',
)}`;
