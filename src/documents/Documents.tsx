/*
 * Shows the documents of the current choice, either at the top level or inside one folder. Both
 * screens hand their choice to the same Listing, which loads through useDocuments and draws
 * folders and files in a single list. At the top level the choice comes from the store, where the
 * drawer puts it; in a folder it comes from the route's parameters. Tapping a folder opens the
 * 'folders' route with the same choice, so nested folders keep the group they were reached from.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { locale, t } from '../i18n';
import { AttachmentListItem } from '../main/components/attachments/AttachmentListItem';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { HamburgerButton } from '../main/components/headers/headerButtons';
import { IconQuarrin } from '../main/components/icons/glyphs';
import { PagedList } from '../main/components/lists/PagedList';
import { usePages } from '../main/components/lists/usePages';
import { BlankSlate } from '../main/components/notices/blankSlates';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { PlaceholderRows } from '../main/components/rows/PlaceholderRows';
import { RowText } from '../main/components/rows/RowText';
import { DocumentAPI } from '../main/documents/DocumentAPI';
import { openRoute } from '../main/navigation/NavigationService';
import { useParams } from '../main/navigation/useParams';
import { system } from '../main/platform/system';
import type { RequestFailure } from '../main/rest/client';
import { getUserToken } from '../main/session/authenticationState';
import { getSessionAccount, getSessionGroups } from '../main/session/sessionState';
import { useSelector } from '../main/store/hooks';
import { Colors, Metrics } from '../main/theme';
import { Attachment } from '../models/attachment';
import { parseList } from '../models/record';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { DocumentFolder } from './documentFolder';
import { DELETED_DOCUMENTS_KEY, type DocumentsChoice, getDocumentsChoice } from './documentsMenuState';

/**
 * Merges 'folders' into the app-wide RouteParams type, so that openRoute and useParams check these
 * parameters. It exists for the compiler alone and adds nothing at run time.
 */
declare module '../main/navigation/routes' {
  interface RouteParams {
    /** The choice is that of the listing which holds the folder. */
    folders: { folder: DocumentFolder; choice: DocumentsChoice };
  }
}

/** What was chosen in the drawer. Each choice begins afresh. */
export default function Documents() {
  const choice = useSelector(getDocumentsChoice);
  // 'all' and 'deleted' equal no numeric id, so group stays undefined for them and the translated
  // title below is used instead of a group name.
  const group = useSelector(getSessionGroups).find(({ id }) => id === choice);
  const title = t(choice === DELETED_DOCUMENTS_KEY ? 'document.deletedDocuments' : 'document.allDocuments');
  // The key makes React mount a new Listing when the choice changes. Without it, the rows and the
  // unauthorized flag of the former choice would live on under the new title.
  return (
    <>
      <CustomizableSceneHeader
        testID="UIDocumentsHeader"
        leftSection={<HamburgerButton />}
        centerSection={<HeaderTitle text={group?.name ?? title} />}
        rightSection={<NotificationsIcon />}
      />
      <Listing key={choice} choice={choice} emptyTitle={t(group ? 'document.noFileInGroup' : 'document.noFile')} />
    </>
  );
}

/**
 * Takes the choice from the parameters and not from the store, so a folder that is already open
 * stays with its listing whatever the store says later.
 */
export function Folder() {
  const { folder, choice } = useParams<'folders'>();
  return (
    <>
      <CustomizableSceneHeader leftSection={<BackButton />} centerSection={<HeaderTitle text={folder.name ?? ''} />} />
      <Listing choice={choice} folder={folder} emptyTitle={t('document.noFileInFolder')} />
    </>
  );
}

type Document = DocumentFolder | Attachment;

const isFolder = (document: Document): document is DocumentFolder => document instanceof DocumentFolder;
/**
 * Folders and files may carry the same id; the prefix keeps their keys distinct, as in "folder 7"
 * and "file 7".
 */
const keyOf = (document: Document) => `${isFolder(document) ? 'folder' : 'file'} ${document.id}`;
/**
 * A document without a name is compared as an empty string, so it sorts before the named ones.
 */
const byName = (a: Document, b: Document) => (a.name ?? '').localeCompare(b.name ?? '', locale);

/** The folders, then the files. */
function useDocuments(choice: DocumentsChoice, folder?: DocumentFolder) {
  const token = useSelector(getUserToken);
  const accountId = useSelector(getSessionAccount)?.id ?? 0;
  const [isUnauthorized, setUnauthorized] = useState(false);

  // Only a numeric choice is sent as a group id; 'all' sends undefined. Deleted documents are
  // asked for without group or folder.
  const fetch = () => {
    const groupId = typeof choice === 'number' ? choice : undefined;
    return choice === DELETED_DOCUMENTS_KEY
      ? DocumentAPI.fetchDeletedDocuments(token, accountId)
      : DocumentAPI.fetchDocuments(token, accountId, groupId, folder?.id);
  };
  // Query and page are ignored because one answer brings the whole listing. The signature is the
  // one that usePages calls.
  const load = async (_query: string, _page: number, isQuiet: boolean) => {
    try {
      const { folders, files } = await fetch();
      // Cleared only once an answer has come, so a successful reload brings back the ordinary
      // title for an empty list.
      setUnauthorized(false);
      // Each kind is sorted by itself before the two are joined; sorting the joined array would
      // mix files among the folders.
      const rows: Document[] = [
        ...parseList(folders, DocumentFolder.parse).sort(byName),
        ...parseList(files, Attachment.parse).sort(byName),
      ];
      // The total is the number of rows just returned: 2 folders and 3 files give 5, which leaves
      // no further page to ask for.
      return { rows, total: rows.length };
    } catch (failure) {
      // A quiet load passes on even a 401, so that this hook doesn't replace the rows with an
      // empty page. Failures with another status are always rethrown to usePages.
      if (isQuiet || (failure as Partial<RequestFailure>).status !== 401) throw failure;
      // The refusal is turned into an empty page that counts as loaded. That leads Listing to its
      // blank slate, where this flag selects the message about missing rights.
      setUnauthorized(true);
      return { rows: [], total: 0 };
    }
  };
  return { ...usePages(load, keyOf), isUnauthorized };
}

interface ListingProps {
  choice: DocumentsChoice;
  folder?: DocumentFolder;
  emptyTitle: string;
}

function Listing({ choice, folder, emptyTitle }: ListingProps) {
  const { isUnauthorized, ...documents } = useDocuments(choice, folder);
  // Both conditions matter: before the first load ends there are no rows either, and PagedList
  // must then show its placeholder. As the empty case is handled here, the list below gets null
  // for it.
  if (documents.load === 'loaded' && documents.rows.length === 0) {
    return <BlankSlate icon="documents" title={isUnauthorized ? t('document.errorUnauthorized') : emptyTitle} />;
  }
  return (
    <PagedList
      {...documents}
      refreshable
      placeholder={<PlaceholderRows avatarSize={Metrics.icons.normal} />}
      keyExtractor={keyOf}
      getItemType={(document) => (isFolder(document) ? 'folder' : 'file')}
      renderItem={({ item }) =>
        isFolder(item) ? (
          <FolderListItem
            folder={item}
            // The service lists all that was deleted, whatever folder it lay in.
            disabled={choice === DELETED_DOCUMENTS_KEY}
            onFolderPress={() => openRoute('folders', { folder: item, choice })}
          />
        ) : (
          <View style={styles.file}>
            <AttachmentListItem attachment={item} style={styles.fileContent} />
          </View>
        )
      }
      empty={null}
      contentContainerStyle={styles.list}
    />
  );
}

interface FolderProps {
  folder: DocumentFolder;
  disabled: boolean;
  onFolderPress: () => void;
}

function FolderListItem({ folder, disabled, onFolderPress }: FolderProps) {
  const { name = '', elementCount: count } = folder;
  // A count of 3 gives the number of elements and 0 gives the text for an empty folder. An absent
  // count gives false, hence no subtitle, because nothing is known about the content.
  const content = count ? t('document.numberOfElements', { count }) : count === 0 && t('document.emptyFolder');
  return (
    <NavigableListItem
      disabled={disabled}
      hideArrow={system === 'android'}
      onPress={onFolderPress}
      style={styles.folder}
    >
      <IconQuarrin name="folder_20x24" size={Metrics.icons.normal} color={Colors.wood} />
      <RowText title={name} subtitle={content} />
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  list: { paddingVertical: Metrics.littleMargin },
  // Whatever comes, it lies where its placeholder did.
  folder: { minHeight: 60 },
  fileContent: { paddingVertical: 9 },
  file: { paddingVertical: Metrics.tightMargin, paddingHorizontal: Metrics.xregularMargin },
});
