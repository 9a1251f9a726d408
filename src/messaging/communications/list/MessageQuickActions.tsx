import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { useDispatch } from '../../../main/store/hooks';
import { ACTION_WIDTH, ActionButton } from '../../conversations/list/ConversationQuickActions';
import { tellOfFailure } from '../../conversations/tellOfFailure';
import type { Message } from '../message';
import { deleteDraft, markMessages, moveMessages } from '../messageChanges';

/** What takes the message out of its list. */
function movesOf({ archived, trashed }: Message) {
  if (trashed) {
    return [
      { kind: 'untrash', icon: 'recent', label: t('communications.restore') },
      { kind: 'delete', icon: 'trash', label: t('communications.delete') },
    ] as const;
  }
  const archive = archived
    ? ({ kind: 'unarchive', icon: 'unarchive', label: t('messaging.information.unarchive') } as const)
    : ({ kind: 'archive', icon: 'archives', label: t('messaging.information.archive') } as const);
  return [archive, { kind: 'trash', icon: 'trash', label: t('messaging.information.delete') }] as const;
}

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
  const { unread, draft, available } = message;
  const mark = async () => {
    close();
    if (!(await dispatch(markMessages(unread ? 'read' : 'unread', [message])))) return tellOfFailure();
    const text = t(unread ? 'communications.hasBeenRead' : 'communications.hasBeenUnread');
    SnackBar.show({ text, hasButton: false, duration: SnackBar.durations.VERYSHORT });
  };
  if (draft) {
    const label = t('communications.deleteDraft');
    return <ActionButton icon="trash" label={label} onPress={() => remove(() => dispatch(deleteDraft(message)))} />;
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
          disabled={!message.trashed && message.awaitsAcknowledgement}
          onPress={() => remove(() => dispatch(moveMessages(kind, [message])))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row' } });
