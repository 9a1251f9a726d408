import { setKeyboardMode } from '../main/platform/keyboardMode';
import { Colors } from '../main/theme';
import { adjustKeyboardMode, getSceneDelay, safeAreaOf } from './scenes';

jest.mock('../main/platform/keyboardMode', () => ({ setKeyboardMode: jest.fn() }));

test('the window slides for the keyboard on some scenes, and is told only when that changes', () => {
  for (const scene of ['notifications', 'contacts', 'messaging', 'meeting', 'meetingEdit'] as const) {
    adjustKeyboardMode(scene);
  }
  expect(jest.mocked(setKeyboardMode).mock.calls).toEqual([['pan'], ['resize']]);
});

test('the bands around a scene have its colours', () => {
  expect(safeAreaOf('meetingEdit')).toEqual({ topColor: Colors.aquaGreen, bottomColor: undefined });
  expect(safeAreaOf('contacts')).toEqual({ topColor: Colors.wood, bottomColor: Colors.primary });
  expect(getSceneDelay('meetingEdit')).toBeGreaterThan(0);
});
