import { ComingScreen, drawer, lazyScreen, stack } from '../main/navigation/navigators';

export const ContactsNavigator = drawer(ComingScreen, {
  Contact: stack({
    contacts: ComingScreen,
    contactProfile: lazyScreen(() => import('./profile/Profile')),
  }),
});
