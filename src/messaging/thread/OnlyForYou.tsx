import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { TolvaneIconizedLabel } from '../../main/components/labels/iconizedLabels';
import { Alert } from '../../main/components/overlays/Alert';
import { failureText, sendChange } from '../../main/rest/changes';
import { getUserToken } from '../../main/session/authenticationState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { Account } from '../../models/account';
import type { Conversation } from '../conversations/conversation';
import { onSubmitAddMembers } from '../conversations/conversationActions';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { MessagingAPI } from '../conversations/MessagingAPI';

interface NoticeProps {
  text: string;
  button: string;
  disabled?: boolean;
  onPress: () => void;
}

/** Offers something in a thread that the other members don't see. */
function OnlyForYou({ text, button, disabled, onPress }: NoticeProps) {
  return (
    <View style={styles.notice}>
      <TolvaneIconizedLabel
        icon={{ name: 'visible', size: Metrics.icons.tiny, color: Colors.onSurface.secondary }}
        label={{ text: t('messaging.thread.visibleToYouOnly'), style: styles.label }}
      />
      <Text style={styles.text}>{text}</Text>
      <Touchable disabled={disabled} onPress={onPress} style={[styles.button, disabled && styles.disabled]}>
        <Text style={styles.buttonText}>{button.toUpperCase()}</Text>
      </Touchable>
    </View>
  );
}

/** "Ana Roy, Ben Holt and Cleo Diaz" */
export function formatNames(accounts: readonly Account[]) {
  const names = accounts.map((account) => account.displayName());
  const last = names.pop() ?? '';
  return names.length > 0 ? `${names.join(', ')} ${t('and')} ${last}` : last;
}

/** Reminds those who can't read the first message yet, since their accounts aren't activated. */
export function RenderSendInviteRow({ conversation }: { conversation: Conversation }) {
  const { conversationId, conversationAccounts, admin } = conversation;
  const token = useSelector(getUserToken);
  const [state, setState] = useState<'open' | 'sending' | 'sent'>('open');
  const inactive = conversationAccounts.filter(({ hasMessaging, isConfirmed }) => hasMessaging && !isConfirmed);
  if (!admin || inactive.length === 0) return null;

  const remind = async () => {
    setState('sending');
    try {
      const send = (id: number) => MessagingAPI.sendActivationInvite(token, conversationId, id);
      await Promise.all(
        inactive.map(({ id = 0 }) => sendChange(`conversation ${conversationId} member ${id}: remind`, () => send(id))),
      );
      setState('sent');
    } catch (failure) {
      setState('open');
      Alert.alert(failureText(failure, t('networkError')));
    }
  };
  return (
    <OnlyForYou
      text={formatNames(inactive) + t('messaging.thread.activationInvite.message', { count: inactive.length })}
      button={t(`messaging.thread.activationInvite.${state === 'sent' ? 'sent' : 'send'}`)}
      disabled={state !== 'open'}
      onPress={remind}
    />
  );
}

interface MentionExternalProps {
  conversation: Conversation;
  /** The newest one. */
  message: ConversationMessage;
}

/** Offers to add those who were mentioned and can't read it, since they are no members. */
export function RenderMentionExternalRow({ conversation, message }: MentionExternalProps) {
  const { conversationId, admin } = conversation;
  const dispatch = useDispatch();
  const [isSending, setSending] = useState(false);
  const strangers = message.messageMentions.filter(
    ({ id, hasMessaging }) => hasMessaging && id !== conversation.accountId && !conversation.getConverser(id),
  );
  if (!admin || !message.isOwner() || strangers.length === 0) return null;

  // The row goes when the service tells of the new members.
  const add = async () => {
    setSending(true);
    await dispatch(onSubmitAddMembers(conversationId, strangers.map(Account.parse)));
    setSending(false);
  };
  return (
    <OnlyForYou
      text={t('messaging.thread.mentionExternal.newMembersWillSee')}
      button={t('messaging.thread.mentionExternal.addMembers', { count: strangers.length })}
      disabled={isSending}
      onPress={add}
    />
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: Metrics.smallerMargin, padding: Metrics.xregularMargin },
  label: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  text: { ...Fonts.small(), lineHeight: 20, textAlign: 'center' },
  button: {
    minHeight: Metrics.button,
    justifyContent: 'center',
    paddingHorizontal: Metrics.largeMargin,
    borderWidth: 1,
    borderColor: Colors.linkBlue,
    borderRadius: Metrics.button / 2,
  },
  disabled: { opacity: 0.5 },
  buttonText: { ...Fonts.small('medium'), color: Colors.linkBlue },
});
