// Builds both icon fonts with their glyph maps, and the drawn icons, from icons/*.svg: `npm run icons`.
//
// A source is a small SVG made of paths, painted in their order: white erases what lies below it, black takes the
// colour that is asked for, and any other colour is kept whatever is asked for. icons.json says which names exist.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import CanvasKitInit from 'canvaskit-wasm';
import svg2ttf from 'svg2ttf';

const names = JSON.parse(readFileSync(new URL('icons.json', import.meta.url), 'utf8'));
const notice = readFileSync(new URL('NOTICE', import.meta.url), 'utf8');
const assets = new URL('../src/main/assets/', import.meta.url);
const { Path, PathBuilder, PathOp, StrokeCap, StrokeJoin } = await CanvasKitInit();

// Shapes are joined at a larger scale than they are written in, since the joining is exact to a fixed distance.
const PRECISION = 40;
const GRID = 24;
const UNITS_PER_GRID = 100;
const EM = GRID * UNITS_PER_GRID;
// Puts the middle of a glyph near that of the capitals beside it, and falls on whole pixels at 8, 16 and 24.
const ASCENT = 2100;

const attributes = (tag) =>
  Object.fromEntries([...tag.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value]));

/** What a source's strokes and surfaces bound together, with the colour that it keeps, if any. */
function read(name) {
  const [root, ...elements] = readFileSync(new URL(`icons/${name}.svg`, import.meta.url), 'utf8').match(/<\w[^>]*>/g);
  const inherited = attributes(root);
  let outline = new PathBuilder().detach();
  let kept;
  const paint = (shape, colour) => {
    outline = Path.MakeFromOp(outline, shape, colour === '#fff' ? PathOp.Difference : PathOp.Union);
    if (colour !== '#fff' && colour !== '#000') kept = colour;
  };
  for (const element of elements) {
    if (!element.startsWith('<path')) throw new Error(`${name}.svg: only paths can be built, not ${element}`);
    const { d, fill, stroke, 'stroke-width': width } = { ...inherited, ...attributes(element) };
    const scale = [PRECISION, 0, 0, 0, PRECISION, 0, 0, 0, 1];
    const path = new PathBuilder(Path.MakeFromSVGString(d)).transform(scale).detach();
    if (fill !== 'none') paint(path, fill);
    if (stroke !== 'none') {
      const pen = { width: width * PRECISION, cap: StrokeCap.Round, join: StrokeJoin.Round };
      paint(path.makeStroked(pen), stroke);
    }
  }
  if (outline.isEmpty()) throw new Error(`${name}.svg: nothing is drawn`);
  return { viewBox: inherited.viewBox, contours: contoursOf(outline), kept };
}

// The commands of an outline by number: how many points follow each, and how it is written.
const COMMANDS = [[1, 'm'], [1, 'l'], [2, 'q'], [2, 'c'], [3, 'c'], [0, 'z']];
const ARC = 3;

const between = ([x1, y1], [x2, y2], share) => [x1 + (x2 - x1) * share, y1 + (y2 - y1) * share];

/** The closed lines around a shape, each a list of segments: a letter and all points, the first included. */
function contoursOf(outline) {
  const input = outline.toCmds();
  const contours = [];
  let at;
  for (let i = 0; i < input.length; ) {
    const kind = input[i++];
    const [count, letter] = COMMANDS[kind];
    let points = Array.from({ length: count }, () => [input[i++], input[i++]]);
    if (kind === ARC) {
      const weight = input[i++];
      const pull = (4 * weight) / (3 * (1 + weight));
      const [corner, end] = points;
      points = [between(at, corner, pull), between(end, corner, pull), end];
    }
    if (letter === 'm') contours.push([]);
    else if (letter !== 'z') contours.at(-1).push([letter, at, ...points]);
    at = points.at(-1);
  }
  return contours.map((contour) => (hasInkOnTheLeft(outline, contour) ? reversed(contour) : contour));
}

// Fonts fill by direction: the line around a hole has to run the other way round than the line around the ink.
function hasInkOnTheLeft(outline, contour) {
  const length = ([, [x, y], ...points]) => Math.hypot(points.at(-1)[0] - x, points.at(-1)[1] - y);
  let [, ...points] = contour.reduce((longest, segment) => (length(segment) > length(longest) ? segment : longest));
  // Halving a curve's control points until two are left gives its direction at its middle.
  while (points.length > 2) points = points.slice(1).map((point, i) => between(points[i], point, 0.5));
  const [[x1, y1], [x2, y2]] = points;
  const step = 1 / Math.hypot(x2 - x1, y2 - y1);
  return outline.contains((x1 + x2) / 2 + (y2 - y1) * step, (y1 + y2) / 2 - (x2 - x1) * step);
}
const reversed = (contour) => contour.toReversed().map(([letter, ...points]) => [letter, ...points.toReversed()]);

/** Contours as path data: each point goes through `place`, then is rounded to the given fraction of a unit. */
function data(contours, place, fraction) {
  const placed = (point) => place(...point.map((value) => value / PRECISION)).map((value) => Math.round(value * fraction));
  let result = '';
  let at = [0, 0];
  const write = (letter, points) => {
    const numbers = points.flatMap((point) => point.map((value, axis) => (value - at[axis]) / fraction));
    result += letter + numbers.map((value) => String(value).replace(/^(-?)0\./, '$1.')).join(' ').replaceAll(' -', '-');
    at = points.at(-1);
  };
  for (const contour of contours) {
    const start = placed(contour[0][1]);
    write('m', [start]);
    for (const [letter, , ...points] of contour) {
      const ends = points.map(placed);
      if (ends.some((end) => `${end}` !== `${at}`)) write(letter, ends);
    }
    result += 'z';
    at = start;
  }
  return result;
}

function glyph(name) {
  const { viewBox, contours } = read(name);
  const [, , width, height] = viewBox.split(' ').map(Number);
  const factor = EM / Math.max(width, height);
  return data(contours, (x, y) => [EM / 2 + (x - width / 2) * factor, ASCENT - EM / 2 - (y - height / 2) * factor], 1);
}

const written = '// Written by artwork/icons.mjs.';

/** `sources` names the drawing of each glyph; `twins` are the names that share another's glyph. */
function buildFont(family, mapName, sources, twins = {}) {
  const codePoints = {};
  let next = 0xe000;
  let glyphs = '';
  for (const [name, source] of Object.entries(sources)) {
    codePoints[name] = codePoints[twins[name]] ?? next++;
    if (!twins[name]) glyphs += `<glyph glyph-name="${name}" unicode="&#${codePoints[name]};" d="${glyph(source)}"/>\n`;
  }
  const font = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="${family}" horiz-adv-x="${EM}">
<font-face font-family="${family}" units-per-em="${EM}" ascent="${ASCENT}" descent="${ASCENT - EM}"/>
<missing-glyph/>
${glyphs}</font></defs></svg>`;
  // With a fixed time the same sources give the same file. The notice has to go wherever the shapes go.
  const { buffer } = svg2ttf(font, { ts: 0, copyright: notice, description: 'Icons of Tolvix', url: '' });
  writeFileSync(new URL(`fonts/${family}.ttf`, assets), buffer);
  const entries = Object.entries(codePoints).map(([name, code]) => `  '${name}': 0x${code.toString(16)},\n`);
  const map = `${written}\nexport const ${mapName} = {\n${entries.join('')}};\n`;
  writeFileSync(new URL(`fonts/${family}Glyphs.ts`, assets), map);
}

mkdirSync(new URL('fonts/', assets), { recursive: true });
const ownSources = Object.fromEntries(names.tolvix.map((name) => [name, name]));
buildFont('tolvix', 'TolvixGlyphMap', ownSources, { flash_torch: 'flash_on' });
buildFont('quarrin', 'QuarrinGlyphMap', names.quarrin);

const drawn = names.drawn.map((name) => {
  const { viewBox, contours, kept } = read(name);
  const colour = kept ? `, color: '${kept}'` : '';
  return `  ${name}: { viewBox: '${viewBox}', path: '${data(contours, (x, y) => [x, y], 100)}'${colour} },\n`;
});
writeFileSync(
  new URL('drawnIcons.ts', assets),
  `${written}
/** An outline to fill; \`color\` is there when the drawing keeps its own, whatever colour is asked for. */
export type DrawnIcon = { viewBox: string; path: string; color?: string };

export const drawnIcons = {
${drawn.join('')}} satisfies Record<string, DrawnIcon>;
`,
);
