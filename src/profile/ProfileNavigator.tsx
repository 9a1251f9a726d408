import { lazyScreen, stack } from '../main/navigation/navigators';
import { profileForm } from './general/ProfileForm';
import { coordinateForm } from './numbers/CoordinateForm';

const screens = () => import('./screens');

export const ProfileNavigator = stack({
  myProfile: lazyScreen(screens, 'MyProfile'),
  profileDetail: lazyScreen(screens, 'ProfileDetail'),
  loginDetail: lazyScreen(screens, 'LoginDetail'),
  coordinatesDetail: lazyScreen(screens, 'CoordinatesDetail'),
  displayDetail: lazyScreen(screens, 'DisplayDetail'),
  notificationPreferences: lazyScreen(screens, 'NotificationPreferencesDetail'),
  crisisAvailabilityForm: lazyScreen(screens, 'CrisisAvailabilityForm'),
  aboutApplication: lazyScreen(screens, 'AboutApplication'),
  privacy: lazyScreen(screens, 'PrivacyStatement'),
  userAgreement: lazyScreen(screens, 'UserAgreementStatement'),
});

/** The editors of the profile; each rises over the whole application. */
export const ProfileEditNavigators = {
  ProfileEditGeneralDetailNavigator: profileForm({
    profileEditGeneralDetail: lazyScreen(screens, 'EditProfileDetail'),
    editProfileLicense: lazyScreen(screens, 'EditProfileLicense'),
    editProfileCity: lazyScreen(screens, 'EditProfileCity'),
  }),
  ProfileEditLoginNavigator: stack({
    profileEditLoginEmail: lazyScreen(screens, 'EditLoginDetailEmail'),
    profileEditLoginPassword: lazyScreen(screens, 'EditLoginDetailPassword'),
  }),
  ProfileEditDisplayDetailNavigator: stack({
    profileEditDisplayDetails: lazyScreen(screens, 'EditDisplayDetail'),
  }),
  ProfileEditCoordinateDetailNavigator: coordinateForm({
    profileEditCoordinateDetail: lazyScreen(screens, 'EditCoordinate'),
    phoneRegistry: lazyScreen(screens, 'PhoneRegistry'),
  }),
  ProfileEditNewCoordinateDetailNavigator: coordinateForm({
    profileEditNewCoordinateDetail: lazyScreen(screens, 'EditCoordinate'),
    phoneRegistry: lazyScreen(screens, 'PhoneRegistry'),
  }),
};
