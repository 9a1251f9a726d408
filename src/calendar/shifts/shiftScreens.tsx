import { ComingScreen } from '../../main/navigation/navigators';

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
