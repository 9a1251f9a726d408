import { attempt } from './failure';

/** A moment, in milliseconds since 1970. Facts hold moments; only answers hold texts. */
export type Instant = number;

/** The service's own time. It can start anywhere and runs on from there. */
export class Clock {
  private readonly ahead: number;
  private setBackTo: Instant | undefined;
  private stopped = false;
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();

  constructor(start: Instant = Date.now()) {
    this.ahead = start - Date.now();
  }

  now(): Instant {
    return this.setBackTo ?? Date.now() + this.ahead;
  }

  /** Does something as if it were another moment: so the past of the hospital is made. */
  at<T>(instant: Instant, action: () => T): T {
    const before = this.setBackTo;
    this.setBackTo = instant;
    try {
      return action();
    } finally {
      this.setBackTo = before;
    }
  }

  /** Does something later, unless the hospital has been reset by then. */
  after(milliseconds: number, action: () => void): void {
    if (this.stopped) return;
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      attempt('Later', action);
    }, milliseconds);
    this.timers.add(timer);
  }

  stop(): void {
    this.stopped = true;
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
  }
}
