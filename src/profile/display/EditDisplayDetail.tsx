import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { setTimezone, t, tCode } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { OverlaySpinner } from '../../main/components/overlays/Spinner';
import { ItemPicker } from '../../main/components/pickers/ItemPicker';
import { useUnsavedForm } from '../../main/navigation/useUnsavedForm';
import { restart } from '../../main/session/authenticationActions';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import { getSessionAccount, LandingPageEnum } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles } from '../../main/theme';
import { Account } from '../../models/account';
import { EditorHeader } from '../headers';
import { fetchTimezones, updateProfile } from '../profileActions';
import { getProfileTimezones } from '../profileState';
import { profileStyles } from '../styles';
import { useSaving } from '../useSaving';
import { describeLandingPage } from './DisplayDetail';
import { describeTimezone, getTimezoneToDisplay } from './timezones';

const languages = ['fr_CA', 'en'];
const landingPages = Object.values(LandingPageEnum);
const describeLanguage = (language: string) => tCode('profile.languages', language === 'fr_CA' ? 'fr' : language);
const isEqual = (one: string, other: string) => one === other;

type DisplaySettings = Pick<Account, 'timezone' | 'language' | 'landingPage'>;

/** Calendars that have been left open show the hours of the new zone too. */
const saveDisplaySettings =
  (settings: DisplaySettings): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(updateProfile(settings));
    setTimezone(getSessionAccount(getState())?.timezone?.tzInfo);
    dispatch(dateTimezoneChanged());
  };

export default function EditDisplayDetail() {
  const dispatch = useDispatch();
  const saved = useSelector(getSessionAccount) ?? new Account();
  const timezones = useSelector(getProfileTimezones);
  const [settings, setSettings] = useState<DisplaySettings>(() => {
    const { timezone, language, landingPage } = saved;
    return { timezone, language, landingPage };
  });
  const { timezone, language, landingPage } = settings;
  const { saving, save } = useSaving();
  const edited = saved.merge(settings);
  useUnsavedForm(JSON.stringify(edited) !== JSON.stringify(saved), { asksOnBack: saving });
  useEffect(() => {
    dispatch(fetchTimezones());
  }, [dispatch]);

  const change = (changes: Partial<DisplaySettings>) => setSettings({ ...settings, ...changes });
  const press = () => {
    if (language === saved.language) return save(() => dispatch(saveDisplaySettings(settings)));
    Alert.alert(t('profile.saveLanguage.message'), [
      { text: t('profile.saveLanguage.cancel') },
      { text: t('profile.saveLanguage.continue'), onPress: saveAndRestart },
    ]);
  };
  const saveAndRestart = async () => {
    if (await save(() => dispatch(saveDisplaySettings(settings)))) dispatch(restart());
  };

  return (
    <>
      <EditorHeader disabled={!Account.hasBeenModified(saved, edited)} onSave={press} />
      <ScrollView style={profileStyles.page} contentContainerStyle={profileStyles.blocks}>
        <View style={profileStyles.block}>
          <ItemPicker
            title={t('profile.timezone')}
            buttonText={getTimezoneToDisplay(timezones, timezone)}
            options={timezones}
            format={(zone) => describeTimezone(zone, '\n')}
            value={timezones.find((zone) => zone.isEqual(timezone))}
            compare={(zone, chosen) => zone.isEqual(chosen)}
            onSubmit={({ mnemonic, tzInfo }) => change({ timezone: { mnemonic, tzInfo } })}
            style={profileStyles.choice}
          />
          <View style={ApplicationStyles.separator} />
          <ItemPicker
            title={t('profile.language')}
            buttonText={describeLanguage(language ?? '')}
            options={languages}
            format={describeLanguage}
            value={language}
            compare={isEqual}
            onSubmit={(chosen) => change({ language: chosen })}
            style={profileStyles.choice}
          />
          <View style={ApplicationStyles.separator} />
          <ItemPicker<string>
            title={t('profile.landingPage')}
            buttonText={describeLandingPage(landingPage)}
            options={landingPages}
            format={describeLandingPage}
            value={landingPage}
            compare={isEqual}
            onSubmit={(page) => change({ landingPage: page })}
            style={profileStyles.choice}
          />
        </View>
      </ScrollView>
      <OverlaySpinner visible={saving} />
    </>
  );
}
