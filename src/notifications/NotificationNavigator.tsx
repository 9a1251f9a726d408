import { ComingScreen, lazyScreen, stack } from '../main/navigation/navigators';

export const NotificationNavigator = stack({
  notifications: ComingScreen,
  notificationProfile: lazyScreen(() => import('../contacts/screens'), 'Profile'),
});
