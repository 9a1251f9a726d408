import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ACTION_WIDTH, ActionButton } from '../../conversations/list/ConversationQuickActions';
import type { Message } from '../message';
import { deleteDraft, moveMessages, toggleUnread } from '../messageChanges';
import { movesOf } from '../movesOf';

export const actionsWidth = (message: Message) =>
  ACTION_WIDTH * (message.draft ? 1 : movesOf(message).length + (message.available ? 1 : 0));

interface Props {
  message: Message;
  close: () => void;
  remove: (action: () => Promise<boolean>) => void;
}

/** What lies behind the row of a message. */
export function MessageQuickActions({ message, close, remove }: Props) {
  const dispatch = useDispatch();
  const viewer = useSelector(getSessionAccount);
  const { unread, draft, available } = message;
  const mark = () => {
    close();
    dispatch(toggleUnread(message));
  };
  if (draft) {
    return (
      <View style={styles.row}>
        <ActionButton
          icon="trash"
          label={t('communications.deleteDraft')}
          onPress={() => remove(() => dispatch(deleteDraft(message)))}
        />
      </View>
    );
  }
  return (
    <View style={styles.row}>
      {available && (
        <ActionButton
          icon={unread ? 'register' : 'unread_message'}
          label={t(unread ? 'communications.markAsRead' : 'communications.markAsUnread')}
          onPress={mark}
        />
      )}
      {movesOf(message).map(({ kind, ...button }) => (
        <ActionButton
          key={kind}
          {...button}
          disabled={!message.trashed && message.awaitsAcknowledgementOf(viewer)}
          onPress={() => remove(() => dispatch(moveMessages(kind, message)))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row' } });
