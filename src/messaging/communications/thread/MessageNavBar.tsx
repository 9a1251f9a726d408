import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { useThrottledTap } from '../../../main/components/buttons/useThrottledTap';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { DotsMenu } from '../../../main/components/overlays/DotsMenu';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { useClose } from '../../../main/navigation/useClose';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors } from '../../../main/theme';
import type { Message } from '../message';
import { moveMessages, toggleUnread } from '../messageChanges';
import { movesOf } from '../movesOf';

/** The header of a thread. It stands before the message is known. */
export const MessageNavBar = ({ message }: { message?: Message }) => (
  <CustomizableSceneHeader
    leftSection={<BackButton behavior="popToTop" />}
    centerSection={message?.group?.acronym && <HeaderTitle text={message.group.acronym} />}
    rightSection={message && <MessageButtons message={message} />}
  />
);

/** Where the message can go. The list shows whether it has, and offers to take it back. */
function MessageButtons({ message }: { message: Message }) {
  const dispatch = useDispatch();
  const close = useClose();
  const viewer = useSelector(getSessionAccount);
  const leaveBy = useThrottledTap((kind: Parameters<typeof moveMessages>[0]) => {
    dispatch(moveMessages(kind, message));
    close();
  }, 1000);
  const { available, unread } = message;
  const isBlocked = available && message.awaitsAcknowledgementOf(viewer);
  return (
    <>
      {movesOf(message).map(({ kind, icon, label }) => (
        <GlyphButton
          key={kind}
          name={icon}
          label={label}
          disabled={isBlocked}
          color={isBlocked ? Colors.disabledSecondaryText : Colors.primary}
          onPress={() => leaveBy(kind)}
        />
      ))}
      {available && (
        <DotsMenu
          color={Colors.primary}
          customOptions={[
            {
              title: t(unread ? 'actions.markAsRead' : 'actions.markAsUnread'),
              icon: unread ? 'envelope' : 'unread_message',
              // In a list the row shows it too, here nothing else does.
              onPress: () => dispatch(toggleUnread(message, SnackBar.durations.SHORT)),
            },
          ]}
        />
      )}
    </>
  );
}
