import { type Json, parseId, pick, recordOf } from '../models/record';

/** One hospital console of the calendar menu. */
export class HospitalDashboard extends recordOf<{ id?: number; label: string }>({ id: undefined, label: '' }) {
  isEqual(other?: HospitalDashboard) {
    return !!other && other.id === this.id;
  }

  static parse(json: Json) {
    return new HospitalDashboard({ id: parseId(json.id), label: pick(json, 'label', 'name') });
  }
}

/** One way in which a console arranges its rows. */
export class HospitalDashboardLayout extends recordOf<{ id?: number; label: string; isFavorite: boolean }>({
  id: undefined,
  label: '',
  isFavorite: false,
}) {
  isEqual(other?: HospitalDashboardLayout) {
    return !!other && other.id === this.id;
  }

  static parse(json: Json) {
    return new HospitalDashboardLayout({
      id: parseId(json.id),
      label: pick(json, 'label', 'name'),
      isFavorite: json.is_favorite || false,
    });
  }
}
