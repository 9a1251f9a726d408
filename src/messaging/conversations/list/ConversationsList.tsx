import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { IconTextButton } from '../../../main/components/buttons/IconTextButton';
import { PagedList } from '../../../main/components/lists/PagedList';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { getChatBadgeCount } from '../../../notifications/badgesState';
import { MessagingListsEmptyTrashMessage } from '../../MessagingListsEmptyTrashMessage';
import { SkeletonLayout } from '../../SkeletonLayout';
import { useReadElsewhere } from '../../useReadElsewhere';
import { writeNewMessage } from '../conversationActions';
import {
  deleteAllTrashedConversations,
  fetchConversations,
  fetchMoreConversations,
  type ListedState,
  refreshConversations,
} from '../conversationsActions';
import {
  countUnreadConversations,
  getConversationIsFetching,
  getConversationsHasReachedEnd,
  getListedConversationIds,
  getTrashedConversations,
  hasError,
} from '../conversationsState';
import { ConversationRow } from './ConversationsListItem';
import { useConversationsNews } from './conversationsNews';

/** The conversations of one state: those that are going on, the archives or the trash. */
export function ConversationsList({ listed }: { listed: ListedState }) {
  const dispatch = useDispatch();
  // Not the whole of it: news of one conversation needn't redraw the list.
  const isFetching = useSelector(getConversationIsFetching);
  const hasFailed = useSelector(hasError);
  const hasReachedEnd = useSelector(getConversationsHasReachedEnd);
  const isLoaded = useSelector((root) => root.messaging.conversations.listed === listed);
  const ids = useSelector((root) => getListedConversationIds(root, listed));
  useConversationsNews(listed);
  useReadElsewhere(countUnreadConversations, getChatBadgeCount, () => dispatch(refreshConversations(listed)));
  // The list stands before it is seen, and its news come by themselves.
  useEffect(() => {
    dispatch(fetchConversations(listed));
  }, [dispatch, listed]);
  useUpToDate(() => hasFailed && dispatch(fetchConversations(listed)));

  const rows = isLoaded ? ids : [];
  const isLoading = isFetching || (!isLoaded && !hasFailed);
  return (
    <>
      {listed === 'trashed' && rows.length > 0 && (
        <MessagingListsEmptyTrashMessage
          messageInfo={t('messaging.information.trashMessage')}
          actionLabel={t('messaging.actions.trashCleaning')}
          getTrash={getTrashedConversations}
          question={(count) => t('messaging.information.confirmAllDeleteTitle', { count })}
          deleteAllTrashedContent={(seen) => dispatch(deleteAllTrashedConversations(seen))}
        />
      )}
      <PagedList
        // Each list begins at its own top.
        key={listed}
        rows={rows}
        load={isLoading ? 'loading' : hasFailed ? 'failed' : 'loaded'}
        hasMore={isLoaded && !hasReachedEnd}
        refreshable
        onReload={() => dispatch(fetchConversations(listed))}
        onMore={() => dispatch(fetchMoreConversations(listed))}
        keyExtractor={String}
        renderItem={({ item }) => <ConversationRow key={item} conversationId={item} listed={listed} />}
        placeholder={<SkeletonLayout preset="conversationsListItem" />}
        empty={<BlankSlate listed={listed} />}
        moreFailed={<MoreFailed onRetry={() => dispatch(fetchMoreConversations(listed))} />}
        newOnTop
        onEndReachedThreshold={0.5}
        contentContainerStyle={listed === 'available' && styles.belowButton}
      />
    </>
  );
}

function BlankSlate({ listed }: { listed: ListedState }) {
  const dispatch = useDispatch();
  if (listed === 'available') {
    return (
      <MessagingListBlankSlate
        image={Images.messagingColleagues}
        title={t('messaging.blankState.colleaguesTitle')}
        buttonTitle={t('messaging.blankState.colleaguesButtonTitle')}
        onPress={() => dispatch(writeNewMessage())}
      />
    );
  }
  const title = t(`communications.blankState.${listed === 'archived' ? 'archives' : 'trash'}`);
  return <MessagingListBlankSlate image={Images.archivesTrashBlankState} title={title} />;
}

function MoreFailed({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={styles.failed}>
      <Text style={styles.failedText}>{t('messaging.errors.errorLoadingConversationsPage')}</Text>
      <IconTextButton
        icon={{ name: 'sync', color: Colors.linkBlue }}
        text={{ title: t('messaging.actions.refresh'), color: Colors.linkBlue }}
        onPress={onRetry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // The button that floats there leaves the last row free.
  belowButton: { paddingBottom: Metrics.bottomCollapsibleHeight },
  failed: { alignItems: 'center', paddingHorizontal: Metrics.xxxlargeMargin },
  failedText: { ...Fonts.small(), lineHeight: 20, textAlign: 'center' },
});
