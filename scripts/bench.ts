// How long the app takes from opening its page to its first screen, beside an empty app of the same stack.
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { CDPSession } from 'playwright-core';
import { startBackend } from '../local-backend/backend';
import { openChromium } from './chromium';
import { exportForBrowser, need } from './run';

const ROUNDS = 9;

let report = (_time: number) => {};
const reports = createServer((request, response) => {
  response.end();
  report(Number(request.url?.slice(1)));
});

/**
 * Has the page itself tell when a text can be read: the splash screen has none, and covers what is under it.
 * Developer tools that watch the page would slow it down, the more the larger its script is.
 */
const letReport = (webBuild: string, port: number) => {
  const watch = `<script>
    const look = () => {
      if (!document.querySelector('[data-testid="SplashScreen"]') && document.body?.innerText.trim())
        fetch('http://localhost:${port}/' + performance.now(), { mode: 'no-cors' });
      else requestAnimationFrame(look);
    };
    look();
  </script>`;
  const page = join(webBuild, 'index.html');
  writeFileSync(page, readFileSync(page, 'utf8').replace('</title>', `$&${watch}`));
};

const open = async (browser: CDPSession, webBuild: string) => {
  const backend = await startBackend({ webBuild });
  const reported = new Promise<number>(resolve => (report = resolve));
  const { browserContextId } = await browser.send('Target.createBrowserContext');
  await browser.send('Target.createTarget', { url: backend.url, browserContextId, width: 375, height: 812 });
  const time = await reported;
  await browser.send('Target.disposeBrowserContext', { browserContextId });
  await backend.stop();
  return time;
};

const median = (times: number[]) => times.sort((a, b) => a - b)[Math.floor(times.length / 2)];

async function main() {
  const folder = mkdtempSync(join(tmpdir(), 'tazu-bench-'));
  const app = join(folder, 'app');
  const empty = join(folder, 'empty');
  console.log('Building both ...');
  // As users get it: without the widgets' catalogue.
  const build = (webBuild: string, from = '.') => {
    const { line, env } = exportForBrowser(webBuild);
    return need({ line: `cd ${from} && ${line}`, env: { ...env, EXPO_PUBLIC_GALLERY: '' } });
  };
  await build(app);
  await build(empty, 'scripts/bench');

  await new Promise<void>(resolve => reports.listen(0, resolve));
  const { port } = reports.address() as AddressInfo;
  [app, empty].forEach(webBuild => letReport(webBuild, port));

  const browser = await openChromium();
  const session = await browser.newBrowserCDPSession();
  const times = { app: [] as number[], empty: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    times.empty.push(await open(session, empty));
    times.app.push(await open(session, app));
  }
  await browser.close();
  reports.close();
  rmSync(folder, { recursive: true });

  const [ours, theirs] = [median(times.app), median(times.empty)];
  console.log(
    `First screen after ${Math.round(ours)} ms; an empty app of the same stack: ${Math.round(theirs)} ms.`,
  );
  console.log(`Ratio ${(ours / theirs).toFixed(2)}`);
}

main();
