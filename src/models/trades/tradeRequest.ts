import type { Moment } from 'moment-timezone';
import { Account } from '../account';
import { recordOf } from '../record';
import { sharedTime } from '../sharedTime';
import type { Schedule } from './schedule';

/** What a trade is. One request can be several of these: an offer on the marketplace, say, that is an exchange. */
export const TradeRequestTypes = {
  EXCHANGE: 'exchange',
  TRANSFER: 'transfer',
  MARKETPLACE: 'marketplace',
  /** An exchange for a certain shift. */
  CHOSEN_TASK: 'chosen_task',
  /** Several tasks at once. */
  MASS: 'mass',
  ASSIGN: 'assign',
  UNASSIGN: 'unassign',
  EITHER: 'either',
} as const;
export type TradeRequestType = (typeof TradeRequestTypes)[keyof typeof TradeRequestTypes];

export const MarketplaceOfferTypes = { EXCHANGE: 'exchange', TRANSFER: 'transfer', EITHER: 'either' } as const;
export type MarketplaceOfferType = (typeof MarketplaceOfferTypes)[keyof typeof MarketplaceOfferTypes];

interface TradeRequestFields {
  /** The shift on offer. */
  tradedShift?: Schedule;
  comment: string;
  /** Whom the user asks, in the order chosen. */
  participants: Account[];
  /** The shift wanted in return. */
  shiftInExchange?: Schedule;
  /** "either" is an offer on the marketplace. */
  type?: 'exchange' | 'transfer' | 'either';
  /** Only a part of the shift is offered: from `startTime` to `endTime`. */
  splitted: boolean;
  startTime?: Moment;
  endTime?: Moment;
  marketplaceOfferType?: MarketplaceOfferType;
}

/** The trade that the user is composing. */
export class TradeRequest extends recordOf<TradeRequestFields>({
  tradedShift: undefined,
  comment: '',
  participants: [],
  shiftInExchange: undefined,
  type: undefined,
  splitted: false,
  startTime: undefined,
  endTime: undefined,
  marketplaceOfferType: undefined,
}) {
  static exchange(shift?: Schedule) {
    return new TradeRequest({ type: 'exchange', tradedShift: shift }).toggleSplitTask(false);
  }

  static transfer(shift?: Schedule) {
    return new TradeRequest({ type: 'transfer', tradedShift: shift }).toggleSplitTask(false);
  }

  static marketplace(shift?: Schedule) {
    return new TradeRequest({ type: 'either', tradedShift: shift }).toggleSplitTask(false);
  }

  isAnExchange() {
    return this.type === 'exchange';
  }

  isATransfer() {
    return this.type === 'transfer';
  }

  isAMarketplaceOffer() {
    return this.type === 'either';
  }

  getMarketplaceGroupRecipient() {
    return this.tradedShift?.group;
  }

  /** Takes the account in, or out when it is among the participants already. */
  updateParticipant(account: Account) {
    const others = this.participants.filter((participant) => !Account.areEquals(participant, account));
    const isIn = others.length < this.participants.length;
    return this.set('participants', isIn ? others : [...others, account]);
  }

  updateComment(text: string) {
    return this.set('comment', text);
  }

  updateShiftInExchange(shift?: Schedule) {
    return this.set('shiftInExchange', shift);
  }

  clearShiftInExchange() {
    return this.set('shiftInExchange', undefined);
  }

  updateMarketplaceOfferType(type?: MarketplaceOfferType) {
    return this.set('marketplaceOfferType', type);
  }

  // A part on offer is the beginning or the end of the shift, so moving one of its bounds puts the other one back.

  isSplittable() {
    return !!this.tradedShift?.splittable;
  }

  toggleSplitTask(splitted: boolean) {
    const { startTime, endTime } = this.tradedShift ?? {};
    return this.merge({ splitted, startTime, endTime });
  }

  updateStartTime(time: Moment) {
    return this.merge({ startTime: sharedTime(time), endTime: this.tradedShift?.endTime });
  }

  updateEndTime(time: Moment) {
    return this.merge({ startTime: this.tradedShift?.startTime, endTime: sharedTime(time) });
  }

  hasModifiedSplittedStartTime() {
    const start = this.tradedShift?.startTime;
    return !!start && !start.isSame(this.startTime, 'minute');
  }

  hasModifiedSplittedEndTime() {
    const end = this.tradedShift?.endTime;
    return !!end && !end.isSame(this.endTime, 'minute');
  }

  hasBothTimeBoundariesModified() {
    return this.hasModifiedSplittedStartTime() && this.hasModifiedSplittedEndTime();
  }

  isSplittedWithNoTimeBoundaryModified() {
    return this.splitted && !this.hasModifiedSplittedStartTime() && !this.hasModifiedSplittedEndTime();
  }

  isSplitTimesDuringSchedule() {
    const { startTime, endTime } = this.tradedShift ?? {};
    const isDuring = (time?: Moment) => !!time?.isBetween(startTime, endTime, 'minute', '[]');
    return this.splitted && isDuring(this.startTime) && isDuring(this.endTime);
  }
}
