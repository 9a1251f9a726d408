import { recordOf } from '../models/record';

/** Whoever issues professional licences: a province, a state or a country. */
export class Territory extends recordOf<{ mnemonic?: string; country?: string; name?: string }>({
  mnemonic: undefined,
  country: undefined,
  name: undefined,
}) {}
