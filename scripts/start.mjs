import { buildPreview, installPackages, run } from './setup.mjs';

installPackages();
buildPreview();
run('npx', 'tsx', 'service/main.ts');
