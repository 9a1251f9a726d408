import { ComingScreen } from '../../../main/navigation/navigators';

export const messageListScreens = {
  messagesFilter: ComingScreen,
};
