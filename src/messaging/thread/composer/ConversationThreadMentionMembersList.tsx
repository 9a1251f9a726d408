import { useDeferredValue } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { MessagingMembersList } from '../../../contacts/members/MessagingMembersList';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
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
  const search = async () => {
    const [account] = (await ask('messagingSearch', { multipleSelection: false })) ?? [];
    if (account) dispatch(linkAccountToMention(account));
  };
  return (
    <View style={styles.panel}>
      <SectionTitle text={t('messaging.information.members')} />
      <MessagingMembersList
        // Each word has its own list, which begins at the top. One that shortens while it is being drawn fails.
        key={queryWord}
        accounts={mentionCandidates(members, queryWord, accounts)}
        onMemberPressed={(account) => dispatch(linkAccountToMention(account))}
      />
      <Touchable onPress={search} style={styles.search}>
        <Text style={styles.searchText}>{t('messaging.thread.directorySearch')}</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', inset: 0, backgroundColor: Colors.primary },
  search: {
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: Colors.divider,
  },
  searchText: { ...Fonts.small('medium'), color: Colors.linkBlue },
});
