// What is opened later, in one piece: it is loaded with the first of them.
export { default as MessagesFilter } from './communications/list/MessagesFilter';
export { default as ConversationDetails } from './details/ConversationDetails';
export { default as ConversationDetailsMembers } from './details/ConversationDetailsMembers';
export { default as ConversationThreadMessageInfo } from './details/ConversationThreadMessageInfo';
export { default as ConversationThreadPreview } from './search/ConversationThreadPreview';
export { default as MessagingSearchConversations } from './search/MessagingSearchConversations';
export { default as MessagingSearchOccurrences } from './search/MessagingSearchOccurrences';
export { default as MessagingSearchWords } from './search/MessagingSearchWords';
export { default as MessagingSearch } from './search/people/MessagingSearch';
export { default as MessagingNotifications } from './sounds/MessagingNotifications';
export { default as MessagingNotificationsSettings } from './sounds/MessagingNotificationsSettings';
export { default as StatusPreferences } from './status/StatusPreferences';
export { default as StatusPreferencesCustomText } from './status/StatusPreferencesCustomText';
export { default as ConversationThread } from './thread/ConversationThread';
