import { ComingScreen, drawer, lazyScreen, stack } from '../main/navigation/navigators';

export const MessagingNavigator = drawer(ComingScreen, {
  Messaging: stack({
    messaging: ComingScreen,
    messagingStatusPreferences: ComingScreen,
    messagingSearchConversations: ComingScreen,
    messagingSearchWords: ComingScreen,
    messagingSearchOccurrences: ComingScreen,
    conversationThread: ComingScreen,
    conversationThreadPreview: ComingScreen,
    conversationThreadMessageInfo: ComingScreen,
    messagingSearch: ComingScreen,
    StatusPreferencesCustomText: ComingScreen,
    messagesFilter: ComingScreen,
    messageThread: ComingScreen,
    messageThreadReadStatus: ComingScreen,
    messageParticipantListing: ComingScreen,
    messageAttachments: ComingScreen,
    messageProfile: lazyScreen(() => import('../contacts/profile/Profile')),
    messageAcknowledgementDetail: ComingScreen,
    conversationDetails: ComingScreen,
    conversationDetailsMembers: ComingScreen,
    messagingProfile: lazyScreen(() => import('../contacts/profile/Profile')),
    messagingNotifications: ComingScreen,
    messagingNotificationsColleagues: ComingScreen,
    messagingNotificationsHospital: ComingScreen,
  }),
});
