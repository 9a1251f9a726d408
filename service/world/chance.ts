const start = 20_260_101;

/** Repeatable chance. Each area draws from a stream of its own, so that more of one changes nothing in the others. */
export class Chance {
  private state: number;

  constructor(area: string) {
    this.state = [...area].reduce((sum, letter) => Math.imul(sum ^ letter.charCodeAt(0), 0x01000193), start);
  }

  /** From 0 up to, and without, 1. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), this.state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  /** A whole number from 0 up to, and without, the limit. */
  below(limit: number): number {
    return Math.floor(this.next() * limit);
  }

  pick<T>(list: readonly T[]): T {
    const element = list[this.below(list.length)];
    if (element === undefined) throw new Error('Nothing to pick from');
    return element;
  }

  /** True in so many cases out of a hundred. */
  percent(cases: number): boolean {
    return this.below(100) < cases;
  }

  shuffled<T>(list: readonly T[]): T[] {
    return list
      .map((element) => ({ element, place: this.next() }))
      .sort((a, b) => a.place - b.place)
      .map(({ element }) => element);
  }
}
