import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { useDebounced } from '../../main/components/inputs/useDebounced';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { useUnsavedForm } from '../../main/navigation/useUnsavedForm';
import { warnMessage } from '../../main/reporting/errorReporter';
import { sendChange } from '../../main/rest/changes';
import type { RequestFailure } from '../../main/rest/client';
import { getUserToken } from '../../main/session/authenticationState';
import { useSelector } from '../../main/store/hooks';
import { Fonts, Metrics } from '../../main/theme';
import { MaterialInput } from '../MaterialInput';
import { ProfileAPI } from '../ProfileAPI';
import { ProfileBannerMessage } from '../ProfileBannerMessage';
import { EditorPage } from '../pages';
import { profileStyles } from '../styles';
import { sayFailure, useSaving } from '../useSaving';
import { checkErrors, LONGEST_PASSWORD, newPasswordRules } from './passwordRules';

const PAUSE = 300;

/** What the service says against the passwords, if it says anything that their user can mend. */
function refusalOf({ status, message }: Partial<RequestFailure>) {
  if (status !== 400) return undefined;
  const { error } = JSON.parse(message ?? '{}');
  if (typeof error === 'string' && error.startsWith('Pass')) return 'repeatedPassword';
  return error?.msg ? 'currentPasswordIsNotValid' : undefined;
}

/** Replaces the user's password. The texts live here alone. */
export default function EditLoginDetailPassword() {
  const token = useSelector(getUserToken);
  const [passwords, setPasswords] = useState({ current: '', chosen: '', confirmation: '' });
  /** As they stood at the last pause: nobody is told of a mistake while still typing. */
  const [paused, setPaused] = useState(passwords);
  const pauseSoon = useDebounced(setPaused, PAUSE);
  const [refusal, setRefusal] = useState<ReturnType<typeof refusalOf>>();
  /** A new password that was sent without an answer: it may count already. */
  const [unanswered, setUnanswered] = useState<string>();
  const { saving, save } = useSaving();
  const { current, chosen, confirmation } = passwords;
  useUnsavedForm(!!(current || chosen || confirmation), { isSending: saving });

  const change = (field: keyof typeof passwords) => (text: string) => {
    const changed = { ...passwords, [field]: text };
    setPasswords(changed);
    pauseSoon(changed);
  };
  const isRight = checkErrors(chosen, newPasswordRules).length === 0 && confirmation === chosen;

  const update = async (earlier = unanswered) => {
    const send = (former: string) => ProfileAPI.updatePassword(token, former, chosen, confirmation);
    try {
      await send(current);
    } catch (failure) {
      if (!earlier || refusalOf(failure as RequestFailure) !== 'currentPasswordIsNotValid') throw failure;
      await send(earlier).catch((second) => {
        // Nothing is left to change.
        if (earlier !== chosen || refusalOf(second) !== 'repeatedPassword') throw second;
      });
    }
  };

  const press = () =>
    save(
      async () => {
        await sendChange('account password: new', () =>
          update().catch((failure) => {
            if (refusalOf(failure)) throw failure;
            // It may count already: nobody is told of a failure before that is known.
            return update(chosen);
          }),
        );
        SnackBar.show({ text: t('profile.validation.passwordWasModified'), hasButton: false, duration: 5000 });
      },
      (failure) => {
        warnMessage(`couldn't update password because of ${failure.status ?? 'the network'}`);
        const reason = refusalOf(failure);
        setRefusal(reason);
        if (reason) return;
        setUnanswered(chosen);
        sayFailure(failure);
      },
    );

  const field = (name: keyof typeof passwords, header: string, rules: Parameters<typeof checkErrors>[1]) => ({
    header,
    placeholder: header,
    removeHeaderWhenEmpty: true,
    secureTextEntry: true,
    value: passwords[name],
    error: paused[name] ? checkErrors(paused[name], rules)[0] : undefined,
    onChangeText: change(name),
  });

  return (
    <EditorPage title={t('profile.edit')} disabled={!current || !isRight} onSave={press} saving={saving}>
      {refusal && <ProfileBannerMessage type="error" message={t(`profile.validation.${refusal}`)} />}
      <View style={profileStyles.block}>
        <Text role="heading" style={styles.heading}>
          {t('profile.editPassword')}
        </Text>
        <MaterialInput {...field('current', t('profile.currentPassword'), {})} autoComplete="current-password" />
        <MaterialInput
          {...field('chosen', t('profile.newPassword'), newPasswordRules)}
          autoComplete="new-password"
          showValidIcon
          maxLength={LONGEST_PASSWORD}
        />
        <MaterialInput
          {...field('confirmation', t('profile.confirmPassword'), { identical: chosen })}
          autoComplete="new-password"
          showValidIcon
          showBottomBorder={false}
          maxLength={LONGEST_PASSWORD}
        />
      </View>
    </EditorPage>
  );
}

const styles = StyleSheet.create({
  heading: { ...Fonts.sub('medium'), paddingTop: Metrics.xregularMargin, paddingHorizontal: Metrics.xregularMargin },
});
