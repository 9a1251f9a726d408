import { t } from '../../../i18n';
import { AnswerBar } from '../../../main/components/cards/AnswerBar';

interface Props {
  onAccept: () => void;
  onDecline: () => void;
  disabled?: boolean;
}

/** The two answers to an invitation, at the bottom of the screen. */
export const AnswerButtons = ({ onAccept, onDecline, disabled }: Props) => (
  <AnswerBar
    disabled={disabled}
    answers={[
      { text: t('calendar.event.accept'), icon: 'check_circle', onPress: onAccept },
      { text: t('calendar.event.decline'), icon: 'close_circle', onPress: onDecline },
    ]}
  />
);
