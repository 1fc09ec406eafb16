// Builds the app for the browser and walks the journeys whose file name holds one of the given words.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { exportForBrowser, findChromium, run, stop } from './prepare.mjs';

process.env.CHROMIUM_PATH = findChromium();
const webBuild = mkdtempSync(join(tmpdir(), 'tazu-web-'));
const { line, env } = exportForBrowser(webBuild);
const built = await run(line, { env });
if (!built.succeeded) stop(built.output);

const journeys = await run(`node --import tsx e2e/run.ts ${[webBuild, ...process.argv.slice(2)].join(' ')}`, {
  stdio: 'inherit',
});
rmSync(webBuild, { recursive: true });
process.exit(journeys.succeeded ? 0 : 1);
