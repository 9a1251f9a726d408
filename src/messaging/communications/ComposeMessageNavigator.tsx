import { peoplePickingScreens } from '../../contacts/peoplePickingScreens';
import { ComingScreen, stack } from '../../main/navigation/navigators';

export const ComposeMessageNavigator = stack({
  composeMessage: ComingScreen,
  ...peoplePickingScreens,
  itemPicker: ComingScreen,
});
