/*
 * Shows one of several faces of a message's acknowledgement, depending on the viewer. The sender
 * gets a count that opens the detail route. Anyone else is asked to confirm while the message
 * isn't marked as acknowledged, and afterwards sees either a confirmed banner or nothing.
 * Confirming dispatches the acknowledgement and then loads the thread again, while a flag in the
 * parent remembers that it happened just now.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { TolvaneIconizedLabel } from '../../../main/components/labels/iconizedLabels';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Message } from '../message';
import { acknowledgeMessage } from '../messageChanges';
import { fetchMessageThread } from '../messagesActions';

/** The sender wants to know who has the message: asks for the word of the others, and tells the sender how many gave it. */
export function MessageAcknowledgement({ message }: { message: Message }) {
  const viewer = useSelector(getSessionAccount);
  // Kept here and not in Question, which goes away as soon as the message is acknowledged. The
  // flag lasts only as long as this component is mounted; after that the same message shows the
  // confirmed banner.
  const [hasJustConfirmed, setJustConfirmed] = useState(false);
  if (message.postedByLoggedAccount(viewer)) {
    return (
      <Touchable
        onPress={() => openRoute('messageAcknowledgementDetail', { message })}
        style={[styles.banner, message.isFullyAcknowledged() && styles.done]}
      >
        <Text style={Fonts.small()}>
          {t('communications.acknowledgement.reception')}{' '}
          <Text style={Fonts.small('medium')}>
            {t('communications.acknowledgement.confirmedBy')} {message.acknowledgedCount}/
            {message.getNumberOfRecipients()}
          </Text>
        </Text>
      </Touchable>
    );
  }
  // The message decides before the flag does: until its own acknowledged is set, Question stays in
  // place with its overlay, even after onConfirmed was called.
  if (!message.acknowledged) return <Question message={message} onConfirmed={() => setJustConfirmed(true)} />;
  // Who has just said it needn't be told.
  if (hasJustConfirmed) return null;
  return (
    <View style={[styles.banner, styles.done]}>
      <IconTolvix name="check_circle" size={Metrics.icons.tiny} color={Colors.primaryText} />
      <Text style={Fonts.small()}>
        {t('communications.acknowledgement.reception')}{' '}
        <Text style={Fonts.small('medium')}>{t('communications.acknowledgement.confirmed').toLowerCase()}</Text>
      </Text>
    </View>
  );
}

/** Keeps its place. */
export const AcknowledgementPlaceholder = () => <View style={styles.banner} />;

function Question({ message, onConfirmed }: { message: Message; onConfirmed: () => void }) {
  const dispatch = useDispatch();
  const [isConfirming, setConfirming] = useState(false);
  const confirm = async () => {
    setConfirming(true);
    // The flag is set before the thread is fetched, so a message that comes back acknowledged
    // finds it there and the banner doesn't flash up. A falsy result leaves the flag alone, but
    // the thread is still loaded again.
    if (await dispatch(acknowledgeMessage(message))) onConfirmed();
    await dispatch(fetchMessageThread(message.id ?? 0));
    setConfirming(false);
  };
  return (
    <View style={[styles.banner, styles.question]}>
      <Text style={styles.text}>{t('communications.acknowledgement.askedForAcknowledgement')}</Text>
      <Touchable onPress={confirm} style={styles.button}>
        <View style={styles.frame}>
          <TolvaneIconizedLabel
            icon={{ name: 'check_circle', color: Colors.brightGreen }}
            label={{ text: t('actions.confirm'), style: Fonts.small() }}
          />
        </View>
      </Touchable>
      <LoadingOverlay visible={isConfirming} />
    </View>
  );
}

/**
 * The fixed height in banner is shared by each face and by the placeholder, so the content below
 * doesn't jump when one replaces another. In the style arrays done and question come after banner,
 * since later entries win: done has to override its background.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.smallerMargin,
    height: 60,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.paleBeige,
    ...ApplicationStyles.shadow.basic,
  },
  done: { backgroundColor: Colors.paleGreen },
  question: { justifyContent: 'space-between' },
  text: { ...Fonts.small('medium'), maxWidth: '50%' },
  button: { justifyContent: 'center', minHeight: Metrics.button },
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 122,
    height: 36,
    paddingHorizontal: Metrics.smallerMargin,
    borderWidth: Metrics.border.tiny,
    borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.3),
    borderRadius: Metrics.radius.buttonCorners,
    backgroundColor: Colors.primary,
  },
});
