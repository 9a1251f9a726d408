import { ComingScreen } from '../../main/navigation/navigators';

export const soundScreens = {
  messagingNotifications: ComingScreen,
  messagingNotificationsColleagues: ComingScreen,
  messagingNotificationsHospital: ComingScreen,
};
