import { Attachment } from '../models/attachment';
import { type Json, pick, recordOf } from '../models/record';

interface CustomerSupportAttachmentFields {
  id?: string;
  name?: string;
  file?: string;
  /** By which an uploaded file is joined to a message, or taken back. */
  attachmentToken?: string;
  attachmentType?: string;
  contentType?: string;
  fileSize?: number;
  url?: string;
  uri?: string;
  /** As the upload gave it: so it goes back. */
  rawAttachment?: Json;
}

/** A file that goes with a request for help or with an answer. */
export class CustomerSupportAttachment extends recordOf<CustomerSupportAttachmentFields>({
  id: undefined,
  name: undefined,
  file: undefined,
  attachmentToken: undefined,
  attachmentType: undefined,
  contentType: undefined,
  fileSize: undefined,
  url: undefined,
  uri: undefined,
  rawAttachment: undefined,
}) {
  /** Of a file in a message, or of a picture and its upload. */
  static parse(json: Json, upload?: Json) {
    const uploaded = upload?.attachment;
    const addresses = { ...json, uploaded: uploaded?.contentUrl };
    return new CustomerSupportAttachment({
      id: pick(json, 'id', 'attachmentId'),
      name: Attachment.getCleanName(pick(json, 'name', 'file', 'fileName', 'filename')),
      file: json.file,
      attachmentToken: upload?.uploadToken,
      attachmentType: pick(json, 'attachment_type', 'attachmentType'),
      contentType: contentTypeOf(json),
      fileSize: pick(json, 'size', 'fileSize'),
      url: pick(addresses, 'contentURLString', 'contentUrl', 'uploaded', 'url', 'uri'),
      uri: pick(addresses, 'contentURLString', 'contentUrl', 'uploaded', 'uri', 'url'),
      rawAttachment: uploaded,
    });
  }
}

function contentTypeOf(json: Json) {
  if (!json.content_type && !json.contentType) return json.type;
  return /image/i.test(json.file ?? '') ? 'image/jpeg' : pick(json, 'content_type', 'contentType');
}
