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

interface QuickAction {
  icon: TolvixGlyph;
  label: string;
  move: typeof onArchive;
}

/** What takes the conversation out of its list. */
const moves: Record<ListedState, () => QuickAction[]> = {
  available: () => [
    { icon: 'archives', label: t('messaging.information.archive'), move: onArchive },
    { icon: 'trash', label: t('messaging.information.delete'), move: onTrash },
  ],
  archived: () => [
    { icon: 'unarchive', label: t('messaging.information.unarchive'), move: onUnarchive },
    { icon: 'trash', label: t('messaging.information.delete'), move: onTrash },
  ],
  trashed: () => [
    { icon: 'recent', label: t('messaging.information.undelete'), move: onUntrash },
    { icon: 'trash', label: t('messaging.actions.delete'), move: onDeleteTrash },
  ],
};

/** As wide as the buttons. What is in the trash can't be muted. */
export const ACTIONS_WIDTH: Record<ListedState, number> = {
  available: 3 * ACTION_WIDTH,
  archived: 3 * ACTION_WIDTH,
  trashed: 2 * ACTION_WIDTH,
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
      {listed !== 'trashed' && (
        <ActionButton
          icon={notificationsOn ? 'bell' : 'bell_strike'}
          label={t(
            notificationsOn ? 'messaging.thread.notification.desactivateChoicesTitle' : 'messaging.actions.activate',
          )}
          onPress={mute}
        />
      )}
      {moves[listed]().map(({ move, ...button }) => (
        <ActionButton key={button.icon} {...button} onPress={() => remove(() => dispatch(move(conversationId)))} />
      ))}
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
