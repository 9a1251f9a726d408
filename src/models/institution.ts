/*
 * Holds a health institution as a record, read from JSON in which empty texts become undefined.
 */
import { type Json, recordOf } from './record';

interface InstitutionFields {
  id: number;
  address?: string;
  city?: string;
  /** The health cluster that the institution belongs to. */
  clusterName?: string;
  code?: string;
  name: string;
  membersCount?: number;
  postalCode?: string;
  shortName?: string;
}

export class Institution extends recordOf<InstitutionFields>({
  id: 0,
  address: undefined,
  city: undefined,
  clusterName: undefined,
  code: undefined,
  name: '',
  membersCount: undefined,
  postalCode: undefined,
  shortName: undefined,
}) {
  /**
   * Empty texts are skipped like absent ones: without a shortName, "Quillmere Health" would come
   * before "Quillmere Hospital".
   */
  get shortestName() {
    return this.shortName || this.clusterName || this.name;
  }

  static parse(json: Json) {
    // An instance is returned unchanged; reading it again would lose membersCount, which is taken
    // from accountsCount.
    if (json instanceof Institution) return json;
    return new Institution({
      id: json.id,
      address: json.address || undefined,
      city: json.city || undefined,
      clusterName: json.clusterName || undefined,
      code: json.code || undefined,
      name: json.name,
      membersCount: json.accountsCount,
      postalCode: json.postalCode || undefined,
      shortName: json.shortName || undefined,
    });
  }
}
