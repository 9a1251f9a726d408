import { lazyScreen, stack } from '../main/navigation/navigators';

/** Where people, groups and lists are chosen, for whatever asks for them. */
export const PeoplePickerNavigator = stack({
  peoplePicker: lazyScreen(() => import('./screens'), 'PeoplePicker'),
  recipientInputGroupMembers: lazyScreen(() => import('./screens'), 'RecipientInputGroupMembers'),
  recipientInputListMembers: lazyScreen(() => import('./screens'), 'RecipientInputListMembers'),
  recipientInputProfile: lazyScreen(() => import('./screens'), 'Profile'),
});
