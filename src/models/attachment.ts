import { Image } from 'react-native';
import { Colors } from '../main/theme/colors';
import { type Json, pick, recordOf } from './record';

interface AttachmentFields {
  id?: number;
  /** A second id that some answers give. The file is asked for and kept under it. */
  attachmentId?: number;
  name?: string;
  /** What the answer says of the file itself: a name or a path. */
  file?: string;
  attachmentType?: string;
  contentType?: string;
  /** In bytes. */
  fileSize?: number;
  url?: string;
  uri?: string;
  /** A smaller picture. */
  previewUrl?: string;
  dimensions?: { width?: number; height?: number };
  /** Of a recording, in milliseconds. */
  duration?: number;
}

/** What stands for a kind of file. The first part that its content type contains decides. */
const looks = [
  { part: 'pdf', icon: 'file_pdf', color: Colors.kiss },
  { part: 'audio/', icon: 'file_video', color: Colors.linkBlue },
  { part: 'text/plain', icon: 'file', color: Colors.wood },
  { part: 'word', icon: 'file_doc', color: Colors.linkBlue },
  { part: 'spreadsheet', icon: 'file_excel', color: Colors.brightGreen },
  { part: 'presentation', icon: 'file_picture', color: Colors.kiss },
  { part: 'archive', icon: 'file_zip', color: Colors.wood },
  { part: 'media', icon: 'file_video', color: Colors.wood },
] as const;
const otherLook = { icon: 'file_picture', color: Colors.wood } as const;

function lookOf(contentType = '') {
  const type = contentType.toLowerCase();
  return looks.find(({ part }) => type.includes(part)) ?? otherLook;
}

/** They turn what follows, so that a name could end like that of another kind of file. */
const turningSigns = /[\u202a-\u202e\u2066-\u2069]/g;

/** A file that the service keeps: of a message, a meeting, a group. */
export class Attachment extends recordOf<AttachmentFields>({
  id: undefined,
  attachmentId: undefined,
  name: undefined,
  file: undefined,
  attachmentType: undefined,
  contentType: undefined,
  fileSize: undefined,
  url: undefined,
  uri: undefined,
  previewUrl: undefined,
  dimensions: undefined,
  duration: undefined,
}) {
  /**
   * Where the file is kept, below the folder of kept documents. Absent without a usable name or id. Both come from
   * outside and must not lead out of that folder.
   */
  get localPath() {
    const name = Attachment.getCleanName(this.name);
    if (!name || name === '.' || name === '..') return undefined;
    const folder = `${this.attachmentId || this.id}`;
    if (!/^\d+$/.test(folder)) return undefined;
    if (name.includes('.')) return `${folder}/${name}`;
    const suffix = Attachment.getCleanName(this.contentType);
    return suffix && `${folder}/${name}.${suffix}`;
  }

  static iconOf(contentType?: string) {
    return lookOf(contentType).icon;
  }

  static iconColorOf(contentType?: string) {
    return lookOf(contentType).color;
  }

  /** The name without its folders. */
  static getCleanName(name: string): string;
  static getCleanName(name?: string): string | undefined;
  static getCleanName(name?: string) {
    return name?.replace(/^.*[/\\]/s, '');
  }

  static getFileDimensions(url: string): Promise<{ width: number; height: number }> {
    return new Promise((resolve, reject) => {
      Image.getSize(url, (width, height) => resolve({ width, height }), reject);
    });
  }

  /** The size in "ko", "mo" or "go"; any other unit leaves it in bytes. */
  static getFileSize(unit: string, bytes: number) {
    if (unit === 'ko') return Math.ceil(bytes / 1e3);
    if (unit === 'mo') return Math.ceil(bytes / 1e6);
    if (unit === 'go') return (bytes / 1e9).toFixed(2);
    return bytes;
  }

  static parse(json: Json) {
    if (json instanceof Attachment) return json;
    const name = pick(json, 'name', 'file', 'fileName');
    return new Attachment({
      id: json.id,
      attachmentId: json.attachmentId,
      name: typeof name === 'string' ? name.replace(turningSigns, '') : name,
      file: json.file,
      attachmentType: pick(json, 'attachment_type', 'attachmentType'),
      contentType: contentTypeOf(json),
      fileSize: pick(json, 'size', 'fileSize'),
      url: pick(json, 'url', 'uri'),
      uri: pick(json, 'uri', 'url'),
      previewUrl: json.previewUrl,
      dimensions: { width: json.width, height: json.height },
      duration: json.duration,
    });
  }
}

function contentTypeOf(json: Json) {
  // Pictures of secure messages are told by the name alone.
  if (
    String(json.file ?? '')
      .toLowerCase()
      .includes('image')
  )
    return 'image/jpeg';
  return 'content_type' in json ? json.content_type : json.contentType;
}
