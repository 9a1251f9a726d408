import { applicationId } from 'expo-application';
import { startActivityAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';

/** Android has a page for the sounds of each application since its version 8. */
const FIRST_WITH_PAGE = 26;

/** The page of the phone's own settings about the notifications of this application. */
export const SystemNotificationSettings = {
  /** There one chooses the sounds too: the application's own screens would change nothing. */
  decidesSounds: Platform.OS === 'android' && Number(Platform.Version) >= FIRST_WITH_PAGE,

  open: () =>
    Platform.OS === 'ios'
      ? Linking.openURL('app-settings:')
      : startActivityAsync('android.settings.APP_NOTIFICATION_SETTINGS', {
          extra: { 'android.provider.extra.APP_PACKAGE': applicationId },
        }),
};
