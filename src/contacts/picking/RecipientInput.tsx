import { useRef } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { Touchable } from '../../main/components/buttons/Touchable';
import { Chip } from '../../main/components/labels/Chip';
import { openRoute } from '../../main/navigation/NavigationService';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { Account } from '../../models/account';
import { Group } from '../../models/group';
import type { Meeting } from '../../models/meeting';
import { byKind, keyOf, nameOf, type Recipient } from './choice';

interface Props {
  recipients: Recipient[];
  /** Those who were invited before. */
  initialGuests?: Account[];
  /** Who organises this meeting, or may soon do so, has no chip: they can't be taken away. */
  event?: Meeting;
  inputValue: string;
  onChangeText: (text: string) => void;
  removeRecipient: (recipient: Recipient) => void;
}

/** Those who are chosen, and behind them the field to search for others. */
export function RecipientInput({
  recipients,
  initialGuests = [],
  event,
  inputValue,
  onChangeText,
  removeRecipient,
}: Props) {
  const row = useRef<ScrollView>(null);
  const field = useRef<TextInput>(null);
  const { accounts, groups, lists } = byKind(recipients);
  const removable = accounts.filter(
    ({ id }) => !event || (id !== event.ownerAccountId && id !== event.ownershipTransferReceiver?.id),
  );

  return (
    <ScrollView
      ref={row}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="interactive"
      onContentSizeChange={() => row.current?.scrollToEnd()}
      style={styles.area}
    >
      <Touchable
        role="none"
        accessible={false}
        tabIndex={-1}
        onPress={() => field.current?.focus()}
        style={styles.row}
        pressedStyle={null}
      >
        {[...removable, ...groups, ...lists].map((recipient) => (
          <Chip
            key={keyOf(recipient)}
            selected
            text={nameOf(recipient)}
            isAlreadyInvited={recipient instanceof Account && initialGuests.some(({ id }) => id === recipient.id)}
            onPress={membersOf(recipient)}
            onDelete={() => removeRecipient(recipient)}
          />
        ))}
        <View style={styles.search}>
          <TextInput
            ref={field}
            autoFocus
            autoCorrect={false}
            role="searchbox"
            aria-label={t('communications.recipients')}
            value={inputValue}
            onChangeText={onChangeText}
            placeholder={recipients.length === 0 ? t('communications.recipients') : undefined}
            placeholderTextColor={Colors.onSurface.secondary}
            returnKeyType="search"
            style={styles.field}
          />
          {inputValue !== '' && (
            <GlyphButton
              name="close"
              label={t('spoken.clear')}
              size={Metrics.icons.smaller}
              color={Colors.linkBlue}
              onPress={() => onChangeText('')}
            />
          )}
        </View>
      </Touchable>
    </ScrollView>
  );
}

/** Opens those whom a group or a list stands for. */
function membersOf(recipient: Recipient) {
  if (recipient instanceof Account) return undefined;
  if (recipient instanceof Group)
    return () => openRoute('recipientInputGroupMembers', { group: recipient, listId: undefined });
  return () => openRoute('recipientInputListMembers', { list: recipient });
}

const styles = StyleSheet.create({
  area: { flexGrow: 0, maxHeight: 75, backgroundColor: Colors.primary },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    gap: Metrics.smallerMargin,
    minHeight: 52,
    paddingHorizontal: Metrics.xregularMargin,
    paddingVertical: Metrics.tightMargin,
  },
  // With a line of chips it fills the area, which shows none of them cut. There is always room for the button that empties
  // the field: nothing moves when that comes.
  search: { flex: 1, flexDirection: 'row', alignItems: 'center', height: 34, minWidth: 100 + Metrics.button },
  field: { ...ApplicationStyles.bareInput, ...Fonts.sub(), flex: 1, minWidth: 100 },
});
