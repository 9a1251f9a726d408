import { failureText, InDoubt } from '../../rest/changes';

export interface Words {
  text: string;
  /** Of a change that has failed: it may know better than the text what has become of it. */
  failure?: unknown;
}

/** It takes so long to read that nobody knows whether a change was made, in milliseconds. */
const DOUBT = 5000;

/** What is said, and for how long. */
export function readWords({ text, failure }: Words, time: number) {
  return { text: failureText(failure, text), time: failure instanceof InDoubt ? Math.max(time, DOUBT) : time };
}
