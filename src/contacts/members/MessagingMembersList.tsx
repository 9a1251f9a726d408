import { FlashList } from '@shopify/flash-list';
import type { ReactNode } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { RowLine } from '../../main/components/rows/RowLine';
import type { Account } from '../../models/account';
import { MessagingMember } from './MessagingMember';

interface Props {
  accounts: Account[];
  /** Only with it can the rows be pressed. */
  onMemberPressed?: (account: Account) => void;
  renderControl?: (account: Account) => ReactNode;
  onEndReached?: () => void;
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
}

export function MessagingMembersList({ accounts, onMemberPressed, renderControl, onEndReached, onScroll }: Props) {
  return (
    <FlashList
      data={accounts}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ id }) => `${id}`}
      renderItem={({ item }) => (
        <MessagingMember
          account={item}
          onPress={onMemberPressed && (() => onMemberPressed(item))}
          control={renderControl?.(item)}
        />
      )}
      ItemSeparatorComponent={RowLine}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.5}
      onScroll={onScroll}
    />
  );
}
