import { recordOf } from '../models/record';

/** One entry of the notification centre. */
export class Notification extends recordOf<{ id?: number }>({ id: undefined }) {}
