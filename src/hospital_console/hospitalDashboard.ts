import { recordOf } from '../models/record';

/** One hospital console of the calendar menu. */
export class HospitalDashboard extends recordOf<{ id?: number; label: string }>({ id: undefined, label: '' }) {}

/** One way in which a console arranges its rows. */
export class HospitalDashboardLayout extends recordOf<{ id?: number; label: string; isFavorite: boolean }>({
  id: undefined,
  label: '',
  isFavorite: false,
}) {}
