import { type ContactMethod, type ContactMethodKind, ContactMethodKindFormattable } from '../../models/contactMethod';
import type { CoordinateChanges } from './coordinatesActions';
import { formatNumber, plainNumber } from './phoneFormat';

export const isTelephone = ({ mnemonic = '' }: ContactMethodKind) => ContactMethodKindFormattable.includes(mnemonic);
export const isMobile = ({ mnemonic }: ContactMethodKind) => mnemonic === 'mobile';

/** One more than have a field for it: the service may offer it. */
const keepsExtension = ({ mnemonic = '' }: ContactMethodKind) =>
  ['work', 'home', 'fixed_line', 'private_line'].includes(mnemonic);

export const shownNumber = ({ kind, number }: ContactMethod, country?: string) =>
  isTelephone(kind) ? formatNumber(number, country) : number;

/** The fields that another kind brings with it. Back from a mistake, the telephone number is whole again. */
export function changeKind(
  { kind: former, number }: ContactMethod,
  { telephone }: CoordinateChanges,
  kind: ContactMethodKind,
): CoordinateChanges {
  if (isTelephone(former) === isTelephone(kind)) return { kind };
  if (isTelephone(former)) return { kind, number: plainNumber(number), telephone: number };
  return telephone && number === plainNumber(telephone) ? { kind, number: telephone } : { kind };
}

/**
 * What a save changes. A number that nobody has touched stays as the service has it, also where it shows otherwise. A kind
 * that was chosen by mistake costs nothing: only the last one decides.
 */
export const numberToSave = (
  coordinate: ContactMethod,
  changes: CoordinateChanges,
  country?: string,
): CoordinateChanges => ({
  ...changes,
  countryCode: country,
  ...(changes.number !== undefined && { number: shownNumber(coordinate, country) }),
  ...(changes.kind && !keepsExtension(changes.kind) && { extension: '' }),
  ...(changes.kind && !isMobile(changes.kind) && { communicationPreference: 'none' }),
});
