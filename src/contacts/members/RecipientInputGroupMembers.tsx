import { t } from '../../i18n';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { PagedList } from '../../main/components/lists/PagedList';
import { usePages } from '../../main/components/lists/usePages';
import { MessagingCurrentSelectionBanner } from '../../main/components/notices/banners';
import { BlankSlate } from '../../main/components/notices/blankSlates';
import { RowLine } from '../../main/components/rows/RowLine';
import { openRoute } from '../../main/navigation/NavigationService';
import { useParams } from '../../main/navigation/useParams';
import { getUserToken } from '../../main/session/authenticationState';
import { useSelector } from '../../main/store/hooks';
import { Account } from '../../models/account';
import type { Group } from '../../models/group';
import { parseList } from '../../models/record';
import { ContactsAPI } from '../ContactsAPI';
import { DistributionListsAPI } from '../DistributionListsAPI';
import { describeMembers } from '../GroupListItem';
import { MessagingMember } from './MessagingMember';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    /** Of a group that was opened from a distribution list, only the members whom the list reaches. */
    recipientInputGroupMembers: { group: Group; listId: number | undefined };
  }
}

/** Who is reached with a group. */
export default function RecipientInputGroupMembers() {
  const { group, listId } = useParams<'recipientInputGroupMembers'>();
  const token = useSelector(getUserToken);
  const pages = usePages(
    async (_query, page) => {
      if (listId === undefined) {
        const { members, count } = await ContactsAPI.fetchGroupMembers(token, group.id, page);
        return { rows: members, total: count };
      }
      const members = await DistributionListsAPI.fetchSelectedGroupMembers(token, listId, group.id, page);
      return { rows: parseList(members, Account.parse), total: group.selectedAccountsCount };
    },
    ({ id }) => id,
  );
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={group.acronym ?? ''} />}
      />
      <MessagingCurrentSelectionBanner
        text={listId === undefined ? t('communications.members', { count: pages.total ?? 0 }) : describeMembers(group)}
      />
      <PagedList
        {...pages}
        keyExtractor={({ id }) => `${id}`}
        renderItem={({ item }) => (
          <MessagingMember account={item} onPress={() => openRoute('recipientInputProfile', { account: item })} />
        )}
        ItemSeparatorComponent={RowLine}
        onEndReachedThreshold={0.5}
        empty={<BlankSlate icon="person" title={t('contact.noContactInGroup')} />}
      />
    </>
  );
}
