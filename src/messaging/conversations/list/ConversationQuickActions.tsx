import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../../main/components/buttons/useThrottledTap';
import { IconTolvix, type TolvixGlyph } from '../../../main/components/icons/glyphs';
import { useNetworkInfo } from '../../../main/platform/network';
import { useDispatch } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import { toggleNotification } from '../confirmations';
import type { Conversation } from '../conversation';
import { onArchive, onDeleteTrash, onTrash, onUnarchive, onUntrash } from '../conversationActions';
import type { ListedState } from '../conversationsActions';
import { useMuting } from '../useMuting';

export const ACTION_WIDTH = 48;

/** What takes a conversation out of its list. */
const moves = {
  archive: { icon: 'archives', label: 'messaging.information.archive', move: onArchive },
  unarchive: { icon: 'unarchive', label: 'messaging.information.unarchive', move: onUnarchive },
  trash: { icon: 'trash', label: 'messaging.information.delete', move: onTrash },
  restore: { icon: 'recent', label: 'messaging.information.undelete', move: onUntrash },
  delete: { icon: 'trash', label: 'messaging.actions.delete', move: onDeleteTrash },
} as const;

const buttons: Record<ListedState, ('mute' | keyof typeof moves)[]> = {
  available: ['mute', 'archive', 'trash'],
  archived: ['mute', 'unarchive', 'trash'],
  trashed: ['restore', 'delete'],
};

export const ACTIONS_WIDTH: Record<ListedState, number> = {
  available: buttons.available.length * ACTION_WIDTH,
  archived: buttons.archived.length * ACTION_WIDTH,
  trashed: buttons.trashed.length * ACTION_WIDTH,
};

interface Props {
  conversation: Conversation;
  listed: ListedState;
  close: () => void;
  remove: (action: () => Promise<unknown>) => void;
}

/** What lies behind the row of a conversation. */
export function ConversationQuickActions({ conversation, listed, close, remove }: Props) {
  const dispatch = useDispatch();
  const { conversationId } = conversation;
  const { notificationsOn } = useMuting(conversation);
  const mute = () => {
    close();
    dispatch(toggleNotification(conversation));
  };
  return (
    <View style={styles.row}>
      {buttons[listed].map((kind) => {
        if (kind === 'mute') {
          const change = notificationsOn
            ? 'messaging.thread.notification.desactivateChoicesTitle'
            : 'messaging.actions.activate';
          const sign = notificationsOn ? 'bell' : 'bell_strike';
          return <ActionButton key={kind} icon={sign} label={t(change)} onPress={mute} />;
        }
        const { icon, label, move } = moves[kind];
        const press = () => remove(() => dispatch(move(conversationId)));
        return <ActionButton key={kind} icon={icon} label={t(label)} onPress={press} />;
      })}
    </View>
  );
}

interface ActionButtonProps {
  icon: TolvixGlyph;
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

export function ActionButton({ icon, label, onPress, disabled = false }: ActionButtonProps) {
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const isOff = disabled || (hasNetState && !hasNetwork);
  // While the row closes, the button still lies under the finger.
  const press = useThrottledTap(onPress);
  return (
    <Touchable
      aria-label={label}
      disabled={isOff}
      onPress={press}
      style={[styles.button, isOff && styles.off]}
      pressedStyle={styles.pressed}
    >
      <IconTolvix name={icon} size={Metrics.icons.small} color={isOff ? Colors.disabled : Colors.primary} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  button: { width: ACTION_WIDTH, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.linkBlue },
  off: { backgroundColor: Colors.disabledBackground },
  pressed: { opacity: 0.8 },
});
