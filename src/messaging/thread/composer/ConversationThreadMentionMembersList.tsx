import { useDeferredValue, useEffect, useRef } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { MessagingMember } from '../../../contacts/members/MessagingMember';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { RowLine } from '../../../main/components/rows/RowLine';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { ask } from '../../../main/navigation/ask';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts } from '../../../main/theme';
import type { Account } from '../../../models/account';
import { getMentionFilter, linkAccountToMention } from '../conversationThreadState';
import { mentionCandidates } from './mentions';

/** The members whose name is being typed. Somebody else is found in the directory. */
export function ConversationThreadMentionMembersList({ members }: { members: Account[] }) {
  const dispatch = useDispatch();
  // The letter first, then the names.
  const { queryWord, accounts } = useDeferredValue(useSelector(getMentionFilter));
  const list = useRef<FlatList>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the names of another word are read from the top
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [queryWord]);
  const search = async () => {
    const [account] = (await ask('messagingSearch', { multipleSelection: false })) ?? [];
    if (account) dispatch(linkAccountToMention(account));
  };
  return (
    <View style={styles.panel}>
      <SectionTitle text={t('messaging.information.members')} />
      <FlatList
        ref={list}
        // Whoever is still found keeps their row.
        data={mentionCandidates(members, queryWord, accounts)}
        keyExtractor={({ id }) => `${id}`}
        renderItem={({ item }) => (
          <MessagingMember account={item} onPress={() => dispatch(linkAccountToMention(item))} />
        )}
        ItemSeparatorComponent={RowLine}
        initialNumToRender={12}
        windowSize={3}
        bounces={false}
        style={styles.list}
        keyboardShouldPersistTaps="handled"
      />
      <Touchable onPress={search} style={styles.search}>
        <Text style={styles.searchText}>{t('messaging.thread.directorySearch')}</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', inset: 0, backgroundColor: Colors.primary },
  list: { flex: 1 },
  search: {
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: Colors.divider,
  },
  searchText: { ...Fonts.small('medium'), color: Colors.linkBlue },
});
