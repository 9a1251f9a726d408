import { peoplePickingScreens } from '../../contacts/peoplePickingScreens';
import { itemPickerScreen } from '../../main/components/pickers/itemPickerScreen';
import { ComingScreen, stack } from '../../main/navigation/navigators';

export const ComposeMessageNavigator = stack({
  composeMessage: ComingScreen,
  ...peoplePickingScreens,
  ...itemPickerScreen,
});
