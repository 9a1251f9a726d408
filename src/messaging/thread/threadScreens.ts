import { lazyScreen } from '../../main/navigation/navigators';

export const threadScreens = {
  conversationThread: lazyScreen(() => import('../screens'), 'ConversationThread'),
  conversationThreadMessageInfo: lazyScreen(() => import('../screens'), 'ConversationThreadMessageInfo'),
  conversationDetails: lazyScreen(() => import('../screens'), 'ConversationDetails'),
  conversationDetailsMembers: lazyScreen(() => import('../screens'), 'ConversationDetailsMembers'),
  messagingProfile: lazyScreen(() => import('../../contacts/screens'), 'Profile'),
};
