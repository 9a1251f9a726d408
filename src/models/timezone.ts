import { type Json, recordOf } from './record';

interface TimezoneFields {
  /** The service's own key of the zone. */
  mnemonic?: string;
  name?: string;
  nameEn?: string;
  nameFR?: string;
  /** The IANA name, such as "America/Toronto". */
  tzInfo?: string;
  utcOffset?: string;
}

/** A time zone that the service offers. */
export class Timezone extends recordOf<TimezoneFields>({
  mnemonic: undefined,
  name: undefined,
  nameEn: undefined,
  nameFR: undefined,
  tzInfo: undefined,
  utcOffset: undefined,
}) {
  isEqual(other?: { mnemonic?: string }) {
    return !!other && other.mnemonic === this.mnemonic;
  }

  static findCurrentTimezone(timezones: Timezone[], current?: { mnemonic?: string }) {
    return timezones.find((timezone) => timezone.isEqual(current));
  }

  static parse(json: Json) {
    if (json instanceof Timezone) return json;
    return new Timezone({ ...json, tzInfo: json.tzinfo });
  }
}
