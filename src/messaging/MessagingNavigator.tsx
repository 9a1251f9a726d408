import { drawer, lazyScreen, stack } from '../main/navigation/navigators';
import { messageListScreens } from './communications/list/messageListScreens';
import { messageThreadScreens } from './communications/thread/messageThreadScreens';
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
    ...messageListScreens,
    ...messageThreadScreens,
  }),
});
