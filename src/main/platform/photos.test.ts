import { photos } from './photos';

const mockAssets: object[] = [];
jest.mock('expo-image-picker', () => ({
  UIImagePickerPreferredAssetRepresentationMode: {},
  launchImageLibraryAsync: async () => ({ assets: mockAssets }),
}));
const mockResize = jest.fn();
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: {
    manipulate: (uri: string) => ({
      resize: mockResize,
      renderAsync: async () => ({ saveAsync: async () => ({ uri: `${uri}.jpg`, width: 4000, height: 3000 }) }),
    }),
  },
}));
jest.mock('./files', () => ({ files: { sizeOf: async () => 5 } }));

test('what others can’t show goes out as JPEG in its full size, all else as it is', async () => {
  const kept = { uri: '/a', mimeType: 'image/png', fileName: 'scan.png', width: 4000, height: 3000 };
  mockAssets.push(kept, { ...kept, uri: '/b', mimeType: 'image/heic', fileName: 'wound.heic' });
  expect(await photos.pick({ several: true })).toMatchObject([
    { uri: '/a', type: 'image/png', fileName: 'scan.png' },
    { uri: '/b.jpg', type: 'image/jpeg', fileName: 'wound.jpeg', width: 4000, height: 3000 },
  ]);
  expect(mockResize).not.toHaveBeenCalled();
});
