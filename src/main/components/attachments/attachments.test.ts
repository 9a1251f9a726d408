import { type PermissionsPossibilities, permissions } from '../../platform/permissions';
import { pictureName } from '../../platform/photos';
import { Alert } from '../overlays/Alert';
import { checkPermissions, permissionMessage } from './checkPermissions';
import { sizeToHumanReadable } from './sizeToHumanReadable';

describe('permissions', () => {
  const ask = jest.spyOn(permissions, 'request').mockResolvedValue();
  const tell = jest.spyOn(Alert, 'alert').mockImplementation();
  beforeEach(() => jest.clearAllMocks());

  test.each([
    ['all granted', { camera: 'granted', gallery: 'granted' }, true, [], 0],
    [
      'one undecided: it is asked for, and the next tap goes on',
      { camera: 'denied', gallery: 'granted' },
      false,
      ['camera'],
      0,
    ],
    [
      'one refused for good: the message leads to the settings',
      { camera: 'blocked', gallery: 'granted' },
      false,
      [],
      1,
    ],
    ['one of each: first what can be asked', { camera: 'blocked', gallery: 'denied' }, false, ['gallery'], 0],
  ] as const)('%s', async (_case, statuses, result, asked, told) => {
    jest.spyOn(permissions, 'statusOf').mockImplementation(async (kind) => statuses[kind as 'camera' | 'gallery']);
    const kinds: PermissionsPossibilities[] = ['camera', 'gallery'];
    expect(await checkPermissions(kinds, permissionMessage('camera'))).toBe(result);
    expect(ask.mock.calls.flat()).toEqual(asked);
    expect(tell).toHaveBeenCalledTimes(told);
    if (told) expect(tell.mock.lastCall?.[0]).toBe('Please allow Tolvane to access your camera in Settings.');
  });
});

test.each([
  ['image/jpeg', 'IMG_0042.PNG', 'IMG_0042.jpeg'],
  ['image/jpeg', 'Wound 1.03.jpg', 'Wound 1.03.jpeg'],
  ['image/jpeg', undefined, 'image.jpeg'],
  ['image/png', '.png', 'image.png'],
])('a picture of the type %s named %s is sent as %s', (type, name, sent) => {
  expect(pictureName(type, name)).toBe(sent);
});

test.each([
  [1023, '1023 b'],
  [1536, '2.0 kb'],
  [1_048_575, '1024.0 kb'],
  [1_048_576, '1.0 Mb'],
  [5_500_000, '5.2 Mb'],
])('%d bytes are %s', (bytes, text) => {
  expect(sizeToHumanReadable(bytes)).toBe(text);
});
