import { type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getHospitalDashboards } from '../../hospital_console/hospitalDashboardState';
import { t, tCode } from '../../i18n';
import { KeyboardAwareView } from '../../main/components/lifecycle/KeyboardAwareView';
import { OverlaySpinner } from '../../main/components/overlays/Spinner';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { SectionTitle } from '../../main/components/rows/SectionTitle';
import { openRoute } from '../../main/navigation/NavigationService';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { getPhoneRegistry } from '../../main/session/products';
import { getSessionAccount } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { ContactMethodKind } from '../../models/contactMethod';
import { MaterialInput } from '../MaterialInput';
import { ProfilePicker } from '../ProfilePicker';
import { EditorHeader, useGuardedEditor } from '../pages';
import { profileStyles } from '../styles';
import { useSaving } from '../useSaving';
import { useCoordinateForm } from './CoordinateForm';
import { fetchContactMethodKinds, saveCoordinate, type Tries } from './coordinatesActions';
import { changeKind, isMobile, isTelephone, numberToSave, shownNumber } from './editedNumber';
import { PhoneFormatInput } from './PhoneFormatInput';
import { PhoneRegistryItem } from './PhoneRegistryItem';
import { getContactMethodKinds } from './profileCoordinatesState';

/** One of the user's numbers, or a new one: what it is, and who sees it where. */
export default function EditCoordinate() {
  const dispatch = useDispatch();
  const account = useSelector(getSessionAccount);
  const { coordinate, changes, change } = useCoordinateForm();
  const country = coordinate.getCountryCode(account);
  const toSave = numberToSave(coordinate, changes, country);
  const isValid = coordinate.merge(toSave).isValid();
  const hasConsole = useSelector(getHospitalDashboards).length > 0;
  const hasPhoneRegistry = useSelector(getPhoneRegistry);
  const { saving, save } = useSaving();
  const tries = useRef<Tries>({ numbers: [] });
  useGuardedEditor(Object.keys(changes).length > 0, saving);

  const { kind, displaySequence, extension, extraInformation, communicationPreference, visibility } = coordinate;
  return (
    <>
      <EditorHeader
        title={coordinate.id ? t('profile.edit') : t('profile.add')}
        disabled={!isValid || saving}
        onSave={() => save(() => dispatch(saveCoordinate(coordinate, toSave, tries.current)))}
      />
      <KeyboardAwareView>
        <ScrollView keyboardShouldPersistTaps="handled" style={profileStyles.page}>
          <View style={profileStyles.block}>
            <SectionTitle text={`${t('profile.coordinates.number')} ${displaySequence}`} />
            <EditCoordinateKindSelect
              kind={kind}
              onChange={(chosen) => change(changeKind(coordinate, changes, chosen))}
            />
            <Field>
              <PhoneFormatInput
                number={shownNumber(coordinate, country)}
                country={country}
                isFormatted={isTelephone(kind)}
                isValid={isValid}
                onChangeNumber={(text) => change({ number: text })}
                onChangeCountry={(countryCode) => change({ countryCode })}
              />
            </Field>
            {coordinate.withExtension() && (
              <Field>
                <MaterialInput
                  header={t('profile.coordinates.extension')}
                  placeholder={`${t('profile.coordinates.addExtension')} (${t('optional')})`}
                  keyboardType="phone-pad"
                  value={extension}
                  onChangeText={(text) => change({ extension: text })}
                  showBottomBorder={false}
                />
              </Field>
            )}
            {isMobile(kind) && (
              <CommunicationPreference
                value={communicationPreference}
                onChange={(value) => change({ communicationPreference: value })}
              />
            )}
            <Field>
              <MaterialInput
                header={t('profile.coordinates.extraInformationNote')}
                placeholder={t('profile.coordinates.addANote')}
                maxLength={100}
                value={extraInformation}
                onChangeText={(text) => change({ extraInformation: text })}
                showBottomBorder={false}
              />
            </Field>
          </View>
          <Band text={t('profile.coordinates.applicationDisplay')} />
          <EditCoordinateCheckBoxItem
            title={t('profile.coordinates.scheduleGroups')}
            explanation={t('profile.coordinates.scheduleGroupsInformation')}
            value={coordinate.oncallListNumber}
            onChange={(oncallListNumber) => change({ oncallListNumber })}
          />
          <EditCoordinateCheckBoxItem
            title={t('profile.coordinates.contacts')}
            explanation={t('profile.coordinates.contactsInformation')}
            value={coordinate.publicVisible}
            onChange={(publicVisible) => change({ publicVisible })}
          />
          {hasConsole && !hasPhoneRegistry && (
            <EditCoordinateCheckBoxItem
              title={t('profile.coordinates.onCallList')}
              explanation={t('profile.coordinates.onCallListInformation')}
              value={!!coordinate.consoleEnabled}
              onChange={(consoleEnabled) => change({ consoleEnabled })}
            />
          )}
          {hasConsole && hasPhoneRegistry && (
            <>
              <Band text={t('profile.coordinates.consoleDisplay')} />
              <NavigableListItem onPress={() => openRoute('phoneRegistry')}>
                <PhoneRegistryItem visibility={visibility} />
              </NavigableListItem>
            </>
          )}
        </ScrollView>
      </KeyboardAwareView>
      <OverlaySpinner visible={saving} />
    </>
  );
}

function EditCoordinateKindSelect({
  kind,
  onChange,
}: {
  kind: ContactMethodKind;
  onChange: (kind: ContactMethodKind) => void;
}) {
  const dispatch = useDispatch();
  const kinds = useSelector(getContactMethodKinds);
  useUpToDate(() => dispatch(fetchContactMethodKinds()));
  return (
    <ProfilePicker
      title={t('profile.coordinatesKinds')}
      buttonText={kind.mnemonic ? kind.describe() : t('profile.select')}
      options={kinds.length ? kinds : undefined}
      format={(option) => option.describe()}
      compare={ContactMethodKind.areEquals}
      value={kind}
      onSubmit={onChange}
      onLoad={() => dispatch(fetchContactMethodKinds())}
    />
  );
}

const preferences = ['none', 'voice', 'sms'] as const;

/** How the owner of a mobile phone wants to be reached. */
function CommunicationPreference({ value, onChange }: { value?: string; onChange: (value: string) => void }) {
  return (
    <Field>
      <ProfilePicker
        title={t('profile.coordinates.communicationPreference')}
        buttonText={
          value
            ? tCode('profile.communicationsPreferences', value)
            : t('profile.coordinates.addCommunicationPreference')
        }
        options={preferences}
        format={(option) => t(`profile.communicationsPreferences.${option}`)}
        compare={(option) => option === value}
        value={preferences.find((option) => option === value)}
        onSubmit={onChange}
      />
    </Field>
  );
}

interface CheckBoxItemProps {
  title: string;
  explanation: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

const EditCoordinateCheckBoxItem = ({ title, explanation, value, onChange }: CheckBoxItemProps) => (
  <>
    <NavigableListItem checked={value} onPress={() => onChange(!value)}>
      <View style={styles.texts}>
        <Text style={Fonts.sub()}>{title}</Text>
        <Text style={styles.explanation}>{explanation}</Text>
      </View>
    </NavigableListItem>
    <View style={ApplicationStyles.separator} />
  </>
);

/** A line of the number itself, below another. */
const Field = ({ children }: { children: ReactNode }) => (
  <>
    <View style={ApplicationStyles.separator} />
    {children}
  </>
);

const Band = ({ text }: { text: string }) => <SectionTitle text={text} style={styles.band} />;

const styles = StyleSheet.create({
  texts: { flex: 1, gap: Metrics.hairlineMargin },
  explanation: { ...Fonts.small(), lineHeight: 20, color: Colors.onSurface.secondary },
  band: { backgroundColor: Colors.transparent },
});
