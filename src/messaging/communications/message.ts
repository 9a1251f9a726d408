import { recordOf } from '../../models/record';

/** One secure message, with its comments when it was opened. */
export class Message extends recordOf<{ id?: number }>({ id: undefined }) {}
