import { recordOf } from '../models/record';

/** A file that goes with a request for help or with an answer. */
export class CustomerSupportAttachment extends recordOf<{ id?: string }>({ id: undefined }) {}
