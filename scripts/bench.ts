// How long the app takes from opening its page to its first screen, beside an empty app of the same stack.
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { CDPSession } from 'playwright-core';
import { startBackend } from '../local-backend/backend';
import { startSlowLink } from './bench/slowLink';
import { openChromium } from './chromium';
import { exportForBrowser, need } from './run';

// On loopback the time is the processor's and varies; on the slow link it is mostly the link's.
const ROUNDS = { loopback: 25, slow: 5 };

type Link = keyof typeof ROUNDS;
type Start = { time: number; bytes: number };

let report = (_start: Start) => {};
const reports = createServer((request, response) => {
  response.end();
  const [time, bytes] = request.url!.slice(1).split('/').map(Number);
  report({ time, bytes });
});

/**
 * Has the page itself tell when a text can be read: the splash screen has none, and covers what is under it.
 * Developer tools that watch the page would slow it down, the more the larger its script is.
 */
const letReport = (webBuild: string, port: number) => {
  const watch = `<script>
    const bytes = () => performance.getEntries().reduce((sum, entry) => sum + (entry.transferSize ?? 0), 0);
    const look = () => {
      if (!document.querySelector('[data-testid="SplashScreen"]') && document.body?.innerText.trim())
        fetch('http://localhost:${port}/' + performance.now() + '/' + bytes(), { mode: 'no-cors' });
      else requestAnimationFrame(look);
    };
    look();
  </script>`;
  const page = join(webBuild, 'index.html');
  writeFileSync(page, readFileSync(page, 'utf8').replace('</title>', `$&${watch}`));
};

const open = async (browser: CDPSession, webBuild: string, link: Link) => {
  const backend = await startBackend({ webBuild });
  const slowLink = link === 'slow' ? await startSlowLink(backend.appUrl) : undefined;
  const url = slowLink?.url ?? backend.appUrl;
  const reported = new Promise<Start>(resolve => (report = resolve));
  const { browserContextId } = await browser.send('Target.createBrowserContext');
  await browser.send('Target.createTarget', { url, browserContextId, width: 375, height: 812 });
  const start = await reported;
  await browser.send('Target.disposeBrowserContext', { browserContextId });
  slowLink?.stop();
  await backend.stop();
  return start;
};

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** The two apps take turns, so that a busy moment of the machine slows both. */
const compare = async (browser: CDPSession, app: string, empty: string, link: Link) => {
  const rounds: Record<'app' | 'empty', Start>[] = [];
  while (rounds.length < ROUNDS[link]) {
    rounds.push({ empty: await open(browser, empty, link), app: await open(browser, app, link) });
  }
  return (figure: keyof Start) => ({
    ours: median(rounds.map(round => round.app[figure])),
    theirs: median(rounds.map(round => round.empty[figure])),
  });
};

const tell = (what: string, { ours, theirs }: { ours: number; theirs: number }, unit: 'ms' | 'kB') => {
  const shown = (value: number) => `${Math.round(unit === 'kB' ? value / 1000 : value)} ${unit}`;
  console.log(`${what}: ${shown(ours)}; the empty app ${shown(theirs)}; ratio ${(ours / theirs).toFixed(2)}`);
};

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
  const loopback = await compare(session, app, empty, 'loopback');
  tell('First screen on loopback', loopback('time'), 'ms');
  const slow = await compare(session, app, empty, 'slow');
  tell('First screen at 1.6 Mbit/s and 150 ms', slow('time'), 'ms');
  tell('Fetched before the first screen, compressed', slow('bytes'), 'kB');

  await browser.close();
  reports.close();
  rmSync(folder, { recursive: true });
}

main();
