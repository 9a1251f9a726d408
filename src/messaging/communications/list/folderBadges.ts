import type { Folder } from '../folder';
import type { Message } from '../message';

/** Where a message is filed, the outer folder first. Nothing where that very folder is listed. */
export function getMessageFolderBadges({ folderId }: Message, folders: Folder[], selected?: Folder): Folder[] {
  const paths = folders.flatMap((folder) => [[folder], ...folder.children.map((child) => [folder, child])]);
  const path = paths.find((candidate) => candidate.at(-1)?.id === folderId) ?? [];
  return path.at(-1)?.id === selected?.id ? [] : path.filter(({ id }) => id !== selected?.id);
}
