import { detailScreens } from '../calendar/detailScreens';
import { lazyScreen, stack } from '../main/navigation/navigators';

export const NotificationNavigator = stack({
  notifications: lazyScreen(() => import('./Notifications')),
  notificationProfile: lazyScreen(() => import('../contacts/screens'), 'Profile'),
  // Here too, so that the way back from them leads to the card.
  ...detailScreens,
});
