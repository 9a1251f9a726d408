import { useEffect, useState } from 'react';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { DotsMenu } from '../../../main/components/overlays/DotsMenu';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors } from '../../../main/theme';
import { tellOfFailure } from '../../conversations/tellOfFailure';
import { clearItems, getMessagingMenuSelectedMenuType } from '../../sharedMessagingState';
import { markMessages, moveMessages } from '../messageChanges';
import { getSelectedFilter } from '../messagesMenuState';
import { getSelectedMessages } from '../messagesState';

/** What can be done with all the selected messages at once. */
export function MessagingAvailableOptions() {
  const dispatch = useDispatch();
  const messages = useSelector(getSelectedMessages);
  const viewer = useSelector(getSessionAccount);
  const menu = useSelector(getMessagingMenuSelectedMenuType);
  const isDraftList = useSelector(getSelectedFilter) === 'draft' && menu === 'messaging';
  const [isBusy, setIsBusy] = useState(false);
  const isBlocked = messages.some((message) => message.awaitsAcknowledgementOf(viewer));
  const hasDraft = messages.some(({ draft }) => draft);
  const hasNone = isBlocked && hasDraft && !isDraftList;
  useEffect(() => {
    if (!hasNone) return;
    const text = t('sharedMessaging.multiSelectionNoOptionsAvailable');
    SnackBar.show({ text, hasButton: false, duration: SnackBar.durations.LONG });
  }, [hasNone]);

  /** A refusal leaves them selected. */
  const once = async (change: () => Promise<boolean>) => {
    setIsBusy(true);
    if (await change()) dispatch(clearItems());
    setIsBusy(false);
  };
  const move = (kind: Parameters<typeof moveMessages>[0]) => once(() => dispatch(moveMessages(kind, messages)));
  const mark = (kind: 'read' | 'unread') =>
    once(async () => {
      try {
        await dispatch(markMessages(kind, messages));
      } catch (failure) {
        tellOfFailure(failure);
        return false;
      }
      const key = kind === 'read' ? 'markedAsRead' : 'markedAsUnread';
      const text = t(`communications.readStatusSnackbar.${key}`, { count: messages.length });
      SnackBar.show({ text, hasButton: false, duration: SnackBar.durations.VERYSHORT });
      return true;
    });
  const button = (disabled: boolean) => ({
    disabled: disabled || isBusy,
    color: disabled ? Colors.hexToRGBA(Colors.primary, 0.5) : Colors.primary,
  });

  if (menu === 'trash') {
    return (
      <>
        <GlyphButton
          name="recent"
          label={t('communications.restore')}
          {...button(isBlocked)}
          onPress={() => move('untrash')}
        />
        <GlyphButton
          name="trash"
          label={t('communications.delete')}
          {...button(false)}
          onPress={() => move('delete')}
        />
      </>
    );
  }
  const isArchive = menu === 'archives';
  return (
    <>
      {!isDraftList && (
        <GlyphButton
          name={isArchive ? 'unarchive' : 'archives'}
          label={t(`messaging.information.${isArchive ? 'unarchive' : 'archive'}`)}
          {...button(isBlocked || hasDraft)}
          onPress={() => move(isArchive ? 'unarchive' : 'archive')}
        />
      )}
      <GlyphButton
        name="trash"
        label={t('messaging.information.delete')}
        {...button(isBlocked)}
        onPress={() => move('trash')}
      />
      {!isArchive && !isDraftList && (
        <DotsMenu
          {...button(hasDraft)}
          customOptions={[
            { title: t('communications.markAsRead'), icon: 'register', onPress: () => mark('read') },
            { title: t('communications.markAsUnread'), icon: 'unread_message', onPress: () => mark('unread') },
          ]}
        />
      )}
    </>
  );
}
