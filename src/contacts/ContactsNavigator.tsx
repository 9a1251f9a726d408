import { ComingScreen, drawer, stack } from '../main/navigation/navigators';

export const ContactsNavigator = drawer(ComingScreen, {
  Contact: stack({
    contacts: ComingScreen,
    contactProfile: ComingScreen,
  }),
});
