import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { SearchBar } from '../../../main/components/inputs/SearchBar';
import { Chip } from '../../../main/components/labels/Chip';
import { PagedList } from '../../../main/components/lists/PagedList';
import { usePages } from '../../../main/components/lists/usePages';
import { RowLine } from '../../../main/components/rows/RowLine';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import type { TradeRequest } from '../../../models/trades/tradeRequest';
import { orderAccountsByLastName } from '../orderAccountsByLastName';
import { ShiftAPI } from '../ShiftAPI';
import { ImageBlankSlate } from '../trades/ImageBlankSlate';
import { ParticipantListItem } from './ParticipantListItem';
import { SelectRecipientsButton } from './sendButtons';
import { useTradeForm } from './TradeForm';
import { TradeFormNavBar } from './TradeFormNavBar';

/** Those who can take the shift, of whom the user asks one or more. */
export default function ShiftRecipientListing() {
  const { tradeRequest, isAddingOfferToAlreadyOfferedShift = false, change } = useTradeForm();
  const { participants } = tradeRequest;
  const { searchSoon, page, query, rows: found, ...list } = useCandidates(tradeRequest);
  const rows = orderAccountsByLastName(found);
  const isNobodyEligible = list.load === 'loaded' && !query && !rows.length;
  const isSearchable = page > 0 && !isNobodyEligible;

  const toggle = (account: Account) => change((request) => request.updateParticipant(account).clearShiftInExchange());
  return (
    <>
      <TradeFormNavBar rightSection={isSearchable && <SelectRecipientsButton />} />
      {isSearchable && (
        <>
          <SearchBar value={query} onQueryChange={(text) => searchSoon(text, 300)} />
          <ChosenParticipants participants={participants} onRemove={toggle} />
        </>
      )}
      <View style={styles.list}>
        <PagedList
          {...list}
          rows={rows}
          keyExtractor={({ id }) => `${id}`}
          ItemSeparatorComponent={RowLine}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <ParticipantListItem
              key={item.id}
              participant={item}
              isChosen={participants.some((account) => Account.areEquals(account, item))}
              onPress={toggle}
            />
          )}
          empty={
            isNobodyEligible ? (
              <TradeRecipientBlankSlate isAddingOffer={isAddingOfferToAlreadyOfferedShift} />
            ) : (
              <ImageBlankSlate image={Images.search} text={t('noSearchResult')} textPosition="above" />
            )
          }
        />
      </View>
    </>
  );
}

function useCandidates({ tradedShift, type }: TradeRequest) {
  const token = useSelector(getUserToken);
  return usePages<Account>(
    async (query, page) => {
      const offerType = type === 'transfer' ? 'transfer' : 'exchange';
      const found = await ShiftAPI.searchAccountsForShift(token, { id: tradedShift?.id }, query, page, offerType);
      return { rows: found.accounts, total: found.totalAccounts };
    },
    ({ id }) => id,
  );
}

/** Who is chosen, also where a search shows others. The line stands before, so that the rows don't move under a finger. */
function ChosenParticipants({
  participants,
  onRemove,
}: {
  participants: Account[];
  onRemove: (account: Account) => void;
}) {
  if (!participants.length) {
    return (
      <View style={[styles.band, styles.instruction]}>
        <Text style={styles.instructionText}>{t('trades.selectMembers')}</Text>
      </View>
    );
  }
  return (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={styles.band}
      contentContainerStyle={styles.chips}
    >
      {participants.map((account) => (
        <Chip selected key={account.id} text={account.displayName()} onDelete={() => onRemove(account)} />
      ))}
    </ScrollView>
  );
}

function TradeRecipientBlankSlate({ isAddingOffer }: { isAddingOffer: boolean }) {
  return isAddingOffer ? (
    <ImageBlankSlate
      image={Images.noRecipientLeft}
      text={t('trades.noRecipientChoice')}
      secondaryText={t('trades.noGroupMemberAvailableLeft')}
      textPosition="below"
    />
  ) : (
    <ImageBlankSlate
      image={Images.noRecipient}
      text={t('trades.noRecipient')}
      secondaryText={t('trades.noGroupMemberAvailable')}
      textPosition="below"
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.primary },
  band: { flexGrow: 0, height: Metrics.button, backgroundColor: Colors.tertiaryBackground },
  instruction: { justifyContent: 'center', paddingHorizontal: Metrics.xregularMargin },
  instructionText: Fonts.small(),
  chips: { alignItems: 'center', gap: Metrics.smallerMargin, paddingHorizontal: Metrics.xregularMargin },
});
