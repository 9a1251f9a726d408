import { type Json, type Mnemonic, recordOf } from '../models/record';

export class Specialty extends recordOf<{ id?: number; mnemonic?: string; name?: string }>({
  id: undefined,
  mnemonic: undefined,
  name: undefined,
}) {
  static parse(json: Json) {
    return new Specialty(json);
  }

  static override areEquals(a?: Mnemonic | null, b?: Mnemonic | null) {
    return a && b ? a.mnemonic === b.mnemonic : !a && !b;
  }

  static compareInAlphabeticalOrder(a: { name?: string }, b: { name?: string }) {
    return (a.name ?? '').toLowerCase().localeCompare((b.name ?? '').toLowerCase());
  }
}
