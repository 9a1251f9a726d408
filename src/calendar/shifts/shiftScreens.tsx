import type { ComponentType } from 'react';
import { lazyScreen, severalOf } from '../../main/navigation/navigators';
import type { Account } from '../../models/account';
import type { Schedule } from '../../models/trades/schedule';
import type { OfferKind } from './trades/tradeVariants';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    /** What is known of the shift; the screen loads the rest. */
    shift: { shift: Schedule };
    /** The trainees are loaded when they are absent. */
    traineeListing: { shift: Schedule; trainees: Account[] | undefined };
    shiftNoteAndComment: { shift: Schedule; title: string };
    // What follows shows the shift that the store holds, as the shift screen below it does.
    multiTransferTaskListing: { shift: Schedule };
    multiOfferTypesListing: { shift: Schedule };
    multiOfferSingleTypeListing: { shift: Schedule; offerType: OfferKind };
  }
}

/** Who works a shift, and what is written about it. The forms over the calendar lead there too, without being left. */
export const shiftCompanyScreens = {
  traineeListing: lazyScreen(() => import('../screens'), 'TraineesListing'),
  shiftNoteAndComment: lazyScreen(() => import('../screens'), 'ShiftNoteAndComment'),
  calendarProfile: lazyScreen(() => import('../../contacts/screens'), 'Profile'),
};

/** One shift opened from another lies above it, with what belongs to it. */
const ofShift = (screen: ComponentType) => severalOf(screen, ({ shift }: { shift: Schedule }) => shift.id);

/** A shift and what it leads to, in the personal calendar as in the shift trades. */
export const shiftScreens = {
  shift: ofShift(lazyScreen(() => import('../screens'), 'Shift')),
  ...shiftCompanyScreens,
  multiTransferTaskListing: ofShift(lazyScreen(() => import('../screens'), 'MultiTransferTaskListing')),
  multiOfferTypesListing: ofShift(lazyScreen(() => import('../screens'), 'MultiOfferTypesListing')),
  multiOfferSingleTypeListing: ofShift(lazyScreen(() => import('../screens'), 'MultiOfferSingleTypeListing')),
};
