import { ComingScreen } from '../main/navigation/navigators';

/** The screens on which people, groups and lists are chosen, in every stack whose form asks for them. */
export const peoplePickingScreens = {
  peoplePicker: ComingScreen,
  recipientInputGroupMembers: ComingScreen,
  recipientInputListMembers: ComingScreen,
  recipientInputProfile: ComingScreen,
};
