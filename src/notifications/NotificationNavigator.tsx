import { ComingScreen, stack } from '../main/navigation/navigators';

export const NotificationNavigator = stack({
  notifications: ComingScreen,
  notificationProfile: ComingScreen,
});
