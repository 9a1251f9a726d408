import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { View } from 'react-native';
import { languageOf, locale, t, tCode } from '../../i18n';
import { EditButton } from '../../main/components/headers/headerButtons';
import { openRoute } from '../../main/navigation/NavigationService';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { restart } from '../../main/session/authenticationActions';
import { getSessionAccount } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles } from '../../main/theme';
import { DetailRow } from '../DetailRow';
import { ProfilePage } from '../pages';
import { fetchTimezones } from '../profileActions';
import { getProfileTimezones } from '../profileState';
import { profileStyles } from '../styles';
import { getTimezoneToDisplay } from './timezones';

/** The language, the time and the first screen that the application greets its user with. */
export default function DisplayDetail() {
  const dispatch = useDispatch();
  const account = useSelector(getSessionAccount);
  const timezones = useSelector(getProfileTimezones);
  useUpToDate(() => dispatch(fetchTimezones()));

  // It may have been saved after its editor was closed, or on another device. Texts are drawn anew by a start only.
  const hasNewLanguage = useIsFocused() && !!account?.language && languageOf(account.language) !== locale;
  useEffect(() => {
    if (hasNewLanguage) dispatch(restart());
  }, [hasNewLanguage, dispatch]);

  return (
    <ProfilePage
      title={t('profile.displaySettings')}
      button={<EditButton onPress={() => openRoute('ProfileEditDisplayDetailNavigator')} />}
    >
      <View style={profileStyles.block}>
        <DetailRow title={t('profile.timezone')} value={getTimezoneToDisplay(timezones, account?.timezone)} />
        <View style={ApplicationStyles.separator} />
        <DetailRow title={t('profile.language')} value={tCode('profile.languages', account?.getLanguage() ?? '')} />
        <View style={ApplicationStyles.separator} />
        <DetailRow title={t('profile.landingPage')} value={describeLandingPage(account?.landingPage)} />
      </View>
    </ProfilePage>
  );
}

export const describeLandingPage = (page?: string) =>
  page ? tCode('profile.landingPages', page) : t('profile.select');
