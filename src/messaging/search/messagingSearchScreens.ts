import { ComingScreen } from '../../main/navigation/navigators';

export const messagingSearchScreens = {
  messagingSearchConversations: ComingScreen,
  messagingSearchWords: ComingScreen,
  messagingSearchOccurrences: ComingScreen,
  messagingSearch: ComingScreen,
};
