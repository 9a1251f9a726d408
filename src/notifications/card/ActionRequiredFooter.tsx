import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n';
import { usePlace } from '../../main/components/buttons/usePlace';
import { AnswerBar } from '../../main/components/cards/AnswerBar';
import type { TolvixGlyph } from '../../main/components/icons/glyphs';
import { Spinner } from '../../main/components/overlays/Spinner';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles } from '../../main/theme';
import type { Task } from '../../models/task';
import { answerNotification } from '../answerActions';
import type { Notification } from '../notification';
import { type Answer, getAnswers } from './rules';

/** How each answer looks, and the name of its text. */
const buttons = {
  propose: { icon: 'exchange', text: 'proposeShift' },
  confirm: { icon: 'check_circle', text: 'accept' },
  approve: { icon: 'check_circle', text: 'approve' },
  process: { icon: 'sync', text: 'process' },
  decline: { icon: 'close_circle', text: 'decline' },
  acknowledge: { icon: 'check_circle', text: 'acknowledge' },
  take: { icon: 'check_circle', text: 'take' },
} as const satisfies Record<Answer, { icon: TolvixGlyph; text: string }>;

/** The answers to what is asked; while one is on its way, only that. */
export function ActionRequiredFooter({ notification, isLeaving }: { notification: Notification; isLeaving: boolean }) {
  const dispatch = useDispatch();
  const isAnswering = useSelector((state) => state.notificationActions.answering.includes(notification.id));
  // It may become another offer where it stands.
  const place = usePlace(
    [notification.kind, ...[...notification.getTasks(), ...notification.exchanges].map(termsOf)].join(),
    isAnswering,
  );
  const isAnswered = isAnswering || notification.isAnswered;
  useEffect(() => {
    // A card that folds away has been answered just before, or goes by itself.
    if (!isLeaving) place.setAnswered(isAnswered);
  }, [place, isAnswered, isLeaving]);
  const answers = getAnswers(notification).map((answer) => ({
    icon: buttons[answer].icon,
    text: t(`notification.${buttons[answer].text}`),
    onPress: () => dispatch(answerNotification(notification, answer)),
  }));
  if (!answers.length) return null;
  return (
    <View>
      <View style={ApplicationStyles.separator} />
      {isAnswering || isLeaving ? (
        <View style={styles.sending}>
          <Spinner size="small" />
        </View>
      ) : (
        <AnswerBar answers={answers} />
      )}
    </View>
  );
}

const termsOf = ({ id, startTime, endTime }: Task) => [id, startTime, endTime];

const styles = StyleSheet.create({
  // As high as the answers that it stands for.
  sending: { height: 56 },
});
