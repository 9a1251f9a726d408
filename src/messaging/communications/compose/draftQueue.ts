import { shallowEqual } from 'react-redux';
import { InDoubt, isUnanswered } from '../../../main/rest/changes';
import type { DraftMessage, DraftMessageFields } from './draftMessage';

/** What the queue asks of the service. The draft has its id, unless it is created. */
export interface DraftRequests {
  /** Gives the id. */
  create: (draft: DraftMessage) => Promise<number>;
  /** Gives false when it is no draft any more: another device has sent or deleted it. */
  update: (draft: DraftMessage) => Promise<boolean>;
  /** Where no answer comes, `hasArrived` tells whether it has gone out all the same. */
  send: (draft: DraftMessage, hasArrived: () => Promise<boolean>) => Promise<unknown>;
  remove: (id: number) => Promise<unknown>;
  /** As it is held now; absent when it has been sent. */
  fetch: (id: number) => Promise<DraftMessage | undefined>;
  /** Which of these tries has gone out; absent while it is a draft. */
  findSent: (id: number, tries: DraftMessage[]) => Promise<DraftMessage | undefined>;
}

/** So long after the last letter the draft is saved. */
const PAUSE = 200;

/** So long who leaves waits for the draft to be saved: the line may stand still. */
const PATIENCE = 10_000;

/** What was sent of each draft since it was last saved. Thrown away and arriving late, it isn't news from another device. */
const onTheirWay = new Map<number, DraftMessage[]>();
const isAlike = (one: DraftMessage, other: DraftMessage) =>
  one.text.trim() === other.text.trim() && one.subject.trim() === other.subject.trim();

/**
 * Keeps a draft with the service while it is being written: one request at a time, each with the whole draft as it stands
 * by then. What couldn't be saved stays due. A send that failed may have arrived all the same: the queue looks before it
 * asks for anything else, and `onSent` tells that the message has gone, however that came out.
 */
export class DraftQueue {
  private id: number | undefined;
  /** As the service holds it; absent when that isn't known. */
  private saved: DraftMessage | undefined;
  /** As it was at each send, which may still be on its way. The first one that arrives counts. */
  private tries: DraftMessage[] = [];
  private last: Promise<unknown> = Promise.resolve();
  /** The save that waits for its turn. It takes the draft as it stands by then. */
  private due?: Promise<void>;
  private leaving?: Promise<boolean>;
  private pause?: ReturnType<typeof setTimeout>;
  /** It is being sent or deleted: what was due is dropped. */
  private isEnding = false;
  /** Its form has gone: what couldn't be saved until then was thrown away. */
  private isLeft = false;
  isSent = false;

  /** A draft that was loaded is saved already; a new one is created by the first `save`. */
  constructor(
    private readonly requests: DraftRequests,
    public draft: DraftMessage,
    private readonly onSent: (draft: DraftMessage) => void,
  ) {
    this.id = draft.id;
    if (draft.id) this.saved = draft;
  }

  /** Gives the draft as it is from then on. */
  change(fields: Partial<DraftMessageFields>) {
    this.draft = this.draft.merge(fields);
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.saveIfPossible(), PAUSE);
    return this.draft;
  }

  /** Fails when what stands in the form can't be saved. */
  save() {
    clearTimeout(this.pause);
    this.due ??= this.next(async () => {
      this.due = undefined;
      if (this.isOver() || (this.saved === this.draft && !this.tries.length)) return;
      if (!(await this.hasArrived())) await this.store();
    });
    return this.due;
  }

  /** Takes over what its user has written or sent on another device, unless something unsaved stands here. */
  async follow() {
    const { id, saved } = this;
    // A try that is still on its way may have sent less than stands here.
    const isIdle = () => saved === this.saved && saved === this.draft && !this.tries.length && !this.isOver();
    if (!id || !saved || !isIdle()) return;
    // Beside the queue: nobody who sends or leaves waits for it.
    const held = await this.requests.fetch(id).catch(() => saved);
    if (!isIdle() || (held && onTheirWay.get(id)?.some((sent) => isAlike(sent, held)))) return;
    if (!held) this.finish();
    // The service keeps no blank at the end, behind which its user may go on.
    else this.draft = this.saved = held.text.trim() === saved.text.trim() ? held.set('text', saved.text) : held;
  }

  /** For who leaves: gives whether what stands in the form could be saved in time, however often they ask. */
  saveSoon() {
    this.leaving ??= Promise.race([
      this.save().then(
        () => true,
        () => false,
      ),
      new Promise<boolean>((resolve) => setTimeout(resolve, PATIENCE, false)),
    ]).finally(() => {
      this.leaving = undefined;
    });
    return this.leaving;
  }

  /** What can't be saved now stays due. */
  saveIfPossible() {
    this.save().catch(() => {});
  }

  /** Sends what stands in the form; a failure leaves it a draft. */
  send() {
    return this.end(async () => {
      if (!this.id) await this.store();
      const { id, draft } = this;
      this.saved = undefined;
      this.tries = [...this.tries, draft];
      const hasArrived = async () => (await this.requests.findSent(id ?? 0, this.tries)) === draft;
      await this.requests.send(draft.set('id', id), hasArrived).catch((failure) => {
        // An earlier one may have been quicker, but not this one.
        if (!isUnanswered(failure)) this.tries = this.tries.filter((tried) => tried !== draft);
        throw failure;
      });
      this.finish();
    });
  }

  /** Deletes the draft, also when its id is still on its way. */
  remove() {
    return this.end(async () => {
      if (this.id) await this.requests.remove(this.id);
    });
  }

  /** For a form that has gone. */
  stop() {
    clearTimeout(this.pause);
    this.isLeft = true;
  }

  private isOver() {
    return this.isLeft || this.isEnding || this.isSent;
  }

  private next<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = this.last.then(work);
    this.last = result.catch(() => {});
    return result;
  }

  private async store() {
    const { id, draft } = this;
    if (id) onTheirWay.set(id, [...(onTheirWay.get(id) ?? []), draft]);
    const isUpdated = id && (await this.requests.update(draft.set('id', id)));
    // What is written in one that has gone is a message of its own.
    if (!isUpdated) this.id = await this.requests.create(draft);
    this.saved = draft;
    // All that was sent before it has ended.
    if (id && !this.isLeft) onTheirWay.delete(id);
  }

  private finish() {
    this.isSent = true;
    this.onSent(this.draft);
  }

  private async hasArrived() {
    const { id, tries } = this;
    const isOpen = id && tries.length > 0 && !this.isSent;
    const sent = isOpen && (await this.requests.findSent(id, tries));
    if (sent) {
      this.tries = [];
      if (shallowEqual(sent, this.draft)) this.finish();
      // What has been written since then didn't go with it: it becomes a message of its own.
      else this.id = undefined;
    }
    return this.isSent;
  }

  private async end(work: () => Promise<void>) {
    clearTimeout(this.pause);
    this.isEnding = true;
    try {
      await this.next(async () => {
        if (!(await this.hasArrived())) await work();
      });
    } catch (failure) {
      this.isEnding = false;
      // Without an answer the same once more would only hold up the next try.
      if (!(failure instanceof InDoubt && this.tries.includes(this.draft))) this.saveIfPossible();
      throw failure;
    }
  }
}
