import { readFileSync } from 'node:fs';
import { render, screen } from '@testing-library/react-native';
import { Path } from 'react-native-svg';
import { drawnIcons } from '../../assets/drawnIcons';
import { QuarrinGlyphMap } from '../../assets/fonts/quarrinGlyphs';
import { TolvixGlyphMap } from '../../assets/fonts/tolvixGlyphs';
import { IconTolvix } from './glyphs';
import { Icon } from './Icon';

/** Reads from a font file what it draws for a code point: the glyph's data, empty for a blank one. */
function glyphReader(file: string) {
  const font = readFileSync(`${__dirname}/../../assets/fonts/${file}`);
  const table = (tag: string) => font.readUInt32BE(font.indexOf(tag) + 8);
  const [characters, places, drawings] = [table('cmap'), table('loca'), table('glyf')];
  // The last of the character tables lists ranges: first and last code point, and the first one's glyph.
  const ranges = characters + font.readUInt32BE(characters + 4 + 8 * font.readUInt16BE(characters + 2) - 4);
  const place = (glyph: number) => drawings + 2 * font.readUInt16BE(places + 2 * glyph);
  return (codePoint: number) => {
    for (let i = 0, at = ranges + 16; i < font.readUInt32BE(ranges + 12); i++, at += 12) {
      const first = font.readUInt32BE(at);
      if (codePoint < first || codePoint > font.readUInt32BE(at + 4)) continue;
      const glyph = font.readUInt32BE(at + 8) + codePoint - first;
      return font.toString('hex', place(glyph), place(glyph + 1));
    }
    return '';
  };
}

describe('the icon fonts', () => {
  it.each([
    ['tolvix.ttf', TolvixGlyphMap],
    ['quarrin.ttf', QuarrinGlyphMap],
  ])('%s draws something for every name', (file, codePoints) => {
    const read = glyphReader(file);
    expect(Object.entries(codePoints).filter(([, codePoint]) => read(codePoint) === '')).toEqual([]);
    expect(read(0xf8ff)).toBe('');
  });

  it('draws every name of the product font differently, but for the torch, which is the flash', () => {
    const { flash_torch, ...others } = TolvixGlyphMap;
    expect(flash_torch).toBe(others.flash_on);
    const drawings = Object.values(others).map(glyphReader('tolvix.ttf'));
    expect(new Set(drawings).size).toBe(drawings.length);
  });

  it('keeps a glyph from screen readers unless it has a label', () => {
    render(<IconTolvix name="bell" testID="plain" />);
    expect(screen.queryByTestId('plain')).toBeNull();
    render(<IconTolvix name="bell" accessibilityLabel="Notifications" />);
    expect(screen.getByLabelText('Notifications')).toHaveTextContent(String.fromCharCode(TolvixGlyphMap.bell));
  });
});

describe('the drawn icons', () => {
  it('have a drawing of their own each', () => {
    const paths = Object.values(drawnIcons).map(({ path }) => path);
    expect(new Set(paths).size).toBe(paths.length);
    expect(paths).not.toContain('');
  });

  it.each(['flash_on', 'toString', '', undefined])('draw nothing for the name %p', (iconName) => {
    render(<Icon iconName={iconName} />);
    expect(screen.toJSON()).toBeNull();
  });

  it('take the colour asked for, except those of billing', () => {
    const fill = (iconName: string) => {
      render(<Icon iconName={iconName} color="#FFFFFF" />);
      return screen.UNSAFE_getByType(Path).props.fill;
    };
    expect(fill('reply_sender')).toBe('#FFFFFF');
    expect(fill('billing_full')).toBe('#434C5C');
  });
});
