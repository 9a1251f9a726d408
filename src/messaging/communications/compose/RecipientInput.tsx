import { StyleSheet, Text } from 'react-native';
import { byKind, nameOf } from '../../../contacts/picking/choice';
import { t } from '../../../i18n';
import { Chip } from '../../../main/components/labels/Chip';
import { ask } from '../../../main/navigation/ask';
import { Colors, Fonts } from '../../../main/theme';
import type { Addressee } from '../recipient';
import { ChoiceRow } from './ChoiceRow';

/** Lets the user choose all recipients anew. Absent when they stay as they were. */
export async function chooseRecipients(recipients: Addressee[]): Promise<Addressee[] | undefined> {
  const { accounts: contacts, groups, lists } = byKind(recipients);
  const chosen = await ask('peoplePicker', {
    title: t('event.recipients'),
    color: Colors.wood,
    messagingContext: true,
    ...{ contacts, groups, lists },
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

interface Props {
  recipients: Addressee[];
  onPress: () => void;
  onRemove: () => void;
}

/** Whom the message reaches. */
export function RecipientInput({ recipients, onPress, onRemove }: Props) {
  const text = recipientsText(recipients) || t('communications.addRecipients');
  return (
    <ChoiceRow label={t('communications.to')} value={text} onPress={onPress}>
      {recipients.length > 0 ? (
        <Chip selected text={text} onPress={onPress} onDelete={onRemove} style={styles.chip} />
      ) : (
        <Text style={styles.invitation}>{text}</Text>
      )}
    </ChoiceRow>
  );
}

const styles = StyleSheet.create({
  chip: { flexShrink: 1 },
  invitation: { ...Fonts.sub(), color: Colors.linkBlue, pointerEvents: 'none' },
});
