import { type Json, parseList, recordOf } from '../../models/record';

interface FolderFields {
  id?: number;
  name?: string;
  displaySequence: number;
  discussionsCount: number;
  parentId?: number;
  children: Folder[];
  accountId?: number;
}

/** A folder of secure messages. */
export class Folder extends recordOf<FolderFields>({
  id: undefined,
  name: undefined,
  displaySequence: 0,
  discussionsCount: 0,
  parentId: undefined,
  children: [],
  accountId: undefined,
}) {
  static parse(json: Json): Folder {
    return new Folder({
      ...json,
      discussionsCount: json.discussionCount || 0,
      parentId: json.parentFolderId || undefined,
      children: parseList(json.folderChildren, Folder.parse),
    });
  }
}
