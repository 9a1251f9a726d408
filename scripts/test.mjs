// Every check, in the order in which they are quick. All of them run, so that one run tells everything.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { buildPreview, installPackages } from './setup.mjs';

installPackages();
buildPreview();
// A runner that breaks off must not be counted by the report of an earlier run.
rmSync('test-results', { recursive: true, force: true });
mkdirSync('test-results');

let passed = 0;
let failed = 0;
const count = (good, bad) => {
  passed += good;
  failed += bad;
};

function check(title, command, ...args) {
  console.log(`\n── ${title}`);
  return spawnSync(command, args, { stdio: 'inherit' }).status === 0;
}

/** A runner that ended without its report has failed as a whole. */
function counted(ok, report, read) {
  try {
    const [good, bad] = read(JSON.parse(readFileSync(report, 'utf8')));
    count(good, bad || (ok ? 0 : 1));
  } catch {
    count(0, 1);
  }
}

count(...(check('Types', 'npx', 'tsc', '--noEmit') ? [1, 0] : [0, 1]));
count(...(check('Lint and format', 'npx', 'biome', 'ci', '.') ? [1, 0] : [0, 1]));

const unitReport = 'test-results/unit.json';
counted(check('Unit tests', 'npx', 'jest', '--json', '--outputFile', unitReport), unitReport, (report) => [
  report.numPassedTests,
  report.numFailedTests + report.numRuntimeErrorTestSuites,
]);

const journeyReport = 'test-results/journeys.json';
process.env.PLAYWRIGHT_JSON_OUTPUT_NAME = journeyReport;
counted(check('Journeys', 'npx', 'playwright', 'test', '--reporter=list,json'), journeyReport, ({ stats }) => [
  stats.expected,
  stats.unexpected,
]);

console.log(`\n${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
