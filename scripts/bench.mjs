import { buildPreview, findChromium, installPackages, run } from './setup.mjs';

installPackages();
process.env.CHROMIUM = findChromium();
buildPreview();
run('npx', 'expo', 'export', '--platform', 'android', '--output-dir', 'build/bench');
run('npx', 'tsx', 'scripts/bench/measure.mts', ...process.argv.slice(2));
