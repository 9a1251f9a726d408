import { t } from '../../i18n';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { PagedList } from '../../main/components/lists/PagedList';
import { usePages } from '../../main/components/lists/usePages';
import { MessagingCurrentSelectionBanner } from '../../main/components/notices/banners';
import { BlankSlate } from '../../main/components/notices/blankSlates';
import { openRoute } from '../../main/navigation/NavigationService';
import { useParams } from '../../main/navigation/useParams';
import { getUserToken } from '../../main/session/authenticationState';
import { useSelector } from '../../main/store/hooks';
import { Account } from '../../models/account';
import { Group } from '../../models/group';
import type { List } from '../../models/list';
import { parseList } from '../../models/record';
import { DistributionListsAPI } from '../DistributionListsAPI';
import { GroupListItem } from '../GroupListItem';
import { keyOf } from '../picking/choice';
import { MessagingMember } from './MessagingMember';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    recipientInputListMembers: { list: List };
  }
}

/** A person, a group, or what stands above them: how many there are. */
type Row = Account | Group | string;

/** Who is reached with a distribution list: its people, then the groups that it reaches wholly or in part. */
export default function RecipientInputListMembers() {
  const { list } = useParams<'recipientInputListMembers'>();
  const token = useSelector(getUserToken);
  const pages = usePages<Row>(
    async () => {
      const answer = await DistributionListsAPI.fetchDistributionList(token, list.id);
      const accounts = parseList(answer.accounts, Account.parse);
      const groups = parseList(answer.groups, Group.parse);
      const rows = [
        t('communications.uniques', { count: answer.total }),
        t('communications.members', { count: accounts.length }),
        ...accounts,
        t('communications.group', { count: groups.length }),
        ...groups,
      ].filter(Boolean);
      return { rows, total: rows.length };
    },
    (row) => (typeof row === 'string' ? row : keyOf(row)),
  );
  return (
    <>
      <CustomizableSceneHeader leftSection={<BackButton />} centerSection={<HeaderTitle text={list.name ?? ''} />} />
      <PagedList
        {...pages}
        keyExtractor={(row) => (typeof row === 'string' ? row : keyOf(row))}
        getItemType={(row) => (typeof row === 'string' ? 'text' : row instanceof Account ? 'account' : 'group')}
        renderItem={({ item }) => {
          if (typeof item === 'string') return <MessagingCurrentSelectionBanner text={item} />;
          if (item instanceof Account) {
            return (
              <MessagingMember account={item} onPress={() => openRoute('recipientInputProfile', { account: item })} />
            );
          }
          return (
            <GroupListItem
              showMembersCount
              group={item}
              onGroupPress={(group) => openRoute('recipientInputGroupMembers', { group, listId: list.id })}
            />
          );
        }}
        empty={<BlankSlate icon="person" title={t('contact.noContactInList')} />}
      />
    </>
  );
}
