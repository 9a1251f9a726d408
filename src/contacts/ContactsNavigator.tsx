import { drawer, lazyScreen, stack } from '../main/navigation/navigators';
import { ContactDrawerContent } from './ContactDrawerContent';

export const ContactsNavigator = drawer(ContactDrawerContent, {
  Contact: stack({
    contacts: lazyScreen(() => import('./Contacts')),
    contactProfile: lazyScreen(() => import('./screens'), 'Profile'),
  }),
});
