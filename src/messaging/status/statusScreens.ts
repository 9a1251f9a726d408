import { ComingScreen } from '../../main/navigation/navigators';

export const statusScreens = {
  messagingStatusPreferences: ComingScreen,
  StatusPreferencesCustomText: ComingScreen,
};
