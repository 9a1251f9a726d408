import { Colors, Fonts } from '.';

test.each([
  ['#2E8BE0', 0.1, 'rgba(46,139,224,0.1)'],
  ['34Ef9E', 1, 'rgba(52,239,158,1)'],
])('%s at %d', (hex, alpha, expected) => {
  expect(Colors.hexToRGBA(hex, alpha)).toBe(expected);
});

test('a text style is a new record at each call, so that a view may add to it', () => {
  expect(Fonts.small()).toEqual({ color: '#434C5C', fontFamily: 'Roboto-Regular', fontSize: 14 });
  expect(Fonts.small()).not.toBe(Fonts.small());
});
