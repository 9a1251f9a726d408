/*
 * Draws a simple face for an account id. The id seeds the chance that picks colours, hair length
 * and hairline, so the order of the draws is part of each face. Every pixel then starts as wall
 * and is covered by soft ellipses, from back to front.
 */
import { type Colour, drawPicture } from '../files/pictures';
import { Chance } from './chance';

const size = 128;
const skins: Colour[] = [
  [244, 212, 186],
  [226, 178, 142],
  [190, 133, 96],
  [141, 91, 62],
  [98, 62, 44],
];
const hairs: Colour[] = [
  [38, 28, 26],
  [84, 56, 38],
  [140, 92, 50],
  [196, 158, 98],
  [150, 150, 154],
];
const walls: Colour[] = [
  [205, 222, 234],
  [216, 230, 214],
  [238, 224, 204],
  [226, 214, 232],
  [220, 224, 228],
];
const clothes: Colour[] = [
  [250, 250, 250],
  [70, 130, 150],
  [44, 84, 128],
  [118, 158, 140],
];

/** How far inside an ellipse a point lies, from 0 to 1 across its soft edge. */
function inside(x: number, y: number, centreY: number, width: number, height: number): number {
  const distance = Math.hypot((x - 0.5) / width, (y - centreY) / height);
  // `width * size` turns the distance into pixels, so the edge blurs over about one pixel at the
  // sides. Exactly on the outline the cover is 0.5.
  return Math.min(1, Math.max(0, (1 - distance) * width * size + 0.5));
}

function over(below: Colour, above: Colour, cover: number): Colour {
  return below.map((part, index) => Math.round(part + ((above[index] ?? 0) - part) * cover)) as Colour;
}

/** A drawn face in place of a photograph; the same person always looks the same. */
export function portrait(accountId: number): Buffer {
  const chance = new Chance(`portrait ${accountId}`);
  const [wall, skin, hair, cloth] = [chance.pick(walls), chance.pick(skins), chance.pick(hairs), chance.pick(clothes)];
  const longHair = chance.percent(50);
  const hairline = 0.3 + chance.next() * 0.05;
  return drawPicture(size, size, (column, row) => {
    const [x, y] = [column / size, row / size];
    let colour = wall;
    if (longHair) colour = over(colour, hair, inside(x, y, 0.47, 0.235, 0.3));
    colour = over(colour, cloth, inside(x, y, 1.08, 0.42, 0.36));
    colour = over(colour, skin, inside(x, y, 0.68, 0.09, 0.14));
    colour = over(colour, hair, inside(x, y, 0.39, 0.205, 0.24));
    // The face covers the hair only below the hairline; above it the cover is 0 and the hair of
    // the step before shows as a fringe.
    return over(colour, skin, inside(x, y, 0.45, 0.17, 0.21) * (y > hairline ? 1 : 0));
  });
}
