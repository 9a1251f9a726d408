import { permissions } from './permissions';

const mockSystem = { refusesForGood: false };
jest.mock('./system', () => ({
  get refusesForGood() {
    return mockSystem.refusesForGood;
  },
}));
const mockAnswer = jest.fn();
jest.mock('expo-camera', () => ({ Camera: { getCameraPermissionsAsync: () => mockAnswer() } }));

test.each([
  ['a phone', 'denied', true, 'denied'],
  ['a phone', 'denied', false, 'blocked'],
  // Its library says that it can always ask again.
  ['a browser', 'denied', true, 'blocked'],
  ['a browser', 'undetermined', true, 'denied'],
  ['a browser', 'granted', true, 'granted'],
])('the camera of %s that answers "%s" (may ask again: %s) is %s', async (where, status, canAskAgain, expected) => {
  mockSystem.refusesForGood = where === 'a browser';
  mockAnswer.mockResolvedValue({ status, canAskAgain, granted: status === 'granted' });
  expect(await permissions.statusOf('camera')).toBe(expected);
});
