import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { TolvaneIconizedLabel } from '../../../main/components/labels/iconizedLabels';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import {
  getCalendarRecurringEventsAvailable,
  getCalendarRecurringEventsRelease2Available,
} from '../../../main/session/products';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Meeting } from '../../../models/meeting';
import { RecurrencesAnswerKind, RecurrencesInvitationAnswerKind } from '../../editing/eventChanges';
import { askForOccurrences } from '../../editing/occurrencesMenu';
import { acknowledgeError } from '../errorState';
import { answerRecEvent, confirmEvent, declineEvent } from '../eventActions';

interface Props {
  meeting: Meeting;
  /** Gets the meeting as it is after the answer. */
  onUpdated: (meeting: Meeting) => void;
}

const { ONLY_THIS, THIS_AND_NEXT, ALL } = RecurrencesAnswerKind;
const kindsOf = {
  yes: {
    [ONLY_THIS]: RecurrencesInvitationAnswerKind.YES_CURRENT,
    [THIS_AND_NEXT]: RecurrencesInvitationAnswerKind.YES_CURRENT_AND_NEXT,
    [ALL]: RecurrencesInvitationAnswerKind.YES_ALL,
  },
  no: {
    [ONLY_THIS]: RecurrencesInvitationAnswerKind.NO_CURRENT,
    [THIS_AND_NEXT]: RecurrencesInvitationAnswerKind.NO_CURRENT_AND_NEXT,
    [ALL]: RecurrencesInvitationAnswerKind.NO_ALL,
  },
};

/** Asks a guest whether they come, or shows what they have answered. */
export function MeetingInvitation({ meeting, onUpdated }: Props) {
  const dispatch = useDispatch();
  const choosesOccurrences = useSelector((state) => getCalendarRecurringEventsRelease2Available(state));
  const answersSeries = useSelector((state) => getCalendarRecurringEventsAvailable(state));
  /** What the user has answered here: it shows at once, and goes when the service refuses it. */
  const [given, setGiven] = useState<'yes' | 'no'>();
  const [sending, setSending] = useState(false);
  const [changing, setChanging] = useState(false);
  const answer = given ?? meeting.answer;

  const send = async (chosen: 'yes' | 'no', operation: AsyncAction<Promise<void>>) => {
    setGiven(chosen);
    setChanging(false);
    setSending(true);
    try {
      await dispatch(operation);
    } catch {
      setGiven(given);
      dispatch(acknowledgeError());
      ToastMessage({ text: t('error.unknownError'), position: 'center' });
    }
    setSending(false);
  };

  const handlePress = (chosen: 'yes' | 'no') => {
    const answerOccurrences = (kind: RecurrencesAnswerKind) =>
      send(chosen, answerRecEvent(meeting, kindsOf[chosen][kind], onUpdated));
    if (meeting.isRecurrent && choosesOccurrences) {
      askForOccurrences(chosen === 'yes' ? 'accept' : 'decline', answerOccurrences);
    } else if (meeting.isRecurrent && answersSeries) answerOccurrences(ALL);
    else send(chosen, (chosen === 'yes' ? confirmEvent : declineEvent)(meeting, onUpdated));
  };

  if (answer !== 'unanswered' && !changing) {
    return (
      <View style={[styles.strip, { backgroundColor: answer === 'yes' ? Colors.brightGreen : Colors.brightRed }]}>
        <Text role="status" style={styles.answer}>
          {answer === 'yes' && t('calendar.event.invitationAccepted')}
          {answer === 'no' && t('calendar.event.invitationDeclined')}
        </Text>
        <GlyphButton
          name="pen_full"
          label={t('calendar.modify')}
          size={Metrics.icons.tiny}
          disabled={sending}
          onPress={() => setChanging(true)}
        />
      </View>
    );
  }
  return (
    <View style={styles.choice}>
      <Touchable onPress={() => handlePress('yes')} style={styles.button} pressedStyle={styles.pressed}>
        <TolvaneIconizedLabel
          icon={{ name: 'check_circle', color: Colors.aquaGreen }}
          label={{ text: t('calendar.event.accept'), style: styles.label }}
        />
      </Touchable>
      <View style={styles.divider} />
      <Touchable onPress={() => handlePress('no')} style={styles.button} pressedStyle={styles.pressed}>
        <TolvaneIconizedLabel
          icon={{ name: 'close_circle', color: Colors.redOrange }}
          label={{ text: t('calendar.event.decline'), style: styles.label }}
        />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: Metrics.button },
  answer: { ...Fonts.small('medium'), color: Colors.primary },
  choice: { flexDirection: 'row', alignItems: 'center', height: 56, ...ApplicationStyles.shadow.top },
  button: { flex: 1, height: '100%', alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: Colors.surface.highlighted },
  divider: { width: 1, height: '60%', backgroundColor: Colors.divider },
  label: Fonts.small('medium'),
});
