import { ComingScreen, lazyScreen } from '../../main/navigation/navigators';

export const threadScreens = {
  conversationThread: ComingScreen,
  conversationThreadPreview: ComingScreen,
  conversationThreadMessageInfo: ComingScreen,
  conversationDetails: ComingScreen,
  conversationDetailsMembers: ComingScreen,
  messagingProfile: lazyScreen(() => import('../../contacts/screens'), 'Profile'),
};
