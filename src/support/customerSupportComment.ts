import { recordOf } from '../models/record';

/** One message of the exchange about a request for help. */
export class CustomerSupportComment extends recordOf<{ id?: string }>({ id: undefined }) {}
