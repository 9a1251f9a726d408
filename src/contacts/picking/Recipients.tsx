import type { ComponentProps } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { PagedList } from '../../main/components/lists/PagedList';
import { MessagingListBlankSlate } from '../../main/components/notices/blankSlates';
import { ScrollableTabView, TabPage } from '../../main/components/tabs/ScrollableTabView';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { ContactListItem } from '../ContactListItem';
import { DistributionListItem } from '../DistributionListItem';
import { GroupListItem } from '../GroupListItem';
import { byKind, keyOf, type Recipient } from './choice';

type Found = Pick<ComponentProps<typeof PagedList<Recipient>>, 'rows' | 'load' | 'hasMore' | 'onReload' | 'onMore'>;

interface Props extends Found {
  isConvocation?: boolean;
  /** A list with somebody who has no messaging can't be chosen. */
  messagingContext?: boolean;
  onPick: (recipient: Recipient) => void;
}

/** Who was found, each kind behind its tab. Only people come in pages. */
export function Recipients({ rows, hasMore, onMore, isConvocation, messagingContext, onPick, ...load }: Props) {
  const { accounts, groups, lists } = byKind([...rows]);
  const list = {
    style: ApplicationStyles.defaultBackground,
    ...load,
    keyExtractor: keyOf,
    // After a search the suggestions begin at their top, not where they hold whom it had found.
    maintainVisibleContentPosition: { disabled: true },
  } as const;
  return (
    <ScrollableTabView>
      <TabPage tabLabel={t('communications.peopleTab')}>
        <PagedList
          {...list}
          rows={accounts}
          hasMore={hasMore}
          onMore={onMore}
          onEndReachedThreshold={0.5}
          renderItem={({ item }) => (
            <ContactListItem
              // A row that is used again must not take the next tap for a second one.
              key={item.id}
              hideArrow
              hideAccountTitle
              messagingContext
              contact={item}
              disabled={item.isConfirmed && !item.hasMessaging}
              onPress={() => onPick(item)}
            />
          )}
          empty={
            <MessagingListBlankSlate image={Images.messagingAddConversers} title={t('contact.noContactToDisplay')} />
          }
        />
      </TabPage>
      <TabPage tabLabel={t('communications.groupTab')}>
        <PagedList
          {...list}
          rows={groups}
          renderItem={({ item }) => (
            <GroupListItem
              hideArrow
              messagingContext
              showMembersCount
              group={item}
              disabled={!item.hasMessaging}
              onGroupPress={onPick}
            />
          )}
          empty={<Text style={styles.empty}>{t('contact.noGroupsToDisplay')}</Text>}
        />
      </TabPage>
      {!isConvocation && (
        <TabPage tabLabel={t('communications.listTab')}>
          <PagedList
            {...list}
            rows={lists}
            renderItem={({ item }) => (
              <DistributionListItem
                hideArrow
                showMembersCount
                messagingContext={messagingContext}
                list={item}
                onListPress={onPick}
              />
            )}
            empty={<Text style={styles.empty}>{t('communications.noListsToDisplay')}</Text>}
          />
        </TabPage>
      )}
    </ScrollableTabView>
  );
}

const styles = StyleSheet.create({
  empty: { ...Fonts.sub(), color: Colors.onSurface.secondary, textAlign: 'center', margin: Metrics.largerMargin },
});
