import { photos } from './photos';

const mockAssets: object[] = [];
jest.mock('expo-image-picker', () => ({
  UIImagePickerPreferredAssetRepresentationMode: {},
  launchImageLibraryAsync: async () => ({ assets: mockAssets }),
}));
const mockResize = jest.fn();
const mockSave = jest.fn();
/** Pictures that lie unpacked in the phone's memory, now and at most. */
const mockUnpacked = { now: 0, most: 0 };
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: {
    manipulate(uri: string) {
      mockUnpacked.most = Math.max(mockUnpacked.most, ++mockUnpacked.now);
      const saveAsync = async (options: object) => {
        mockSave(options);
        return { uri: `${uri}.jpg`, width: 4000, height: 3000 };
      };
      const renderAsync = async () => ({ saveAsync, release: () => mockUnpacked.now-- });
      return { resize: mockResize, renderAsync, release() {} };
    },
  },
}));
jest.mock('./files', () => ({ files: { sizeOf: async () => 5 } }));

beforeEach(() => void mockAssets.splice(0));

test('what others can’t show goes out as JPEG in its full size, all else as it is', async () => {
  const kept = { uri: '/a', mimeType: 'image/png', fileName: 'scan.png', width: 4000, height: 3000 };
  mockAssets.push(kept, { ...kept, uri: '/b', mimeType: 'image/heic', fileName: 'wound.heic' });
  expect(await photos.pick({ several: true })).toMatchObject([
    { uri: '/a', type: 'image/png', fileName: 'scan.png' },
    { uri: '/b.jpg', type: 'image/jpeg', fileName: 'wound.jpeg', width: 4000, height: 3000 },
  ]);
  expect(mockResize).not.toHaveBeenCalled();
});

test('many are converted one after the other, and don’t grow by it', async () => {
  const kept = { uri: '/a', mimeType: 'image/heic', width: 4000, height: 3000 };
  mockAssets.push(kept, kept, kept);
  expect(await photos.pick({ several: true })).toHaveLength(3);
  expect(mockUnpacked).toEqual({ now: 0, most: 1 });
  for (const [{ compress }] of mockSave.mock.calls) expect(compress).toBeLessThan(1);
});
