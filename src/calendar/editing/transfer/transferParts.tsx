import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../../main/components/buttons/useThrottledTap';
import { StateBand } from '../../../main/components/cards/StateBand';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { BottomMenuDialog } from '../../../main/components/overlays/BottomMenuDialog';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { ask } from '../../../main/navigation/ask';
import { useClose } from '../../../main/navigation/useClose';
import { useDispatch } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Meeting } from '../../../models/meeting';
import { EventDetailRow } from '../../personal/details/EventDetailRow';
import { AnswerButtons } from '../../personal/meeting/AnswerButtons';
import { updateOwnershipTransfer } from './ownershipTransferActions';

interface Props {
  meeting: Meeting;
  /** The meeting may have another owner now, or isn't handed over any more. Quietly where a failure has just been told. */
  onChanged: (isQuiet?: boolean) => void;
}

/** Ends the transfer unless that is under way already. */
function useTransferEnd({ meeting, onChanged }: Props) {
  const dispatch = useDispatch();
  const close = useClose();
  const [ending, setEnding] = useState(false);
  const end = async (...how: [action: 'accept' | 'refuse' | 'cancel', notifyReceiver?: boolean]) => {
    setEnding(true);
    try {
      if (await dispatch(updateOwnershipTransfer(meeting, ...how))) onChanged();
      else close();
    } catch (failure) {
      const text = t(how[0] === 'cancel' ? 'event.impossibleRemoveTransfer' : 'event.impossibleTransfer');
      ToastMessage({ text, failure, position: 'center', duration: 'long' });
      // The other side may have been quicker.
      onChanged(true);
    }
    setEnding(false);
  };
  return { end, ending };
}

interface OpenProps {
  meeting: Meeting;
  /** Gets the meeting as it is while the new owner hasn't answered. */
  onOffered: (meeting: Meeting) => void;
}

/** Leads the owner to the search of a new one. */
export function OpenOwnershipTransferButton({ meeting, onOffered }: OpenProps) {
  const { pendingOwnershipTransfer: isPending, ownershipTransferReceiver: receiver } = meeting;
  const isPossible = !isPending && !meeting.isBillable();
  const open = useThrottledTap(async () => {
    const owner = await ask('searchNewOwner', { meeting });
    if (owner) onOffered(meeting.merge({ pendingOwnershipTransfer: true, ownershipTransferReceiver: owner }));
  });
  return (
    <Touchable disabled={!isPossible} onPress={open} style={meeting.isBillable() && styles.dimmed}>
      <EventDetailRow icon="exchange" navigable={isPossible}>
        <Text style={styles.title}>{t('event.ownershipTransfer')}</Text>
        {isPending && (
          <Text style={styles.receiver}>
            {t('event.ownershipTransferEnAttenteSentTo', { name: receiver?.fullName ?? '' })}
          </Text>
        )}
      </EventDetailRow>
    </Touchable>
  );
}

/** Tells the owner that the new one hasn't answered, and takes the offer back. */
export function PendingOwnershipTransfer(props: Props) {
  const { end, ending } = useTransferEnd(props);
  const openMenu = () =>
    BottomMenuDialog.show({
      description: t('event.confirmRemoveTransferTitle'),
      withIcon: true,
      options: [
        { title: t('event.removeTransferAndNotify'), icon: 'remove', onPress: () => end('cancel', true) },
        { title: t('event.removeTransferAndDontNotify'), icon: 'remove', onPress: () => end('cancel') },
        { title: t('calendar.cancel'), icon: 'close' },
      ],
    });
  return (
    <Touchable disabled={ending} onPress={openMenu}>
      <StateBand color="paleTigerOrange" text={t('event.ownershipTransferEnAttente')}>
        <View style={styles.pen}>
          <IconTolvix name="pen_full" size={Metrics.icons.tiny} color={Colors.blackNight} />
        </View>
      </StateBand>
    </Touchable>
  );
}

/** Asks the receiver whether they take the meeting over. */
export function OwnershipTransferInvitation(props: Props) {
  const { end, ending } = useTransferEnd(props);
  const { ownershipTransferSender: sender, ownershipTransferMessage: message } = props.meeting;
  return (
    <View style={ApplicationStyles.shadow.top}>
      <View style={styles.invitation}>
        <Text numberOfLines={3} style={styles.text}>
          <Text style={styles.strong}>{sender?.fullName}</Text>
          {t('event.ownershipInvitation')}
        </Text>
        {!!message && (
          <Text numberOfLines={6} style={styles.text}>
            <Text style={styles.strong}>{t('event.ownershipMessage')}</Text>
            {message}
          </Text>
        )}
      </View>
      <View style={ApplicationStyles.separator} />
      <AnswerButtons disabled={ending} onAccept={() => end('accept')} onDecline={() => end('refuse')} />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { ...Fonts.sub(), lineHeight: 24 },
  receiver: { ...Fonts.small(), color: Colors.onSurface.secondary, lineHeight: 20 },
  dimmed: { opacity: 0.4 },
  // As high as a finger needs it.
  pen: { minHeight: Metrics.button, justifyContent: 'center' },
  invitation: { gap: Metrics.smallerMargin, padding: Metrics.xregularMargin },
  text: { ...Fonts.small(), lineHeight: 20 },
  strong: Fonts.small('medium'),
});
