import { placeList } from './ModalDropdown';

const room = { x: 0, y: 0, width: 390, height: 844 };

test.each([
  ['below its button', { x: 16, y: 300 }, 200, { top: 348, left: 16, height: 200 }],
  ['above, where there is more room', { x: 16, y: 700 }, 200, { bottom: 148, left: 16, height: 200 }],
  ['below all the same when it fits nowhere, as long as the room', { x: 16, y: 90 }, 900, { top: 138, height: 275 }],
  ['on the right edge of a button at the right', { x: 250, y: 300 }, 200, { top: 348, right: 40 }],
])('the list opens %s', (_case, at, listHeight, place) => {
  expect(placeList(listHeight, { ...at, width: 100, height: 44 }, room)).toMatchObject(place);
});

test('a list never leaves a low window', () => {
  const { height } = placeList(300, { x: 0, y: 100, width: 100, height: 44 }, { ...room, height: 320 });
  expect(height).toBeLessThanOrEqual(320 - 144);
});
