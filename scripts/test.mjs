// Checks everything. Each check, unit test and journey counts once in the closing line.
import { readFileSync, rmSync } from 'node:fs';
import { exportForBrowser, findChromium, run } from './prepare.mjs';

const WEB_BUILD = 'build/web';
const UNIT_RESULTS = 'build/unit.json';

const closingCounts = output => {
  const [, passed, failed] = output.match(/(\d+) passed, (\d+) failed\s*$/) ?? [0, 0, 1];
  return { passed: Number(passed), failed: Number(failed) };
};

const unitCounts = () => {
  const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(
    readFileSync(UNIT_RESULTS),
  );
  return { passed: numPassedTests, failed: numFailedTests + numRuntimeErrorTestSuites };
};

const checks = [
  { name: 'formatting', line: 'prettier --check --cache --log-level=warn .', alone: 'format' },
  {
    name: 'lint',
    line: 'eslint --quiet --cache --cache-location node_modules/.cache/eslint/ .',
    alone: 'lint',
  },
  { name: 'types for phones', line: 'tsc -p tsconfig.json', alone: 'types' },
  { name: 'types for the browser', line: 'tsc -p tsconfig.web.json', alone: 'types' },
  { name: 'types of the tools', line: 'tsc -p tsconfig.tools.json', alone: 'types' },
  { name: 'bundle for the browser', ...exportForBrowser(WEB_BUILD), alone: 'e2e' },
  {
    name: 'bundles for phones',
    line: 'expo export -p android -p ios --output-dir build/phones',
    alone: 'bundles',
  },
  {
    name: 'unit tests',
    line: `jest --silent --json --outputFile=${UNIT_RESULTS}`,
    alone: 'unit',
    count: unitCounts,
  },
];

const journeys = {
  name: 'journeys',
  line: `node --import tsx e2e/run.ts ${WEB_BUILD}`,
  alone: 'e2e',
  count: closingCounts,
};

const total = { passed: 0, failed: 0 };

const check = async ({ name, line, env, alone, count }) => {
  const { succeeded, output, seconds } = await run(line, { env });
  const { passed, failed } = count?.(output) ?? { passed: Number(succeeded), failed: Number(!succeeded) };
  total.passed += passed;
  // A runner that breaks down has failed, whatever it counted.
  total.failed += failed || Number(!succeeded);
  console.log(
    `${succeeded ? '✓' : '✗'} ${name}${count ? `: ${passed} passed, ${failed} failed` : ''} (${seconds} s)`,
  );
  if (!succeeded) console.log(`${output.trimEnd()}\n  Only this part: npm run ${alone}\n`);
  return succeeded;
};

rmSync('build/failures', { recursive: true, force: true });
process.env.CHROMIUM_PATH = findChromium();
console.log('Checking everything, which takes a few minutes ...');
await Promise.all(checks.map(check));
await check(journeys);
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed ? 1 : 0);
