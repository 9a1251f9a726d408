import { files } from './files';

const mockView = jest.fn();
jest.mock('@react-native-documents/viewer', () => ({ viewDocument: (file: object) => mockView(file) }));
let mockSystem = 'android';
jest.mock('./system', () => ({
  get system() {
    return mockSystem;
  },
}));

type Transfer = { onProgress: () => void; signal: AbortSignal };
let mockTransfer = async (_: Transfer) => {};

/** The phone's disk: what lies at each path. */
const mockDisk = new Map<string, string>();
jest.mock('expo-file-system', () => {
  class Entry {
    readonly uri: string;
    constructor(...parts: (string | Entry)[]) {
      this.uri = parts.map((part) => (typeof part === 'string' ? part : part.uri)).join('/');
      // As Android's own addresses do.
      if (/[[\]|]/.test(this.uri)) throw new Error(`Illegal character in ${this.uri}`);
    }
    get exists() {
      return [...mockDisk.keys()].some((path) => path === this.uri || path.startsWith(`${this.uri}/`));
    }
    get parentDirectory() {
      return new Entry(this.uri.replace(/\/[^/]*$/, ''));
    }
    create() {}
    delete() {
      for (const path of mockDisk.keys()) if (path.startsWith(this.uri)) mockDisk.delete(path);
    }
    async copy(to: Entry) {
      mockDisk.set(to.uri, mockDisk.get(this.uri) ?? '');
    }
    async move(to: Entry) {
      await this.copy(to);
      mockDisk.delete(this.uri);
    }
    async upload(_: string, options: Transfer) {
      await mockTransfer(options);
      return { status: 200, body: this.uri.replace(/^.*\//, '') };
    }
    static async downloadFileAsync(address: string, to: Entry, options: Transfer) {
      await mockTransfer(options);
      mockDisk.set(to.uri, address);
    }
  }
  return { File: Entry, Directory: Entry, Paths: { document: 'documents', cache: 'cache' }, UploadType: {} };
});

const mockPictures = { memory: ['scan'], disk: ['scan'] };
jest.mock('expo-image', () => ({
  Image: {
    clearMemoryCache: async () => mockPictures.memory.pop(),
    clearDiskCache: async () => mockPictures.disk.pop(),
  },
}));

test('a name with signs that Android can’t read is kept, found and sent without them', async () => {
  await files.download('https://files.example/7', '7/plan [2|3].pdf');
  expect(await files.exists('7/plan [2|3].pdf')).toBe(true);
  const picture = { fileName: 'door[1].jpg', type: 'image/jpeg', uri: '/door.jpg' };
  expect(await files.upload('https://api.example', {}, {}, picture)).toEqual({ status: 200, body: 'door_1_.jpg' });
});

test.each([
  ['a download', () => files.download('https://files.example/8', '8/scan.pdf')],
  ['an upload', () => files.upload('https://api.example', {}, {}, { fileName: 'a', type: 'a/b', uri: '/a' })],
])('%s that stands still fails, one that is only slow goes on', async (_, begin) => {
  jest.useFakeTimers();
  const transfers: Transfer[] = [];
  mockTransfer = (transfer) => {
    transfers.push(transfer);
    return new Promise(() => {});
  };
  const failed = jest.fn();
  begin().catch(failed);
  await jest.advanceTimersByTimeAsync(0);
  for (let times = 0; times < 5; times++) {
    await jest.advanceTimersByTimeAsync(29_000);
    transfers[0]?.onProgress();
  }
  await jest.advanceTimersByTimeAsync(29_000);
  expect(failed).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1000);
  expect([failed.mock.calls.length, transfers[0]?.signal.aborted]).toEqual([1, true]);
  expect(await files.exists('8/scan.pdf')).toBe(false);
  jest.useRealTimers();
});

test('a file that comes after the logout is not kept', async () => {
  mockDisk.clear();
  let arrive = () => {};
  mockTransfer = () =>
    new Promise((resolve) => {
      arrive = resolve;
    });
  const download = files.download('https://files.example/8', '8/scan.png');
  await files.clear();
  arrive();
  await expect(download).rejects.toThrow();
  expect([...mockDisk.keys()]).toEqual([]);
});

test('on iOS a file shows in the phone’s own viewer, and isn’t offered for sending on', async () => {
  mockSystem = 'ios';
  await files.open('7/plan.pdf');
  expect(mockView).toHaveBeenCalledWith(expect.objectContaining({ uri: 'cache/tolvix/7/plan.pdf' }));
  mockSystem = 'android';
});

test('the end of a session leaves no file behind but the recordings, and a logout not even them', async () => {
  const others = ['documents/settings', 'cache/fonts/a'];
  const folders = ['Camera', 'ImagePicker', 'ImageManipulator', 'uploads/1'];
  const recordings = ['cache/Audio/a', 'cache/ExpoAudio/a'];
  const own = [
    'cache/tolvix/7/plan.pdf',
    'documents/tolvix/7/old.pdf',
    ...folders.map((folder) => `cache/${folder}/a`),
  ];
  for (const path of [...own, ...others, ...recordings]) mockDisk.set(path, 'content');
  await files.clear();
  expect([...mockDisk.keys()]).toEqual([...others, ...recordings]);
  files.clearRecordings();
  expect([...mockDisk.keys()]).toEqual(others);
  expect(mockPictures).toEqual({ memory: [], disk: [] });
});
