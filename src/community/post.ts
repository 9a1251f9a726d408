import { recordOf } from '../models/record';

/** One article that the community shares. */
export class Post extends recordOf<{ id?: number }>({ id: undefined }) {}
