import type { Attachment } from '../entities/files';
import { notFound } from '../frame/failure';
import { newSecret } from '../session/sessions';
import type { Store } from '../store';

export interface StoredFile {
  id: number;
  name: string;
  contentType: string;
  /** What the file is sent as, where the client knows its kind by another name. */
  servedAs?: string;
  /** Those of the hospital's own files are made when somebody opens them. */
  bytes: () => Buffer;
  /** To be given where making the bytes takes long. */
  size?: number;
  width?: number;
  height?: number;
  /** In milliseconds. */
  duration?: number;
  hasPreview?: boolean;
  uploadedById?: number;
  /** Files are fetched without a token: whoever knows this part of the address may read them. */
  secret: string;
}

export function storeFile(store: Store, file: Omit<StoredFile, 'id' | 'secret'>): StoredFile {
  let made: Buffer | undefined;
  const bytes = () => {
    made ??= file.bytes();
    return made;
  };
  const stored = { ...file, bytes, id: store.newId('file'), secret: '' };
  store.files.set(stored.id, stored);
  renewAddress(store, stored);
  return stored;
}

/** Earlier addresses stay good: somebody may be reading there. */
export function renewAddress(store: Store, file: StoredFile): void {
  file.secret = newSecret();
  store.fileSecrets.set(file.secret, file);
}

export function storedFile(store: Store, id: number): StoredFile {
  const file = store.files.get(id);
  if (!file) throw notFound();
  return file;
}

export const fileAddress = (store: Store, file: StoredFile) => `${store.host.address()}/files/${file.secret}`;

export function attachment(store: Store, file: StoredFile): Attachment {
  const url = fileAddress(store, file);
  return {
    id: file.id,
    name: file.name,
    contentType: file.contentType,
    size: file.size ?? file.bytes().length,
    url,
    ...(file.hasPreview && { previewUrl: url }),
    ...(file.width && { width: file.width, height: file.height }),
    ...(file.duration && { duration: file.duration }),
  };
}
