import { ComingScreen, drawer, stack } from '../main/navigation/navigators';
import { messageScreens } from './communications/messageScreens';
import { messagingSearchScreens } from './search/messagingSearchScreens';
import { soundScreens } from './sounds/soundScreens';
import { statusScreens } from './status/statusScreens';
import { threadScreens } from './thread/threadScreens';

export const MessagingNavigator = drawer(ComingScreen, {
  Messaging: stack({
    messaging: ComingScreen,
    ...statusScreens,
    ...soundScreens,
    ...threadScreens,
    ...messagingSearchScreens,
    ...messageScreens,
  }),
});
