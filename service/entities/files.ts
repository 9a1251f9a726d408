export interface Attachment {
  id: number;
  /** With an extension and without a folder. */
  name: string;
  /** "image/…" is drawn as a picture, exactly "mp4" as an audio player, anything else as a row. */
  contentType: string;
  size: number;
  url: string;
  previewUrl?: string;
  width?: number;
  height?: number;
  duration?: number;
}

export interface Folder {
  id: number;
  name: string;
  description: string;
  type: 'folder';
  /** Of all that it holds. */
  size: number;
}
