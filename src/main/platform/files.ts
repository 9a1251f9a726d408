import { Directory, File, Paths, UploadType } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { shareAsync } from 'expo-sharing';
import { system } from './system';

/** A file that the user has picked or made. */
export interface LocalFile {
  fileName: string;
  /** The MIME type. */
  type: string;
  /** A plain path, or an address such as "file://…". */
  uri: string;
}

const keptFiles = () => new Directory(Paths.document, 'tolvix');
let uploads = 0;

/** Lets the application that shows a file read it. */
const MAY_READ = 1;

/** Files on their way to the service, and the folder of those that were downloaded. Paths are relative to that folder. */
export const files = {
  /** Sends the fields, then the file. */
  async upload(
    address: string,
    headers: Record<string, string>,
    fields: Record<string, string>,
    { fileName, type, uri }: LocalFile,
  ): Promise<{ status: number; body: string }> {
    // The file goes out under the name that it has on the phone, so it first gets its own.
    const folder = new Directory(Paths.cache, `upload-${Date.now()}-${++uploads}`);
    folder.create();
    try {
      const named = new File(folder, fileName);
      await new File(uri.includes('://') ? uri : `file://${uri}`).copy(named);
      return await named.upload(address, {
        uploadType: UploadType.MULTIPART,
        headers,
        parameters: fields,
        fieldName: 'file',
        mimeType: type,
      });
    } finally {
      folder.delete();
    }
  },

  /** Keeps what the address gives; a refusal keeps nothing. */
  async download(address: string, path: string) {
    const file = new File(keptFiles(), path);
    file.parentDirectory.create({ intermediates: true, idempotent: true });
    // Half a file must never be taken for the whole one.
    const beside = new File(keptFiles(), `${path}.part`);
    await File.downloadFileAsync(address, beside, { idempotent: true });
    await beside.move(file, { overwrite: true });
  },

  exists: async (path: string) => new File(keptFiles(), path).exists,

  /** Shows a kept file; completes when the user has closed it. */
  async open(path: string) {
    const { uri, contentUri: data, type } = new File(keptFiles(), path);
    if (system === 'ios') await shareAsync(uri);
    else await startActivityAsync('android.intent.action.VIEW', { data, type, flags: MAY_READ });
  },

  async clear() {
    const folder = keptFiles();
    if (folder.exists) folder.delete();
  },
};
