import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { useUnsavedForm } from '../../main/navigation/useUnsavedForm';
import { getSessionAccount } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Fonts, Metrics } from '../../main/theme';
import { MaterialInput } from '../MaterialInput';
import { EditorPage } from '../pages';
import { updateEmail } from '../profileActions';
import { profileStyles } from '../styles';
import { sayFailure, useSaving } from '../useSaving';
import { isValid } from './isValid';

/** Changes the address that the user signs in with. */
export default function EditLoginDetailEmail() {
  const dispatch = useDispatch();
  const current = useSelector(getSessionAccount)?.email ?? '';
  const [typed, setTyped] = useState(current);
  // Keyboards put a blank behind an address that they suggest.
  const email = typed.trim();
  const [error, setError] = useState<string>();
  const { saving, save } = useSaving();
  useUnsavedForm(email !== current, { isSending: saving });

  const check = () => setError(isValid(email) ? undefined : t('invalidEmail'));
  const press = () => {
    check();
    if (!isValid(email)) return;
    save(
      () => dispatch(updateEmail(email)),
      (failure) => (failure.status === 400 ? setError(t('profile.validation.emailAlreadyUsed')) : sayFailure(failure)),
    );
  };

  return (
    <EditorPage title={t('profile.edit')} disabled={email === ''} onSave={press} saving={saving}>
      <View style={profileStyles.block}>
        <Text role="heading" style={styles.heading}>
          {t('profile.editEmail')}
        </Text>
        <MaterialInput
          header={t('profile.email')}
          placeholder={t('profile.editEmail')}
          value={typed}
          error={error}
          showValidIcon
          showBottomBorder={false}
          autoCapitalize="none"
          autoComplete="email"
          keyboardType="email-address"
          onChangeText={setTyped}
          onBlur={check}
        />
      </View>
      <View style={styles.usage}>
        <Text style={Fonts.small('medium')}>{t('profile.emailUsage')}</Text>
        <Text style={Fonts.xsmall()}>{t('profile.emailInformation')}</Text>
      </View>
    </EditorPage>
  );
}

const styles = StyleSheet.create({
  heading: { ...Fonts.sub('medium'), paddingTop: Metrics.xregularMargin, paddingHorizontal: Metrics.xregularMargin },
  usage: { gap: Metrics.tightMargin, paddingHorizontal: Metrics.xregularMargin },
});
