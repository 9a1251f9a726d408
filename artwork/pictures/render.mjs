// Renders every drawing of this folder into the application's assets.
import { mkdirSync, readdirSync, readFileSync } from 'node:fs';
import sharp from 'sharp';

const here = new URL('./', import.meta.url);
const assets = new URL('../../src/main/assets/', here);
const parts = readFileSync(new URL('parts.svg', here), 'utf8').match(/<defs>[\s\S]*<\/defs>/)[0];

/** The drawing with the shared parts inside it, since no renderer follows a link to another file. */
function complete(file) {
  const drawing = readFileSync(new URL(file, here), 'utf8');
  return Buffer.from(drawing.replace(/(<svg[^>]*>)/, `$1${parts}`).replaceAll('parts.svg#', '#'));
}

async function render(file, target, scale) {
  const drawing = complete(file);
  const { width } = await sharp(drawing).metadata();
  // The density makes the drawing itself larger; enlarging the picture afterwards would blur it.
  await sharp(drawing, { density: 72 * scale })
    .resize(Math.round(width * scale))
    .png({ palette: true, colours: 128, dither: 0, effort: 10, compressionLevel: 9 })
    .toFile(new URL(target, assets).pathname);
}

const wanted = process.argv.slice(2);
const drawings = (folder) =>
  readdirSync(new URL(folder, here))
    .filter((file) => file.endsWith('.svg') && file !== 'parts.svg')
    .map((file) => file.slice(0, -4))
    .filter((name) => wanted.length === 0 || wanted.includes(name));

mkdirSync(new URL('images/', assets), { recursive: true });
mkdirSync(new URL('app/', assets), { recursive: true });
for (const name of drawings('./')) {
  await render(`${name}.svg`, `images/${name}.png`, 1);
  await render(`${name}.svg`, `images/${name}@2x.png`, 2);
  await render(`${name}.svg`, `images/${name}@3x.png`, 3);
}
for (const name of drawings('app/')) await render(`app/${name}.svg`, `app/${name}.png`, 1);
// The system's start picture gives way to the application's own without a jump.
if (drawings('./').includes('newLogo')) await render('newLogo.svg', 'app/splash.png', 4);
