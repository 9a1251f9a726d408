import { Attachment } from '../../models/attachment';
import type { Json } from '../../models/record';
import { files, type LocalFile } from '../platform/files';
import { Client } from '../rest/client';
import { shared } from '../rest/latest';
import { RequestAPI } from '../rest/requestApi';

async function storeAttachment(token: string, accountId: number, file: LocalFile, isPublic = false): Promise<Json> {
  const endpoint = isPublic ? 'api/v2/public_attachments' : `api/v2/accounts/${accountId}/attachments`;
  const { status, body } = await files.upload(
    RequestAPI.getEndpoint(endpoint),
    { Authorization: `Bearer ${token}` },
    { preview: 'true' },
    { ...file, fileName: Attachment.getCleanName(file.fileName) },
  );
  if (status < 200 || status > 299) throw { status, message: body };
  return JSON.parse(body);
}

/** The files that the service keeps, and those of them that the phone has downloaded. */
export const DocumentAPI = {
  fetchDocuments: (token: string, accountId: number, groupId?: number, folderId?: number) =>
    new Client({
      endpoint: `api/v2/accounts/${accountId}/documents${folderId ? `/${folderId}` : ''}`,
      token,
      queryParams: { groupId },
    }).get(),

  fetchDeletedDocuments: (token: string, accountId: number) =>
    new Client({ endpoint: `api/v2/accounts/${accountId}/documents/deleted`, token }).get(),

  /** The attachment with an address that is good for a download now. */
  fetchAttachment: (token: string, accountId: number, attachmentId: number) =>
    new Client({ endpoint: `api/v2/accounts/${accountId}/attachments/${attachmentId}`, token }).get(),

  storeAttachment,

  /**
   * One after the other, as long as somebody wants them: on a slow line those that wait for a connection would seem to stand
   * still. The answers stand in the order of the files.
   */
  async storeAttachments(token: string, accountId: number, list: LocalFile[], isPublic = false, isWanted = () => true) {
    const answers: Json[] = [];
    for (const file of list) if (isWanted()) answers.push(await storeAttachment(token, accountId, file, isPublic));
    return answers;
  },

  /** Keeps the file of an address under a path such as "7/report.pdf". */
  downloadAttachment: (address: string, path: string) => shared(`file ${path}`, () => files.download(address, path)),

  exists: (path: string) => files.exists(path),

  /** Forgets every file that was downloaded. */
  clearSession: () => files.clear().catch(() => {}),
};
