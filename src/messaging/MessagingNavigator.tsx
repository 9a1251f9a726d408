import { drawer, lazyScreen, stack } from '../main/navigation/navigators';
import { messageScreens } from './communications/messageScreens';
import { MessagingDrawerContent } from './home/MessagingDrawerContent';
import { messagingSearchScreens } from './search/messagingSearchScreens';
import { soundScreens } from './sounds/soundScreens';
import { statusScreens } from './status/statusScreens';
import { threadScreens } from './thread/threadScreens';

export const MessagingNavigator = drawer(MessagingDrawerContent, {
  Messaging: stack({
    messaging: lazyScreen(() => import('./home/Messaging')),
    ...statusScreens,
    ...soundScreens,
    ...threadScreens,
    ...messagingSearchScreens,
    ...messageScreens,
  }),
});
