// How long the app takes from opening its page to its first screen, beside an empty app of the same stack.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { startBackend } from '../local-backend/backend';
import { openChromium } from './chromium';
import { exportForBrowser, need } from './run';

const ROUNDS = 9;

/** The time on the page once a text can be read: the splash screen has none, and covers what is under it. */
const firstScreen = () =>
  !document.querySelector('[data-testid="SplashScreen"]') &&
  document.body.innerText.trim() &&
  performance.now();

const open = async (browser: Browser, webBuild: string) => {
  const backend = await startBackend({ webBuild });
  const page = await browser.newPage({ viewport: { width: 375, height: 812 } });
  await page.goto(backend.url, { waitUntil: 'commit' });
  const time = await page.waitForFunction(firstScreen).then(found => found.jsonValue());
  await page.context().close();
  await backend.stop();
  return Number(time);
};

const median = (times: number[]) => times.sort((a, b) => a - b)[Math.floor(times.length / 2)];

async function main() {
  const folder = mkdtempSync(join(tmpdir(), 'tazu-bench-'));
  const app = join(folder, 'app');
  const empty = join(folder, 'empty');
  console.log('Building both ...');
  await need(exportForBrowser(app));
  const { line, env } = exportForBrowser(empty);
  await need({ line: `cd scripts/bench && ${line}`, env });

  const browser = await openChromium();
  const times = { app: [] as number[], empty: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    times.empty.push(await open(browser, empty));
    times.app.push(await open(browser, app));
  }
  await browser.close();
  rmSync(folder, { recursive: true });

  const [ours, theirs] = [median(times.app), median(times.empty)];
  console.log(
    `First screen after ${Math.round(ours)} ms; an empty app of the same stack: ${Math.round(theirs)} ms.`,
  );
  console.log(`Ratio ${(ours / theirs).toFixed(2)}`);
}

main();
