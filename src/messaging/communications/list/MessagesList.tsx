import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text } from 'react-native';
import { shallowEqual } from 'react-redux';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { PagedList } from '../../../main/components/lists/PagedList';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { warnMessage } from '../../../main/reporting/errorReporter';
import { getCanWrite, getMessagingCommunicationsAvailable } from '../../../main/session/products';
import { AppSocketController, CONTEXTS } from '../../../main/sockets/AppSocketController';
import { SocketService } from '../../../main/sockets/SocketService';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { getCommunicationBadgeCount } from '../../../notifications/badgesState';
import { MessagingListsEmptyTrashMessage } from '../../MessagingListsEmptyTrashMessage';
import { SkeletonLayout } from '../../SkeletonLayout';
import { clearItems, getItemsSelected, setSearchBarFocus } from '../../sharedMessagingState';
import { useReadElsewhere } from '../../useReadElsewhere';
import { removeLeftDraft } from '../compose/leftDraft';
import { deleteAllTrashedMessage } from '../messageChanges';
import { fetchMessages, loadMoreMessages, refreshMessages, updateMessages } from '../messagesActions';
import { getSelectedFilter, getSelectedFolder } from '../messagesMenuState';
import {
  countUnreadMessages,
  getListedMessageIds,
  getListing,
  getTrashedMessages,
  isSameListing,
  type Listing,
} from '../messagesState';
import { writeMessage } from '../openMessage';
import { MessageRow } from './MessagesListItem';

/** The hospital's mail: the mailbox, the archives or the trash. */
export function MessagesList() {
  const isAvailable = useSelector((state) => getMessagingCommunicationsAvailable(state));
  if (isAvailable) return <Messages />;
  return (
    <MessagingListBlankSlate
      image={Images.messagingAddFeature}
      title={t('communications.blankState.noAvailable')}
      description={t('communications.blankState.noAvailableDesc')}
    />
  );
}

function Messages() {
  const dispatch = useDispatch();
  const listing = useSelector(getListing, shallowEqual);
  const state = useSelector((root) => root.communications.messages);
  const held = useSelector(getListedMessageIds);
  const { path, folderId, query } = listing;
  // The list stands before it is seen, and its news come by themselves.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another list is loaded
  useEffect(() => {
    dispatch(fetchMessages());
  }, [dispatch, path, folderId, query]);
  useUpToDate(() => state.hasError && dispatch(fetchMessages()));
  // What another filter or folder has brought doesn't stand under the name of this one.
  const place = placeOf(listing);
  const ids = state.listed && placeOf(state.listed) === place ? held : [];
  useEffect(() => {
    dispatch(removeLeftDraft()).catch(warnMessage);
  }, [dispatch]);
  useMessagesNews();
  useReadElsewhere(countUnreadMessages, getCommunicationBadgeCount, () => dispatch(refreshMessages()));
  useSelectionEnd(ids);

  const isMailbox = path !== 'archives' && path !== 'trash';
  const isLoaded = isSameListing(state.listed, listing);
  const isLoading = state.fetching || (!isLoaded && !state.hasError);
  return (
    <>
      {path === 'trash' && !query && isLoaded && ids.length > 0 && (
        <MessagingListsEmptyTrashMessage
          messageInfo={t('communications.trashMessage')}
          actionLabel={t('communications.trashCleaning')}
          getTrash={getTrashedMessages}
          question={(count) => t('communications.information.confirmAllDeleteTitle', { count })}
          deleteAllTrashedContent={(seen) => dispatch(deleteAllTrashedMessage(seen))}
        />
      )}
      {isMailbox && <FilterBar />}
      <PagedList
        // Each list begins at its own top.
        key={place}
        rows={ids}
        load={isLoading ? 'loading' : state.hasError ? 'failed' : 'loaded'}
        hasMore={isLoaded && !state.hasReachedEnd}
        refreshable
        onReload={() => dispatch(fetchMessages())}
        onMore={() => dispatch(loadMoreMessages())}
        keyExtractor={String}
        renderItem={({ item }) => <MessageRow key={item} messageId={item} />}
        placeholder={<SkeletonLayout preset="messagesListItem" />}
        empty={<BlankSlate listing={listing} />}
        newOnTop
        onEndReachedThreshold={0.5}
        contentContainerStyle={isMailbox && styles.belowButton}
      />
    </>
  );
}

const placeOf = ({ path, folderId }: Listing) => `${path} ${folderId}`;

/** Keeps the list as the service has it, also after a lost connection. */
function useMessagesNews() {
  const dispatch = useDispatch();
  const update = useEffectEvent((messageId: number) => {
    dispatch(updateMessages(messageId));
  });
  const reload = useEffectEvent(() => {
    dispatch(refreshMessages());
  });
  useEffect(() => {
    const ends = [
      AppSocketController.connectMessageUpdate(update),
      SocketService.onReturn(reload, CONTEXTS.GLOBAL_CONTEXT),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, []);
}

/** What isn't shown any more can't be meant. */
function useSelectionEnd(shownIds: number[]) {
  const dispatch = useDispatch();
  const selected = useSelector(getItemsSelected);
  const isGone = selected.some((id) => !shownIds.includes(id));
  useEffect(() => {
    if (isGone) dispatch(clearItems());
  }, [dispatch, isGone]);
}

/** Says what is listed, and leads to the choice. */
function FilterBar() {
  const filter = useSelector(getSelectedFilter);
  const folder = useSelector(getSelectedFolder);
  return (
    <NavigableListItem
      arrowColor={Colors.linkBlue}
      onPress={() => openRoute('messagesFilter')}
      style={styles.filterBar}
    >
      <Text numberOfLines={1} style={styles.filter}>
        {folder?.name ?? t(`communications.types.${filter}`)}
      </Text>
    </NavigableListItem>
  );
}

function BlankSlate({ listing: { path, folderId, query } }: { listing: Listing }) {
  const dispatch = useDispatch();
  const filter = useSelector(getSelectedFilter);
  const canWrite = useSelector((state) => getCanWrite(state));
  if (query) {
    return (
      <MessagingListBlankSlate
        image={Images.messagingAddConversers}
        title={t('messaging.blankState.noSearchResultsConv')}
        buttonTitle={t('cancelSearch')}
        onPress={() => dispatch(setSearchBarFocus(false))}
      />
    );
  }
  if (path === 'archives' || path === 'trash' || folderId) {
    const title = t(`communications.blankState.${path === 'archives' || path === 'trash' ? path : 'folder'}`);
    return <MessagingListBlankSlate image={Images.archivesTrashBlankState} title={title} />;
  }
  return (
    <MessagingListBlankSlate
      image={Images.messagingHospital}
      title={t(`communications.blankState.${filter}`)}
      buttonTitle={canWrite ? t('messaging.blankState.hospitalButtonTitle') : undefined}
      onPress={() => writeMessage()}
    />
  );
}

const styles = StyleSheet.create({
  // The button that floats there leaves the last row free.
  belowButton: { paddingBottom: Metrics.bottomCollapsibleHeight },
  filterBar: { minHeight: Metrics.button, borderBottomWidth: 1, borderColor: Colors.divider },
  filter: { ...Fonts.small(), flex: 1, color: Colors.linkBlue },
});
