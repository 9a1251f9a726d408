import { ComingScreen, stack } from '../main/navigation/navigators';

/** Where people, groups and lists are chosen, for whatever asks for them. */
export const PeoplePickerNavigator = stack({
  peoplePicker: ComingScreen,
  recipientInputGroupMembers: ComingScreen,
  recipientInputListMembers: ComingScreen,
  recipientInputProfile: ComingScreen,
});
