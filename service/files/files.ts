import type { Attachment } from '../entities/files';
import { notFound } from '../frame/failure';
import { newSecret } from '../session/sessions';
import type { Store } from '../store';

export interface StoredFile {
  id: number;
  name: string;
  contentType: string;
  /** Made when they are first needed, where the hospital's own files are concerned. */
  bytes: () => Buffer;
  size: number;
  width?: number;
  height?: number;
  /** In milliseconds. */
  duration?: number;
  hasPreview: boolean;
  /** Files are fetched without a token: whoever knows this part of the address may read them. */
  secret: string;
}

export type NewFile = Omit<StoredFile, 'id' | 'secret' | 'hasPreview'> & { hasPreview?: boolean };

export function storeFile(store: Store, file: NewFile): StoredFile {
  const stored = { hasPreview: false, ...file, id: store.newId('file'), secret: newSecret() };
  store.files.set(stored.id, stored);
  store.fileSecrets.set(stored.secret, stored);
  return stored;
}

export function storedFile(store: Store, id: number): StoredFile {
  const file = store.files.get(id);
  if (!file) throw notFound();
  return file;
}

export const fileAddress = (store: Store, id: number) =>
  `${store.host.address()}/files/${storedFile(store, id).secret}`;

export function attachment(store: Store, file: StoredFile): Attachment {
  const url = fileAddress(store, file.id);
  return {
    id: file.id,
    name: file.name,
    contentType: file.contentType,
    size: file.size,
    url,
    ...(file.hasPreview && { previewUrl: url }),
    ...(file.width && { width: file.width, height: file.height }),
    ...(file.duration && { duration: file.duration }),
  };
}
