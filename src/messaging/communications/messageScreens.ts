import { ComingScreen, lazyScreen } from '../../main/navigation/navigators';

export const messageScreens = {
  messagesFilter: ComingScreen,
  messageThread: ComingScreen,
  messageThreadReadStatus: ComingScreen,
  messageParticipantListing: ComingScreen,
  messageAttachments: ComingScreen,
  messageProfile: lazyScreen(() => import('../../contacts/screens'), 'Profile'),
  messageAcknowledgementDetail: ComingScreen,
};
