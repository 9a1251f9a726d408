import { buildPreview, bundle, findChromium, installPackages, run } from './setup.mjs';

installPackages();
process.env.CHROMIUM = findChromium();
buildPreview();
console.log('Building the application …');
bundle('android', 'build/bench');
run('npx', 'tsx', 'scripts/bench/measure.mts', ...process.argv.slice(2));
