/*
 * Runs the picture benchmark; packages come first because findChromium loads Playwright from them.
 */
import { buildPreview, findChromium, installPackages, run } from './setup.mjs';

installPackages();
process.env.CHROMIUM = findChromium();
buildPreview();
run('npx', 'tsx', 'scripts/bench/picture.mts');
