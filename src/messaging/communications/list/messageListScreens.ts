import { lazyScreen } from '../../../main/navigation/navigators';

export const messageListScreens = {
  messagesFilter: lazyScreen(() => import('../../screens'), 'MessagesFilter'),
};
