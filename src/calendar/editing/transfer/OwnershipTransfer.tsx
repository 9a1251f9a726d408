import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { TextButton } from '../../../main/components/headers/headerButtons';
import { SwitchRow } from '../../../main/components/inputs/SwitchRow';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { RadioButton } from '../../../main/components/pickers/Selector';
import { useAnswer } from '../../../main/navigation/ask';
import { useClose } from '../../../main/navigation/useClose';
import { useParams } from '../../../main/navigation/useParams';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { useDispatch } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Meeting } from '../../../models/meeting';
import { FormInput } from '../FormInput';
import { askToNotify } from '../menus';
import { OwnerCard } from './OwnerCard';
import { sendOwnershipTransfer, type Transfer } from './ownershipTransferActions';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    ownershipTransfer: { meeting: Meeting; owner: Account };
  }
}

/** Asks somebody to take a meeting over. */
export default function OwnershipTransfer() {
  const { meeting, owner } = useParams<'ownershipTransfer'>();
  const dispatch = useDispatch();
  const close = useClose();
  const answer = useAnswer<'searchNewOwner'>();
  const [opened] = useState<Transfer>(() => ({
    message: t('event.defaultMessageOwnershipTransfer'),
    notifyOwner: true,
    staysGuest: true,
  }));
  const [form, setForm] = useState(opened);
  const change = (fields: Partial<Transfer>) => setForm((before) => ({ ...before, ...fields }));
  const [sending, setSending] = useState(false);
  useUnsavedForm(form !== opened, { isSending: sending });

  const send = async (notifyReceiver: boolean) => {
    setSending(true);
    try {
      await dispatch(sendOwnershipTransfer(meeting, owner, form, notifyReceiver));
      await answer(owner);
    } catch (failure) {
      ToastMessage({ text: t('event.impossibleTransfer'), failure, position: 'center', duration: 'long' });
    }
    setSending(false);
  };
  const confirm = () => {
    Keyboard.dismiss();
    askToNotify(t('event.ownershipTransferNotify'), send);
  };

  return (
    <KeyboardAwareView>
      <CustomizableSceneHeader
        color={Colors.aquaGreen}
        leftSection={<BackButton />}
        centerSection={<HeaderTitle lines={2} text={t('event.ownershipTransfer')} />}
        rightSection={<TextButton text={t('event.confirm')} disabled={sending} onPress={confirm} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen} contentContainerStyle={styles.blocks}>
        <OwnerCard owner={owner} onPress={close} />
        <FormInput
          multiline
          icon="legend"
          header={t('calendar.message')}
          placeholder={t('event.addMessageToNewOwner')}
          maxLength={200}
          content={form.message}
          onChangeText={(message) => change({ message })}
        />
        <View style={styles.block}>
          <SwitchRow
            label={t('event.doNotNotifyOwnerOfOwnershipTransfer')}
            value={!form.notifyOwner}
            onValueChange={(isOff) => change({ notifyOwner: !isOff })}
          />
        </View>
        <Attendance value={form.staysGuest} onChange={(staysGuest) => change({ staysGuest })} />
      </ScrollView>
      <LoadingOverlay visible={sending} />
    </KeyboardAwareView>
  );
}

/** Whether the user still attends the meeting. */
function Attendance({ value, onChange }: { value: boolean; onChange: (stays: boolean) => void }) {
  const option = (stays: boolean, text: string) => (
    <RadioButton text={text} selected={value === stays} onPress={() => onChange(stays)} />
  );
  return (
    <View role="radiogroup" aria-label={t('event.ownerAttendeeStatusTitle')} style={[styles.block, styles.choice]}>
      <Text style={styles.title}>{t('event.ownerAttendeeStatusTitle')}</Text>
      {option(true, t('event.remainAttendee'))}
      {option(false, t('event.doNotRemainAttendee'))}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { gap: Metrics.littleMargin, paddingBottom: Metrics.littleMargin },
  block: { backgroundColor: Colors.primary },
  choice: { paddingVertical: Metrics.smallMargin, paddingHorizontal: Metrics.xregularMargin },
  title: { ...Fonts.small('medium'), color: Colors.onSurface.secondary, lineHeight: 24 },
});
