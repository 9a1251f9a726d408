import type { ReactElement } from 'react';
import { MessagingMember } from '../../../contacts/members/MessagingMember';
import { PagedList } from '../../../main/components/lists/PagedList';
import { usePages } from '../../../main/components/lists/usePages';
import { RowLine } from '../../../main/components/rows/RowLine';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { Account } from '../../../models/account';
import { type Json, parseList } from '../../../models/record';

interface Props {
  fetch: (token: string, page: number) => Promise<Json>;
  /** How many they are in all, where that is known. */
  total?: number;
  /** Told how many a page has brought. */
  onCount?: (count: number) => void;
  /** Only with it can the rows be pressed. */
  onPress?: (account: Account) => void;
  empty?: ReactElement;
}

/** People around a message, as many as the service gives at once. */
export function AccountPages({ fetch, total, onCount, onPress, empty }: Props) {
  const token = useSelector(getUserToken);
  const pages = usePages(
    async (_query, page) => {
      const rows = parseList(await fetch(token, page), Account.parse);
      onCount?.(rows.length);
      return { rows, total };
    },
    ({ id }) => id,
  );
  return (
    <PagedList
      {...pages}
      keyExtractor={({ id }) => `${id}`}
      renderItem={({ item }) => <MessagingMember account={item} onPress={onPress && (() => onPress(item))} />}
      ItemSeparatorComponent={RowLine}
      onEndReachedThreshold={0.5}
      empty={empty ?? null}
    />
  );
}
