import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '../../i18n';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { KeyboardAwareView } from '../../main/components/lifecycle/KeyboardAwareView';
import { SectionTitle } from '../../main/components/rows/SectionTitle';
import { useClose } from '../../main/navigation/useClose';
import { useParams } from '../../main/navigation/useParams';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { latest } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import { useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { License } from '../../models/license';
import { DetailRow, fieldInRow } from '../DetailRow';
import { ClearButton } from '../MaterialInput';
import { ProfileAPI } from '../ProfileAPI';
import { ProfileBannerMessage } from '../ProfileBannerMessage';
import { EditorHeader } from '../pages';
import { profileStyles } from '../styles';
import { EditProfileTerritorySelect } from './EditProfileTerritorySelect';
import { judgeLicense, type LicenseCheck } from './licenseVerdict';
import { useProfileForm } from './ProfileForm';
import { useLicenseRules } from './useLicenseRules';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    /** One of the form; a new one without. */
    editProfileLicense: { license: License | undefined };
  }
}

/** One licence of the form: its place and its number. */
export default function EditProfileLicense() {
  const { license: opened } = useParams<'editProfileLicense'>();
  const { account, changeLicenses } = useProfileForm();
  const token = useSelector(getUserToken);
  const close = useClose();
  const { kind, isValidationOffered } = useLicenseRules(account.kind);
  const [typed, setTyped] = useState({ number: opened?.number, territory: opened?.territory });
  const [check, setCheck] = useState<LicenseCheck>();
  const [newCheck] = useState(latest);

  // The session can have learned more about it since.
  const isOpened = (license: License) => license === opened || (!!license.id && license.id === opened?.id);
  const held = account.licenses.find(isOpened);
  const others = account.licenses.filter((license) => license !== held);
  const position = held ? account.licenses.indexOf(held) : account.licenses.length;
  const licenseWith = (fields: typeof typed) => {
    const license = new License({ id: held?.id, ...fields, validation: undefined });
    return held && License.areEquals(held, license) ? held : license;
  };
  const judge = (license: License) =>
    judgeLicense({
      license,
      kind,
      isValidationOffered,
      lacksQuebec: account.isMissingQCLicense,
      isSamePlace: others.some(({ territory }) => !!territory && territory.mnemonic === license.territory?.mnemonic),
      check,
    });

  const license = licenseWith(typed);
  const verdict = judge(license);

  const edit = async (fields: Partial<typeof typed>) => {
    const next = { ...typed, ...fields };
    setTyped(next);
    const isLatest = newCheck();
    const candidate = licenseWith(next);
    if (!judge(candidate).canBeChecked) return setCheck(undefined);
    setCheck('asking');
    const found = await ProfileAPI.getMatchingLicense(token, account.id ?? 0, candidate).then(
      ({ number }): LicenseCheck => (number ? 'taken' : 'free'),
      (): LicenseCheck => 'failed',
    );
    if (isLatest()) setCheck(found);
  };

  useUpToDate(() => check === 'failed' && edit({}));

  const save = () => {
    if (!held) changeLicenses([...others, license]);
    else if (license !== held) changeLicenses(account.licenses.map((other) => (other === held ? license : other)));
    close();
  };

  return (
    <KeyboardAwareView>
      <EditorHeader
        title={t(opened ? 'profile.editLicense' : 'profile.addLicense')}
        saveText={isValidationOffered ? t('profile.licenseValidation.saveButton') : undefined}
        disabled={!verdict.canBeSaved}
        onSave={save}
      />
      <ScrollView keyboardShouldPersistTaps="handled" style={profileStyles.page}>
        <SectionTitle text={`${t('profile.license')} ${position + 1}`} />
        <View style={profileStyles.block}>
          <EditProfileTerritorySelect
            chosen={license.territory?.mnemonic}
            isLocked={verdict.isLocked}
            onChoose={(mnemonic) => edit({ territory: { mnemonic } })}
          />
          <View style={ApplicationStyles.separator} />
          <LicenseNumber license={license} verdict={verdict} onChange={(number) => edit({ number })} />
          {verdict.banners.map((banner) => (
            <ProfileBannerMessage key={banner.message} {...banner} />
          ))}
        </View>
      </ScrollView>
    </KeyboardAwareView>
  );
}

interface LicenseNumberProps {
  license: License;
  verdict: ReturnType<typeof judgeLicense>;
  onChange: (number: string) => void;
}

/** Behind the place that it belongs to, with a zero for each digit that is still missing. */
function LicenseNumber({ license, verdict, onChange }: LicenseNumberProps) {
  const { isLocked, isMalformed, missingDigits } = verdict;
  const number = `${license.number ?? ''}`;
  const place = license.territory?.mnemonic;
  const field = (
    <>
      <View style={styles.line}>
        {place && <Text style={[Fonts.sub(), isLocked && styles.locked]}>{`${place.toUpperCase()} - `}</Text>}
        <View style={styles.number}>
          {missingDigits > 0 && (
            <Text aria-hidden style={styles.mask}>
              <Text style={styles.covered}>{number}</Text>
              {'0'.repeat(missingDigits)}
            </Text>
          )}
          <TextInput
            aria-label={t('profile.licenseNumber')}
            value={number}
            onChangeText={onChange}
            editable={!isLocked}
            autoCapitalize="characters"
            autoCorrect={false}
            keyboardType={verdict.hasDigitsOnly ? 'number-pad' : 'default'}
            maxLength={verdict.maxLength}
            placeholder={missingDigits > 0 ? undefined : t('profile.addALicenseNumber')}
            placeholderTextColor={Colors.linkBlue}
            style={[styles.text, isLocked && styles.locked]}
          />
        </View>
      </View>
      {isMalformed && (
        <Text role="status" style={styles.warning}>
          {t('profile.licenseValidation.licenseFormatWarning')}
        </Text>
      )}
    </>
  );
  return (
    <DetailRow title={t('profile.licenseNumber')} value={field}>
      {isMalformed && <IconTolvix name="warning_full" size={Metrics.icons.little} color={Colors.paleTigerOrange} />}
      {verdict.canBeCleared && <ClearButton onPress={() => onChange('')} />}
    </DetailRow>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  number: { flex: 1, justifyContent: 'center' },
  text: { ...ApplicationStyles.bareInput, ...fieldInRow },
  mask: { ...Fonts.sub(), position: 'absolute', opacity: 0.5 },
  covered: { color: Colors.transparent },
  locked: { color: Colors.disabled },
  warning: { ...Fonts.xsmall(), opacity: 0.5 },
});
