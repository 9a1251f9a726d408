import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { byKind, nameOf } from '../../../contacts/picking/choice';
import { t } from '../../../i18n';
import { Chip } from '../../../main/components/labels/Chip';
import { ask } from '../../../main/navigation/ask';
import { Colors, Fonts } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Message } from '../message';
import type { Addressee } from '../recipient';
import { ChoiceRow } from './ChoiceRow';
import type { ReplyMode } from './replyModes';

/** Lets the user choose all recipients anew. Absent when they stay as they were. */
export async function chooseRecipients(recipients: Addressee[]): Promise<Addressee[] | undefined> {
  const { accounts: contacts, groups, lists } = byKind(recipients);
  const chosen = await ask('peoplePicker', {
    title: t('event.recipients'),
    color: Colors.wood,
    messagingContext: true,
    contacts,
    groups,
    lists,
  });
  return chosen && [...chosen.accounts, ...chosen.groups, ...chosen.lists];
}

/** "2 people, 1 group"; a single one by name. */
export function recipientsText(recipients: Addressee[]) {
  const [only, ...others] = recipients;
  if (only && others.length === 0) return nameOf(only);
  const { accounts, groups, lists } = byKind(recipients);
  return [
    t('communications.person', { count: accounts.length }),
    t('communications.group', { count: groups.length }),
    t('communications.list', { count: lists.length }),
  ]
    .filter(Boolean)
    .join(', ');
}

/** Whom an answer reaches, where the message itself says it. */
export function answeredText(replyMode: ReplyMode, message: Message, viewer?: Account) {
  const { recipients, group } = message;
  if (message.postedByLoggedAccount(viewer) && recipients.length > 0) {
    return recipientsText(recipients.map(({ recipient }) => recipient));
  }
  if (replyMode === 'replyToSender') return t('communications.person', { count: 1 });
  if (recipients.length === 0 && group) return nameOf(group);
  return t('communications.person', { count: message.getNumberOfRecipients() });
}

interface Props {
  /** Empty as long as there are none. */
  text: string;
  /** Only with it can others be chosen. */
  onPress?: () => void;
  onRemove?: () => void;
  /** Stands before them. */
  children?: ReactNode;
}

/** Whom the message reaches. */
export function RecipientInput({ text, onPress, onRemove, children }: Props) {
  const invitation = t('communications.addRecipients');
  return (
    <ChoiceRow label={t('communications.to')} value={text || invitation} onPress={onPress} before={children}>
      {text ? (
        <Chip selected text={text} onPress={onPress} onDelete={onRemove} style={styles.chip} />
      ) : (
        <Text style={styles.invitation}>{invitation}</Text>
      )}
    </ChoiceRow>
  );
}

const styles = StyleSheet.create({
  chip: { flexShrink: 1 },
  invitation: { ...Fonts.sub(), color: Colors.linkBlue, pointerEvents: 'none' },
});
