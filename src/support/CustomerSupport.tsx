import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { displayDate, t } from '../i18n';
import { Button } from '../main/components/buttons/Button';
import { GlyphButton } from '../main/components/buttons/GlyphButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { PagedList } from '../main/components/lists/PagedList';
import { usePages } from '../main/components/lists/usePages';
import { BlankSlate } from '../main/components/notices/blankSlates';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { PlaceholderRows } from '../main/components/rows/PlaceholderRows';
import { RowText } from '../main/components/rows/RowText';
import { ask } from '../main/navigation/ask';
import { openRoute } from '../main/navigation/NavigationService';
import { ZendeskAPI } from '../main/platform/support';
import { Colors, Metrics } from '../main/theme';
import { type Json, parseList } from '../models/record';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { CustomerRequest } from './customerRequest';

/** What the user has asked the support for. */
export default function CustomerSupport() {
  /** What the service has told with a new ticket needn't be asked for. */
  const told = useRef<Json>(undefined);
  const tickets = usePages(
    async () => {
      const rows = parseList(told.current ?? (await ZendeskAPI.fetchAllRequests()), CustomerRequest.parse);
      told.current = undefined;
      return { rows, total: rows.length };
    },
    ({ id }) => id,
  );
  const create = async () => {
    told.current = await ask('createTicket', { tickets: tickets.rows });
    // Also without an answer: it may have been lost, and the ticket be there.
    tickets.onReload();
  };
  return (
    <>
      <CustomizableSceneHeader
        centerSection={<HeaderTitle text={t('sceneHeaderTitle.customerSupport')} />}
        rightSection={
          <>
            <NotificationsIcon />
            <GlyphButton name="plus" label={t('customerSupport.createATicket')} onPress={create} />
          </>
        }
      />
      {tickets.total === 0 && tickets.load !== 'failed' ? (
        <NoTickets onCreate={create} />
      ) : (
        <PagedList
          {...tickets}
          refreshable
          placeholder={<PlaceholderRows avatarSize={0} />}
          empty={null}
          keyExtractor={({ id }) => `${id}`}
          renderItem={({ item }) => <TicketListItem request={item} />}
        />
      )}
    </>
  );
}

function NoTickets({ onCreate }: { onCreate: () => void }) {
  return (
    <View style={styles.empty}>
      <BlankSlate icon="post" title={t('customerSupport.noTickets')} />
      <Button theme="light" text={t('customerSupport.createATicket')} onPress={onCreate} style={styles.button} />
    </View>
  );
}

function TicketListItem({ request }: { request: CustomerRequest }) {
  const { subject, createdAt } = request;
  return (
    <NavigableListItem
      arrowColor={Colors.linkBlue}
      onPress={() => openRoute('ticketDetail', { request })}
      style={styles.row}
    >
      <RowText
        title={subject || `(${t('communications.noSubject')})`}
        subtitle={createdAt && displayDate('month_date_year', createdAt)}
      />
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  button: { alignSelf: 'center', marginBottom: Metrics.xxxlargeMargin },
  row: { borderBottomWidth: 1, borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
});
