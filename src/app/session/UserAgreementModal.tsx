import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '../../i18n';
import { Button } from '../../main/components/buttons/Button';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { ServicePage } from '../../main/components/network/ServicePage';
import { Modal, ModalLayer } from '../../main/components/overlays/Modal';
import { Rising } from '../../main/components/overlays/Rising';
import { signals } from '../../main/rest/events';
import { acceptUserAgreement } from '../../main/session/authenticationActions';
import { getUserToken } from '../../main/session/authenticationState';
import { settings } from '../../main/settings';
import { removeUserAgreementReminder, setUserAgreementReminder } from '../../main/storage/authStorage';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';

const FOUR_HOURS = 4 * 60 * 60 * 1000;

/** Asks the user to accept new terms of use, when an answer of the service says that there are any. */
export function UserAgreementModal() {
  /** The token of the session that has to answer. */
  const [asked, setAsked] = useState<string>();
  const [readsTerms, setReadsTerms] = useState(false);
  const token = useSelector(getUserToken);
  useEffect(() => signals.on('agreement_not_accepted', setAsked), []);

  const { top, bottom } = useSafeAreaInsets();
  const hide = () => setAsked(undefined);
  return (
    <Modal visible={!!token && asked === token}>
      <ModalLayer label={t('userAgreementModal.title')} onClose={hide} closeOnTouchOutside={false}>
        <Rising style={[styles.sheet, { paddingTop: top, paddingBottom: bottom }]}>
          {readsTerms ? (
            <TermsPage onClose={() => setReadsTerms(false)} />
          ) : (
            <Prompt onRead={() => setReadsTerms(true)} onAnswered={hide} />
          )}
        </Rising>
      </ModalLayer>
    </Modal>
  );
}

function Prompt({ onRead, onAnswered }: { onRead: () => void; onAnswered: () => void }) {
  const [accepting, setAccepting] = useState(false);
  const dispatch = useDispatch();

  const remindLater = async () => {
    await setUserAgreementReminder(`${new Date(Date.now() + FOUR_HOURS).toISOString().slice(0, 19)}Z`);
    onAnswered();
  };
  const accept = async () => {
    if (accepting) return;
    setAccepting(true);
    try {
      await dispatch(acceptUserAgreement());
      await removeUserAgreementReminder();
      onAnswered();
    } catch {
      // The prompt stays, to be answered again.
      setAccepting(false);
    }
  };

  return (
    <View style={styles.prompt}>
      <Text role="heading" style={styles.title}>
        {t('userAgreementModal.title')}
      </Text>
      <Text style={styles.text}>
        {t('userAgreementModal.content')}
        <Text role="link" onPress={onRead} style={styles.link}>
          {t('userAgreementModal.link')}
        </Text>
        .
      </Text>
      <View style={styles.buttons}>
        <Button
          theme="lightBlue"
          text={t('userAgreementModal.actions.ask_me_later')}
          onPress={remindLater}
          style={styles.button}
        />
        <Button
          theme="blue"
          text={t('userAgreementModal.actions.accept')}
          loading={accepting}
          onPress={accept}
          style={styles.button}
        />
      </View>
    </View>
  );
}

function TermsPage({ onClose }: { onClose: () => void }) {
  return (
    <>
      <GlyphButton
        name="close"
        size={18}
        color={Colors.wood}
        label={t('actions.close')}
        onPress={onClose}
        style={styles.close}
      />
      <ServicePage address={t('links.userAgreement', { legalUrl: settings.legalUrl })} />
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, backgroundColor: Colors.primary },
  prompt: { flex: 1, justifyContent: 'center', padding: Metrics.largerMargin },
  title: { ...Fonts.main('medium'), color: Colors.wood },
  text: { ...Fonts.sub(), lineHeight: Metrics.lineHeight.medium, marginVertical: Metrics.largerMargin },
  link: { color: Colors.linkBlue },
  buttons: { flexDirection: 'row', gap: Metrics.littleMargin },
  button: { flex: 1 },
  close: { alignSelf: 'flex-start' },
});
