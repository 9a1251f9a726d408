// The preview with live reload. METRO names a bundler that runs already; otherwise one is started.
import { spawn } from 'node:child_process';
import { installPackages, run } from './setup.mjs';

installPackages();
if (!process.env.METRO) {
  const port = process.env.METRO_PORT ?? '8081';
  process.env.METRO = `http://localhost:${port}`;
  spawn('npx', ['expo', 'start', '--port', port], { stdio: 'inherit' });
}
run('npx', 'tsx', 'service/main.ts');
