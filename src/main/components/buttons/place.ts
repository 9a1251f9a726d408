import { createContext } from 'react';

/** Sooner than this nobody has seen what now lies under the finger, in milliseconds. */
export const UNSEEN = 400;
/** Sooner than this nobody has read it. */
const UNREAD = 2500;
/** By less than this a thumb still reaches the same thing. */
export const SAME_PLACE = 16;

/** Where controls lie, as their list or screen knows it: a tap counts for what its user has seen there. */
export class Place {
  private movedAt = Number.NEGATIVE_INFINITY;
  private surprisedAt = Number.NEGATIVE_INFINITY;
  private answered = false;

  /** Something else has come to lie here. */
  move() {
    this.movedAt = performance.now();
  }

  isSeen = () => performance.now() - this.movedAt >= UNSEEN;

  /** Something that nobody has asked for. */
  surprise() {
    this.surprisedAt = performance.now();
  }

  /** Whether that can't have been read yet. It is told once. */
  takeSurprise() {
    const isUnread = performance.now() - this.surprisedAt < UNREAD;
    this.surprisedAt = Number.NEGATIVE_INFINITY;
    return isUnread;
  }

  /** The user has answered what lies here, and expects it to go. */
  setAnswered(answered: boolean) {
    this.answered = answered;
  }

  isAnswered = () => this.answered;
}

export const PlaceContext = createContext<Place | undefined>(undefined);
