import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { Colors } from '../../main/theme';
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
      keyExtractor={({ id }) => `${id}`}
      renderItem={({ item }) => (
        <MessagingMember account={item} onPress={onMemberPressed && (() => onMemberPressed(item))} />
      )}
      ItemSeparatorComponent={Line}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.5}
    />
  );
}

const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  // Begins where the texts do.
  line: { height: 1, marginLeft: 72, backgroundColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
});
