import { useState } from 'react';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { SearchInput } from '../../../main/components/inputs/SearchInput';
import { PagedList } from '../../../main/components/lists/PagedList';
import { usePages } from '../../../main/components/lists/usePages';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import { useDispatch } from '../../../main/store/hooks';
import { ApplicationStyles, Colors } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Meeting } from '../../../models/meeting';
import { OwnerCard } from './OwnerCard';
import { fetchPossibleOwners } from './ownershipTransferActions';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    searchNewOwner: { meeting: Meeting };
  }
  interface RouteAnswers {
    /** Who is asked to take the meeting over. */
    searchNewOwner: Account;
  }
}

/** Finds somebody to hand a meeting to. */
export default function SearchNewOwner() {
  const { meeting } = useParams<'searchNewOwner'>();
  const dispatch = useDispatch();
  const [text, setText] = useState('');
  const { search, searchSoon, query, ...owners } = usePages(
    (wanted, page) => dispatch(fetchPossibleOwners(meeting, wanted, page)),
    ({ id }) => id,
  );
  return (
    <>
      <CustomizableSceneHeader
        color={Colors.aquaGreen}
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('event.newOwner')} />}
      />
      <SearchInput
        placeholder={t('calendar.search')}
        query={text}
        onTextChanged={(typed) => {
          setText(typed);
          searchSoon(typed, 500);
        }}
        onCancel={() => {
          setText('');
          search('');
        }}
      />
      <PagedList
        {...owners}
        style={ApplicationStyles.defaultBackground}
        keyExtractor={({ id }) => `${id}`}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <OwnerCard
            key={item.id}
            owner={item}
            onPress={() => openRoute('ownershipTransfer', { meeting, owner: item })}
          />
        )}
        empty={
          <MessagingListBlankSlate image={Images.messagingAddConversers} title={t('contact.noContactToDisplay')} />
        }
      />
    </>
  );
}
