import { ComingScreen, lazyScreen, stack } from '../main/navigation/navigators';

export const ProfileNavigator = stack({
  myProfile: lazyScreen(() => import('./MyProfile')),
  profileDetail: ComingScreen,
  loginDetail: ComingScreen,
  coordinatesDetail: ComingScreen,
  displayDetail: ComingScreen,
  notificationPreferences: ComingScreen,
  crisisAvailabilityForm: ComingScreen,
  aboutApplication: ComingScreen,
  privacy: ComingScreen,
  userAgreement: ComingScreen,
});

/** The editors of the profile; each rises over the whole application. */
export const ProfileEditNavigators = {
  ProfileEditGeneralDetailNavigator: stack({
    profileEditGeneralDetail: ComingScreen,
    editProfileLicense: ComingScreen,
    editProfileCity: ComingScreen,
  }),
  ProfileEditLoginNavigator: stack({
    profileEditLoginEmail: ComingScreen,
    profileEditLoginPassword: ComingScreen,
  }),
  ProfileEditDisplayDetailNavigator: stack({ profileEditDisplayDetails: ComingScreen }),
  ProfileEditCoordinateDetailNavigator: stack({
    profileEditCoordinateDetail: ComingScreen,
    phoneRegistry: ComingScreen,
  }),
  ProfileEditNewCoordinateDetailNavigator: stack({
    profileEditNewCoordinateDetail: ComingScreen,
    phoneRegistry: ComingScreen,
  }),
};
