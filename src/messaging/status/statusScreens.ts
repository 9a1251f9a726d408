import { lazyScreen } from '../../main/navigation/navigators';

export const statusScreens = {
  messagingStatusPreferences: lazyScreen(() => import('../screens'), 'StatusPreferences'),
  StatusPreferencesCustomText: lazyScreen(() => import('../screens'), 'StatusPreferencesCustomText'),
};
