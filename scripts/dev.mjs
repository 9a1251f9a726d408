// The preview with live reload. METRO names a bundler that runs already; otherwise one is started.
import { spawn } from 'node:child_process';
import { installPackages, startService } from './setup.mjs';

installPackages();
if (!process.env.METRO) {
  const port = process.env.METRO_PORT ?? '8081';
  process.env.METRO = `http://localhost:${port}`;
  const bundler = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--port', port], { stdio: 'inherit' });
  process.on('exit', () => bundler.kill());
  process.on('SIGTERM', () => process.exit());
}
await startService();
