import { recordOf } from '../models/record';

/** One request for help that the user has sent. */
export class CustomerRequest extends recordOf<{ id?: string }>({ id: undefined }) {}
