// Checks everything. Each check, unit test and journey counts once in the closing line.
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { findChromium } from './chromium';
import { exportForBrowser, run, type Command } from './run';

const WEB_BUILD = 'build/web';
const UNIT_RESULTS = 'build/unit.json';
const WALK_RESULTS = 'build/phones.json';

type Check = Command & {
  name: string;
  /** The npm script that runs only this part. */
  alone: string;
  count?: (output: string) => { passed: number; failed: number };
};

const countTests = (results: string) => () => {
  // A runner that has broken down wrote none.
  if (!existsSync(results)) return { passed: 0, failed: 1 };
  const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(
    readFileSync(results, 'utf8'),
  );
  return { passed: numPassedTests, failed: numFailedTests + numRuntimeErrorTestSuites };
};

const countJourneys = (output: string) => {
  const [, passed, failed] = output.match(/(\d+) passed, (\d+) failed\s*$/) ?? [0, 0, 1];
  return { passed: Number(passed), failed: Number(failed) };
};

const readings: Check[] = [
  { name: 'formatting', line: 'prettier --check --cache --log-level=warn .', alone: 'format' },
  {
    name: 'lint',
    line: 'eslint --max-warnings 0 --cache --cache-location node_modules/.cache/eslint/ .',
    alone: 'lint',
  },
  { name: 'types for phones', line: 'tsc -p tsconfig.json', alone: 'types' },
  { name: 'types for the browser', line: 'tsc -p tsconfig.web.json', alone: 'types' },
  { name: 'types of the tools', line: 'tsc -p tsconfig.tools.json', alone: 'types' },
  { name: 'bundles for phones', line: 'npm run bundles', alone: 'bundles' },
];

const underJest: Check[] = [
  {
    name: 'unit tests',
    line: `jest --maxWorkers=25% --silent --json --outputFile=${UNIT_RESULTS}`,
    alone: 'unit',
    count: countTests(UNIT_RESULTS),
  },
  {
    name: 'every screen on Android and iOS',
    line: `jest -c jest.phones.config.js --json --outputFile=${WALK_RESULTS}`,
    alone: 'phones',
    count: countTests(WALK_RESULTS),
  },
];

const browserBundle: Check = { name: 'bundle for the browser', ...exportForBrowser(WEB_BUILD), alone: 'e2e' };

const lightStart: Check = {
  name: 'a light start',
  line: `tsx scripts/weigh.ts ${WEB_BUILD}`,
  alone: 'weigh',
};

const journeys: Check = {
  name: 'journeys',
  line: `tsx e2e/run.ts ${WEB_BUILD}`,
  alone: 'e2e',
  count: countJourneys,
};

const total = { passed: 0, failed: 0 };

const check = async ({ name, alone, count, ...command }: Check) => {
  const { succeeded, output, seconds } = await run(command);
  const { passed, failed } = count?.(output) ?? { passed: Number(succeeded), failed: 0 };
  const counted = count ? `: ${passed} passed, ${failed} failed` : '';
  console.log(`${succeeded ? '✓' : '✗'} ${name}${counted} (${seconds} s)`);
  if (!succeeded) console.log(`${output.trimEnd()}\n  Only this part: npm run ${alone}\n`);
  total.passed += passed;
  // A runner that breaks down has failed, whatever it counted.
  total.failed += failed || Number(!succeeded);
  return succeeded;
};

const checkInBrowser = async () => {
  const [isBuilt] = await Promise.all([check(browserBundle), findChromium()]);
  if (isBuilt) await Promise.all([check(lightStart), check(journeys)]);
};

async function main() {
  for (const old of ['build/failures', UNIT_RESULTS, WALK_RESULTS])
    rmSync(old, { recursive: true, force: true });
  console.log('Checking everything, which takes a few minutes ...');
  await Promise.all([
    checkInBrowser(),
    ...underJest.map(check),
    ...readings.map(reading => check({ ...reading, isPatient: true })),
  ]);
  console.log(`${total.passed} passed, ${total.failed} failed`);
  process.exit(total.failed ? 1 : 0);
}

main();
