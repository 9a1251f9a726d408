import { useState } from 'react';
import { View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { StateBand } from '../../../main/components/cards/StateBand';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { isUnanswered } from '../../../main/rest/changes';
import {
  getCalendarRecurringEventsAvailable,
  getCalendarRecurringEventsRelease2Available,
} from '../../../main/session/products';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Metrics } from '../../../main/theme';
import type { Meeting } from '../../../models/meeting';
import { isInvitationAnswering } from '../../../notifications/notificationActionsState';
import { RecurrencesAnswerKind, RecurrencesInvitationAnswerKind } from '../../editing/eventChanges';
import { askForOccurrences } from '../../editing/menus';
import { acknowledgeError } from '../errorState';
import { answerRecEvent, confirmEvent, declineEvent } from '../eventActions';
import { AnswerButtons } from './AnswerButtons';

interface Props {
  meeting: Meeting;
  /** Gets the meeting as it is after the answer. */
  onUpdated: (meeting: Meeting) => void;
  /** The answered one isn't there any more, or may not be: shows what has become of it, and gives whether it says so. */
  onMissed: (answered: Meeting) => Promise<boolean>;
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
export function MeetingInvitation({ meeting, onUpdated, onMissed }: Props) {
  const dispatch = useDispatch();
  const choosesOccurrences = useSelector((state) => getCalendarRecurringEventsRelease2Available(state));
  const answersSeries = useSelector((state) => getCalendarRecurringEventsAvailable(state));
  /** The answer on its way, which shows at once. Afterwards the meeting has it. */
  const [sending, setSending] = useState<'yes' | 'no'>();
  const [changing, setChanging] = useState(false);
  const answeringElsewhere = useSelector((state) => isInvitationAnswering(state, meeting.id));
  const answer = sending ?? meeting.answer;

  /** Whoever has answered for another time is asked again. */
  const askAgain = () => {
    setChanging(true);
    return onMissed(meeting);
  };
  const receive = (now: Meeting) => {
    if (now.startTime?.isSame(meeting.startTime)) onUpdated(now);
    else askAgain();
  };

  const send = async (chosen: 'yes' | 'no', operation: AsyncAction<Promise<void>>) => {
    setSending(chosen);
    setChanging(false);
    try {
      await dispatch(operation).finally(() => setSending(undefined));
    } catch (failure) {
      dispatch(acknowledgeError());
      if (isUnanswered(failure) || !(await askAgain())) {
        ToastMessage({ text: t('error.unknownError'), failure, position: 'center' });
      }
    }
  };

  const handlePress = (chosen: 'yes' | 'no') => {
    const answerOccurrences = (kind: RecurrencesAnswerKind) =>
      send(chosen, answerRecEvent(meeting, kindsOf[chosen][kind], receive));
    if (meeting.isRecurrent && choosesOccurrences) {
      askForOccurrences(chosen === 'yes' ? 'accept' : 'decline', answerOccurrences);
    } else if (meeting.isRecurrent && answersSeries) answerOccurrences(ALL);
    else send(chosen, (chosen === 'yes' ? confirmEvent : declineEvent)(meeting, receive));
  };

  const hasAccepted = answer === 'yes';
  if ((hasAccepted || answer === 'no') && !changing) {
    return (
      <StateBand
        color={hasAccepted ? 'brightGreen' : 'brightRed'}
        text={t(hasAccepted ? 'calendar.event.invitationAccepted' : 'calendar.event.invitationDeclined')}
      >
        <GlyphButton
          name="pen_full"
          label={t('calendar.modify')}
          color={hasAccepted ? Colors.blackNight : Colors.primary}
          size={Metrics.icons.tiny}
          disabled={!!sending}
          onPress={() => setChanging(true)}
        />
      </StateBand>
    );
  }
  return (
    <View style={ApplicationStyles.shadow.top}>
      <AnswerButtons
        disabled={answeringElsewhere}
        onAccept={() => handlePress('yes')}
        onDecline={() => handlePress('no')}
      />
    </View>
  );
}
