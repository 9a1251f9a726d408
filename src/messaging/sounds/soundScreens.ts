import { lazyScreen } from '../../main/navigation/navigators';

export const soundScreens = {
  messagingNotifications: lazyScreen(() => import('../screens'), 'MessagingNotifications'),
  messagingNotificationsColleagues: lazyScreen(() => import('../screens'), 'MessagingNotificationsSettings'),
  messagingNotificationsHospital: lazyScreen(() => import('../screens'), 'MessagingNotificationsSettings'),
};
