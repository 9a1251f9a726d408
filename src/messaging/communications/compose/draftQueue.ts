import type { DraftMessage } from './draftMessage';

/** What the queue asks of the service. The draft has its id, unless it is created. */
export interface DraftRequests {
  /** Gives the id. */
  create: (draft: DraftMessage) => Promise<number>;
  update: (draft: DraftMessage) => Promise<unknown>;
  send: (draft: DraftMessage) => Promise<unknown>;
  remove: (id: number) => Promise<unknown>;
  /** Whether it is no draft any more. */
  isSent: (id: number) => Promise<boolean>;
}

/** So long after the last letter the draft is saved. */
const PAUSE = 200;

/**
 * Keeps a draft with the service while it is being written: one request at a time, each with the whole draft as it stands
 * by then. What couldn't be saved stays due. A send that failed may have arrived all the same: before anything else is
 * asked, the queue looks, and `onSent` tells of it.
 */
export class DraftQueue {
  private id: number | undefined;
  /** As the service holds it; absent when that isn't known. */
  private saved: DraftMessage | undefined;
  private last: Promise<unknown> = Promise.resolve();
  private pause?: ReturnType<typeof setTimeout>;
  /** It is being sent or deleted: what was due is dropped. */
  private isEnding = false;
  private isSent = false;
  /** One send has failed, and may still be on its way. */
  private mayBeSent = false;

  /** A draft that was loaded is saved already; a new one is created by the first `save`. */
  constructor(
    private readonly requests: DraftRequests,
    private draft: DraftMessage,
    private readonly onSent: () => void,
  ) {
    this.id = draft.id;
    if (draft.id) this.saved = draft;
  }

  change(draft: DraftMessage) {
    this.draft = draft;
    this.saveSoon();
  }

  /** Fails when what stands in the form can't be saved. For the beginning, the return of the connection, and leaving. */
  save() {
    clearTimeout(this.pause);
    return this.next(async () => {
      if (this.isEnding || this.isSent || this.saved === this.draft) return;
      if (await this.hasArrived()) return this.onSent();
      await this.store();
    });
  }

  /** Sends what stands in the form; a failure leaves it a draft. */
  send() {
    return this.end(async () => {
      if (!this.id) await this.store();
      const { id, draft } = this;
      this.saved = undefined;
      this.mayBeSent = true;
      await this.requests.send(draft.set('id', id));
      this.isSent = true;
    });
  }

  /** Deletes the draft, also when its id is still on its way. */
  remove() {
    return this.end(async () => {
      if (this.id) await this.requests.remove(this.id);
    });
  }

  /** For a form that goes away without being asked. */
  stop() {
    clearTimeout(this.pause);
  }

  private saveSoon() {
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.save().catch(() => {}), PAUSE);
  }

  private next<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = this.last.then(work);
    this.last = result.catch(() => {});
    return result;
  }

  private async store() {
    const { id, draft } = this;
    if (id) await this.requests.update(draft.set('id', id));
    else this.id = await this.requests.create(draft);
    this.saved = draft;
  }

  private async hasArrived() {
    if (this.mayBeSent && this.id && !this.isSent) this.isSent = await this.requests.isSent(this.id);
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
      this.saveSoon();
      throw failure;
    }
  }
}
