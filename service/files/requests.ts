/*
 * Takes uploads, describes stored files and serves their bytes. Both upload paths share `upload`,
 * which turns the parsed form into a stored file and that into an `Attachment`. A look-up by id
 * passes through `openedFile`, where one fitting rule of `mayOpen` is enough. The bytes themselves
 * go out by secret, and no rule is asked on that path.
 */
import { mayRead } from '../calendar/meetings/meetings';
import { isFile, mayReadDocument } from '../documents/documents';
import type { Attachment } from '../entities/files';
import { invalid, notFound } from '../frame/failure';
import { Content, type Requests, type ServiceRequest } from '../frame/request';
import { conversationsOf } from '../messaging/chat/facts';
import { messagesOf } from '../messaging/communications/facts';
import { attachment, renewAddress, type StoredFile, storedFile, storeFile } from './files';
import { pictureSize } from './pictures';

type Rule = (request: ServiceRequest, file: StoredFile) => boolean;

/** Who may open a file: one rule for each place where files hang. */
const mayOpen: Rule[] = [
  ({ me }, file) => file.uploadedById === me.id,
  ({ store, me }, file) =>
    [...store.meetings.values()].some((meeting) => meeting.fileIds.includes(file.id) && mayRead(meeting, me.id)),
  ({ store, me }, file) =>
    conversationsOf(store, me.id).some(({ messages }) => messages.some(({ fileIds }) => fileIds.includes(file.id))),
  ({ store, me }, file) =>
    messagesOf(store, me.id).some(({ comments }) => comments.some(({ fileIds }) => fileIds.includes(file.id))),
  ({ store, me }, file) =>
    store.documents.some((document) => isFile(document, file) && mayReadDocument(store, me.id, document)),
];

/** A file of which the account may know. */
export function openedFile(request: ServiceRequest, id: number): StoredFile {
  const file = storedFile(request.store, id);
  // Refuses with 404 rather than 403, so the refusal doesn't confirm that the file exists. `some`
  // stops at the first rule that fits, and the cheap comparison with the uploader comes before the
  // searches through the store.
  if (!mayOpen.some((rule) => rule(request, file))) throw notFound();
  return file;
}

function upload(request: ServiceRequest): Attachment {
  const { fields, file } = request.form();
  if (!file) throw invalid();
  const { bytes, contentType } = file;
  // The name is the last part of whatever path was sent: `a\b.png` becomes `b.png`, while `docs/`
  // leaves nothing and becomes `file`. A preview needs both the client's wish and an image type.
  const stored = storeFile(request.store, {
    name: file.name.split(/[\\/]/).at(-1) || 'file',
    contentType,
    bytes: () => bytes,
    uploadedById: request.me.id,
    hasPreview: fields.preview === 'true' && contentType.startsWith('image/'),
    ...pictureSize(bytes),
  });
  return attachment(request.store, stored);
}

export const filesRequests: Requests = {
  'POST api/v2/accounts/{me}/attachments': upload,

  'POST api/v2/public_attachments': (request): { publicAttachment: Attachment } => ({
    publicAttachment: upload(request),
  }),

  'GET api/v2/accounts/{me}/attachments/{file}': (request): Attachment => {
    const file = openedFile(request, request.id('file'));
    // Comes first, so that the attachment is made from the file as it is after the renewal.
    renewAddress(request.store, file);
    return attachment(request.store, file);
  },

  'GET files/{secret}': (request): Content => {
    const file = request.store.fileSecrets.get(request.word('secret'));
    if (!file) throw notFound();
    return new Content(file.servedAs ?? file.contentType, file.bytes(), {
      'Cache-Control': 'private, max-age=86400, immutable',
      // Whatever was uploaded, it doesn't run as a page of this address.
      'Content-Security-Policy': "default-src 'none'; sandbox",
      'X-Content-Type-Options': 'nosniff',
    });
  },
};
