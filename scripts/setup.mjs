// What every command needs before it can run on a fresh machine. Plain Node.js: nothing is installed yet.
import { execFileSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

export const root = join(import.meta.dirname, '..');
process.chdir(root);

export const run = (command, ...args) => execFileSync(command, args, { stdio: 'inherit' });

/** Without the long list of what it has written. */
export const bundle = (platform, folder) =>
  execFileSync('npx', ['expo', 'export', '--platform', platform, '--output-dir', folder], {
    stdio: ['ignore', 'ignore', 'inherit'],
  });

/** Runs the stand-in in this process, so that both end by the same signal. */
export async function startService() {
  for (const loader of ['tsx/cjs/api', 'tsx/esm/api']) (await import(loader)).register();
  await import('../service/main.ts');
}

/** Does the work when what it depends on has changed since the last time. */
function whenChanged(stamp, state, work) {
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === state) return;
  work();
  mkdirSync(join(stamp, '..'), { recursive: true });
  writeFileSync(stamp, state);
}

const digest = (text) => createHash('sha256').update(text).digest('hex');

/** Whether everything that the lock file names is there in its version; npm keeps a list of what it has installed. */
function packagesStand() {
  const packages = (path) => JSON.parse(readFileSync(path, 'utf8')).packages;
  if (!existsSync('node_modules/.package-lock.json')) return false;
  const installed = packages('node_modules/.package-lock.json');
  return Object.entries(packages('package-lock.json')).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  );
}

export function installPackages() {
  if (packagesStand()) return;
  console.log('Installing the packages …');
  run('npm', 'ci', '--no-audit', '--no-fund');
}

function* filesBelow(path) {
  if (!statSync(path).isDirectory()) yield path;
  else for (const name of readdirSync(path).sort()) yield* filesBelow(join(path, name));
}

/** Builds the browser preview into `dist`. */
export function buildPreview() {
  const sources = ['src', 'public', 'index.ts', 'app.config.ts', 'babel.config.js', 'package-lock.json'];
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const state = digest(
    JSON.stringify([
      settings,
      sources.flatMap((path) => [...filesBelow(path)]).map((path) => [path, digest(readFileSync(path))]),
    ]),
  );
  whenChanged('dist/.built', state, () => {
    console.log('Building the preview …');
    bundle('web', 'dist');
  });
}

/** The browser of the journeys: the one on the path or Playwright's own. When there is neither, one is installed. */
export function findChromium() {
  const { CHROMIUM } = process.env;
  if (CHROMIUM) return CHROMIUM;
  const own = createRequire(import.meta.url)('@playwright/test').chromium.executablePath();
  const find = () =>
    spawnSync('which', ['chromium'], { encoding: 'utf8' }).stdout?.trim() || (existsSync(own) ? own : undefined);
  const found = find();
  if (found) return found;
  const isDebian = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (isDebian) {
    // Another installation may be under way.
    const apt = ['apt-get', '-q', '-y', '-o', 'DPkg::Lock::Timeout=600'];
    run(...apt, 'update');
    run(...apt, 'install', '--no-install-recommends', 'chromium');
  } else run('npx', 'playwright', 'install', 'chromium');
  return find();
}

// The build tools ask their maker for news otherwise.
process.env.EXPO_OFFLINE = '1';
process.env.EXPO_NO_TELEMETRY = '1';
