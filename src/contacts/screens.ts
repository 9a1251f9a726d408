// What is opened later, in one piece: it is loaded with the first of them.
export { default as RecipientInputGroupMembers } from './members/RecipientInputGroupMembers';
export { default as RecipientInputListMembers } from './members/RecipientInputListMembers';
export { default as PeoplePicker } from './picking/PeoplePicker';
export { default as Profile } from './profile/Profile';
