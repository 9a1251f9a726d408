import { useState } from 'react';
import { View } from 'react-native';
import { t, tCode } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { useUnsavedForm } from '../../main/navigation/useUnsavedForm';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { getSessionAccount, LandingPageEnum } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles } from '../../main/theme';
import { Account } from '../../models/account';
import { ProfilePicker } from '../ProfilePicker';
import { EditorPage } from '../pages';
import { fetchTimezones, updateProfile } from '../profileActions';
import { getProfileTimezones } from '../profileState';
import { profileStyles } from '../styles';
import { useSaving } from '../useSaving';
import { describeLandingPage } from './DisplayDetail';
import { describeTimezone, getTimezoneToDisplay } from './timezones';

const languages = ['fr_CA', 'en'];
const landingPages: string[] = Object.values(LandingPageEnum);
const describeLanguage = (language: string) => tCode('profile.languages', language === 'fr_CA' ? 'fr' : language);
const isEqual = (one: string, other: string) => one === other;

type DisplaySettings = Pick<Account, 'timezone' | 'language' | 'landingPage'>;

export default function EditDisplayDetail() {
  const dispatch = useDispatch();
  const saved = useSelector(getSessionAccount) ?? new Account();
  const timezones = useSelector(getProfileTimezones);
  const [changes, setChanges] = useState<Partial<DisplaySettings>>({});
  const { saving, save } = useSaving();
  const edited = saved.merge(changes);
  const { timezone, language, landingPage } = edited;
  const hasNewZone = timezone?.mnemonic !== saved.timezone?.mnemonic;
  const isChanged = hasNewZone || language !== saved.language || landingPage !== saved.landingPage;
  useUnsavedForm(isChanged, { isSending: saving });

  useUpToDate(() => dispatch(fetchTimezones()));

  const change = (fields: Partial<DisplaySettings>) => setChanges({ ...changes, ...fields });
  const update = () => save(() => dispatch(updateProfile(() => changes)));
  const press = () => {
    if (language === saved.language) return update();
    // The page below starts the application anew.
    Alert.ask(t('profile.saveLanguage.message'), [
      { text: t('profile.saveLanguage.cancel') },
      { text: t('profile.saveLanguage.continue'), onPress: update },
    ]);
  };

  return (
    <EditorPage disabled={!Account.hasBeenModified(saved, edited)} onSave={press} saving={saving}>
      <View style={profileStyles.block}>
        <ProfilePicker
          title={t('profile.timezone')}
          buttonText={getTimezoneToDisplay(timezones, timezone)}
          options={timezones.length ? timezones : undefined}
          onLoad={() => dispatch(fetchTimezones())}
          format={(zone) => describeTimezone(zone, '\n')}
          value={timezones.find((zone) => zone.isEqual(timezone))}
          compare={(zone, chosen) => zone.isEqual(chosen)}
          onSubmit={({ mnemonic, tzInfo }) => change({ timezone: { mnemonic, tzInfo } })}
        />
        <View style={ApplicationStyles.separator} />
        <ProfilePicker
          title={t('profile.language')}
          buttonText={describeLanguage(language ?? '')}
          options={languages}
          format={describeLanguage}
          value={language}
          compare={isEqual}
          onSubmit={(chosen) => change({ language: chosen })}
        />
        <View style={ApplicationStyles.separator} />
        <ProfilePicker
          title={t('profile.landingPage')}
          buttonText={describeLandingPage(landingPage)}
          options={landingPages}
          format={describeLandingPage}
          value={landingPage}
          compare={isEqual}
          onSubmit={(page) => change({ landingPage: page })}
        />
      </View>
    </EditorPage>
  );
}
