import { Directory, File, Paths, UploadType } from 'expo-file-system';
import { Image } from 'expo-image';
import { startActivityAsync } from 'expo-intent-launcher';
import { endAtStandstill } from './standstill';
import { system } from './system';

/** A file that the user has picked or made. */
export interface LocalFile {
  fileName: string;
  /** The MIME type. */
  type: string;
  /** A plain path, or an address such as "file://…". */
  uri: string;
}

const cached = (name: string) => new Directory(Paths.cache, name);
/** The phone's backups leave the cache out. What the phone clears there is downloaded again. */
const keptFiles = () => cached('tolvix');
let uploads = 0;
/** How often all files were forgotten: what was asked for before mustn't come back. */
let clearings = 0;

/** Android can't open a file with one of these in its name. */
const fileIn = (folder: Directory, path: string) => new File(folder, path.replace(/[[\]|]/g, '_'));

/** What is on its way to the service, and where the phone puts what is taken, picked and made smaller. */
const passing = ['uploads', 'Camera', 'ImagePicker', 'ImageManipulator'];
const recorded = ['Audio', 'ExpoAudio'];

const remove = (folders: Directory[]) => {
  for (const folder of folders) if (folder.exists) folder.delete();
};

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
    const folder = new Directory(cached('uploads'), `${Date.now()}-${++uploads}`);
    folder.create({ intermediates: true });
    try {
      const named = fileIn(folder, fileName);
      await new File(uri.includes('://') ? uri : `file://${uri}`).copy(named);
      return await endAtStandstill((signal, onProgress) =>
        named.upload(address, {
          uploadType: UploadType.MULTIPART,
          // The other kind may wait for days for a network.
          sessionType: 'foreground',
          headers,
          parameters: fields,
          fieldName: 'file',
          mimeType: type,
          signal,
          onProgress,
        }),
      );
    } finally {
      folder.delete();
    }
  },

  /** Keeps what the address gives; a refusal keeps nothing, nor does what comes after a logout. */
  async download(address: string, path: string) {
    const asked = clearings;
    const file = fileIn(keptFiles(), path);
    file.parentDirectory.create({ intermediates: true, idempotent: true });
    // Half a file must never be taken for the whole one.
    const beside = fileIn(keptFiles(), `${path}.part`);
    await endAtStandstill((signal, onProgress) =>
      File.downloadFileAsync(address, beside, { idempotent: true, signal, onProgress }),
    );
    if (asked !== clearings) {
      beside.delete();
      throw new Error('Nobody waits for the file any more');
    }
    await beside.move(file, { overwrite: true });
  },

  exists: async (path: string) => fileIn(keptFiles(), path).exists,

  /** Of a file that was made on the phone, in bytes. */
  sizeOf: async (uri: string) => new File(uri).size,

  /** Forgets a file that was made on the phone and isn't needed any more. */
  discard(uri: string) {
    const file = new File(uri);
    if (file.exists) file.delete();
  },

  /** Shows a kept file in the phone's own viewer. */
  async open(path: string) {
    const { uri, contentUri: data, type } = fileIn(keptFiles(), path);
    if (system === 'ios') await (await import('@react-native-documents/viewer')).viewDocument({ uri, mimeType: type });
    else await startActivityAsync('android.intent.action.VIEW', { data, type, flags: MAY_READ });
  },

  /** Forgets every recording, also those that wait to be sent. */
  clearRecordings: () => remove(recorded.map(cached)),

  /** Forgets every other file: there may be pictures of patients among them. */
  async clear() {
    clearings++;
    // Where the version before kept them.
    const formerlyKept = new Directory(Paths.document, 'tolvix');
    remove([keptFiles(), formerlyKept, ...passing.map(cached)]);
    // Pictures that were only looked at.
    await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
  },
};
