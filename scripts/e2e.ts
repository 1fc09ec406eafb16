// Builds the app for the browser and walks the journeys whose file name holds one of the given words.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { exportForBrowser, need, run } from './run';

async function main() {
  // A folder of its own, so that several runs can go side by side.
  const webBuild = mkdtempSync(join(tmpdir(), 'tazu-'));
  await need(exportForBrowser(webBuild));
  const { succeeded } = await run(
    { line: ['tsx e2e/run.ts', webBuild, ...process.argv.slice(2)].join(' ') },
    true,
  );
  rmSync(webBuild, { recursive: true });
  process.exit(succeeded ? 0 : 1);
}

main();
