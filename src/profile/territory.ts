import { type Json, recordOf } from '../models/record';
import { Specialty } from './specialty';

interface TerritoryFields {
  mnemonic?: string;
  country?: { mnemonic?: string };
  /** In the user's language; the service tells none. */
  name?: string;
}

/** Whoever issues professional licences: a province, a state or a country. */
export class Territory extends recordOf<TerritoryFields>({ mnemonic: undefined, country: undefined, name: undefined }) {
  static parse({ mnemonic, country }: Json) {
    return new Territory({ mnemonic, country });
  }

  static override areEquals = Specialty.areEquals;
  static compareInAlphabeticalOrder = Specialty.compareInAlphabeticalOrder;
}
