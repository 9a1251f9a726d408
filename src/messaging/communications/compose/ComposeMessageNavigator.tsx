import { ComingScreen, stack } from '../../../main/navigation/navigators';

export const ComposeMessageNavigator = stack({
  composeMessage: ComingScreen,
});
