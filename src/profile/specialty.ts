import { recordOf } from '../models/record';

export class Specialty extends recordOf<{ id?: number; mnemonic?: string; name?: string }>({
  id: undefined,
  mnemonic: undefined,
  name: undefined,
}) {}
