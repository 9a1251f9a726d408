import { ComingScreen } from '../../main/navigation/navigators';
import type { Schedule } from '../../models/trades/schedule';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    /** What is known of the shift; the screen loads the rest. */
    shift: { shift: Schedule };
  }
}

/** A shift and what it leads to, in the personal calendar as in the shift trades. */
export const shiftScreens = {
  shift: ComingScreen,
  traineeListing: ComingScreen,
  recipientsAnswersStatus: ComingScreen,
  shiftNoteAndComment: ComingScreen,
  multiTransferTaskListing: ComingScreen,
  multiOfferTypesListing: ComingScreen,
  multiOfferSingleTypeListing: ComingScreen,
};
