import { FlashList } from '@shopify/flash-list';
import { RowLine } from '../../main/components/rows/RowLine';
import type { Account } from '../../models/account';
import { MessagingMember } from './MessagingMember';

interface Props {
  accounts: Account[];
  /** Only with it can the rows be pressed. */
  onMemberPressed?: (account: Account) => void;
  onEndReached?: () => void;
}

export function MessagingMembersList({ accounts, onMemberPressed, onEndReached }: Props) {
  return (
    <FlashList
      data={accounts}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ id }) => `${id}`}
      renderItem={({ item }) => (
        <MessagingMember account={item} onPress={onMemberPressed && (() => onMemberPressed(item))} />
      )}
      ItemSeparatorComponent={RowLine}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.5}
    />
  );
}
