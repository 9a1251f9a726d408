// What the profile leads to, in one piece: it is loaded when the profile has come to rest.
export { default as AboutApplication } from './about/AboutApplication';
export { default as PrivacyStatement } from './about/PrivacyStatement';
export { default as UserAgreementStatement } from './about/UserAgreementStatement';
export { default as DisplayDetail } from './display/DisplayDetail';
export { default as EditDisplayDetail } from './display/EditDisplayDetail';
export { default as EditProfileCity } from './general/EditProfileCity';
export { default as EditProfileDetail } from './general/EditProfileDetail';
export { default as EditProfileLicense } from './general/EditProfileLicense';
export { default as ProfileDetail } from './general/ProfileDetail';
export { default as EditLoginDetailEmail } from './login/EditLoginDetailEmail';
export { default as EditLoginDetailPassword } from './login/EditLoginDetailPassword';
export { default as LoginDetail } from './login/LoginDetail';
export { default as CoordinatesDetail } from './numbers/CoordinatesDetail';
export { default as EditCoordinate } from './numbers/EditCoordinate';
export { default as PhoneRegistry } from './numbers/PhoneRegistry';
export { default as CrisisAvailabilityForm } from './settings/CrisisAvailabilityForm';
export { default as NotificationPreferencesDetail } from './settings/NotificationPreferencesDetail';
