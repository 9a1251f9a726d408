import { recordOf } from '../../models/record';

/** One post inside a secure message. */
export class Comment extends recordOf<{ id?: number }>({ id: undefined }) {}
