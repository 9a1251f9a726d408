import { type Json, parseText, recordOf } from './record';

interface AccountLocationFields {
  /** The place as it is shown. */
  text?: string;
  /** Two letters; numbers without a country of their own are read as numbers of this one. */
  country?: string;
  /** The province or state, such as "QC". */
  areaLevel1?: string;
  areaLevel2?: string;
  locality?: string;
}

export class AccountLocation extends recordOf<AccountLocationFields>({
  text: undefined,
  country: undefined,
  areaLevel1: undefined,
  areaLevel2: undefined,
  locality: undefined,
}) {
  static parse(json: Json) {
    return new AccountLocation({ ...json, country: parseText(json?.country) });
  }
}
