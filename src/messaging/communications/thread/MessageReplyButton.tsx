import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { AnswerBar } from '../../../main/components/cards/AnswerBar';
import { useClose } from '../../../main/navigation/useClose';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { replyModes, replyModesOf } from '../compose/replyModes';
import type { Message } from '../message';
import { moveMessages } from '../messageChanges';
import { writeMessage } from '../openMessage';

/** The answers that the message allows, at the foot of its thread. */
export function MessageReplyButton({ message }: { message: Message }) {
  const viewer = useSelector(getSessionAccount);
  const answers = replyModesOf(message, viewer).map((replyMode) => ({
    text: t(`communications.${replyModes[replyMode].label}`),
    icon: replyModes[replyMode].icon,
    onPress: () => writeMessage({ replyMode, replyToMessage: message, comments: message.comments }),
  }));
  return (
    <View style={ApplicationStyles.shadow.top}>
      {message.trashed ? <RestoreLine message={message} /> : <AnswerBar opensForms answers={answers} />}
    </View>
  );
}

function RestoreLine({ message }: { message: Message }) {
  const dispatch = useDispatch();
  const close = useClose();
  const restore = async () => {
    if (await dispatch(moveMessages('untrash', message))) close();
  };
  return (
    <Touchable onPress={restore} style={styles.line}>
      <Text style={styles.text}>
        {t('messaging.information.unavailableThreadToolboxTrash')}{' '}
        <Text style={styles.restore}>{t('communications.restore')}</Text>
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: { justifyContent: 'center', minHeight: 56, padding: Metrics.littleMargin, backgroundColor: Colors.primary },
  text: { ...Fonts.small(), lineHeight: 20, color: Colors.disabledText, textAlign: 'center' },
  restore: { ...Fonts.small('medium'), color: Colors.accent },
});
