import { ComingScreen, lazyScreen } from '../../../main/navigation/navigators';

export const messageThreadScreens = {
  messageThread: ComingScreen,
  messageThreadReadStatus: ComingScreen,
  messageParticipantListing: ComingScreen,
  messageAttachments: ComingScreen,
  messageProfile: lazyScreen(() => import('../../../contacts/screens'), 'Profile'),
  messageAcknowledgementDetail: ComingScreen,
};
