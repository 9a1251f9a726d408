import type { Attachment, Folder } from '../entities/files';
import { attachment, type StoredFile, storedFile } from '../files/files';
import type { Store } from '../store';

/** A folder, or a file in one. The ids of folders have a range of their own. */
export interface DocumentFacts {
  /** Of the file, or of the folder itself. */
  id: number;
  /** Only folders have one; a file has its own. */
  folderName?: string;
  /** The folder around it; absent at the top. */
  parentId?: number;
  /** Whose it is: a group's, or one account's. */
  groupId?: number;
  accountId?: number;
  isDeleted?: boolean;
}

export const isFile = (document: DocumentFacts, { id }: StoredFile) =>
  document.folderName === undefined && document.id === id;

/** Their own documents and those of their groups. */
export const mayReadDocument = (store: Store, readerId: number, { groupId, accountId }: DocumentFacts) =>
  groupId === undefined ? accountId === readerId : store.group(groupId).memberIds.has(readerId);

export interface Documents {
  folders: Folder[];
  files: Attachment[];
}

export function listDocuments(store: Store, documents: DocumentFacts[]): Documents {
  const files = documents.filter(({ folderName }) => folderName === undefined);
  return {
    folders: documents.flatMap(({ id, folderName: name }) => {
      if (name === undefined) return [];
      const size = store.documents.filter((other) => other.parentId === id && !other.isDeleted).length;
      return { id, name, description: '', type: 'folder' as const, size };
    }),
    files: files.map(({ id }) => attachment(store, storedFile(store, id))),
  };
}
