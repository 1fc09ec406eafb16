// Walks the journeys side by side: npm run e2e -- signIn --headed
// ONLY=<words of a name> picks single journeys, LANES=<n> says how many go at once.
// To bring out a race: LAG=<ms> makes the network uneven, HESITATE=<ms> the user slow.
// Each journey meets the services' answers in one form; ANSWERS=usual or ANSWERS=loose takes that one for all.
import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { formFor } from '../local-backend/forms';
import { openChromium } from '../scripts/chromium';
import { journeys, Phone, type Journey } from './harness';

const LONGEST = 240_000;

const [webBuild, ...words] = process.argv.slice(2);
const isHeaded = words.includes('--headed');
const wanted = words.filter(word => !word.startsWith('--'));

const files = readdirSync(__dirname).filter(
  file => file.endsWith('.journey.ts') && (!wanted.length || wanted.some(word => file.includes(word))),
);

const load = (file: string) => {
  const known = journeys.length;
  require(join(__dirname, file));
  const name = file.replace('.journey.ts', '');
  return journeys.slice(known).map(journey => ({ file: name, ...journey }));
};

const tooLong = () =>
  new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error(`It took longer than ${LONGEST / 1000} s.`)), LONGEST).unref();
  });

const walk = async (browser: Browser, { file, name, walk }: Journey & { file: string }) => {
  const started = Date.now();
  const form = formFor(name);
  const phone = await Phone.create(browser, webBuild, form);
  const problems: string[] = [];
  try {
    await Promise.race([walk(phone), tooLong()]);
  } catch (error) {
    problems.push(String((error as Error).stack));
  }
  problems.push(...phone.unforeseen());
  if (problems.length) {
    const picture = `${file}-${name}`.replace(/[^\w]+/g, '-').slice(0, 80);
    const saved = await phone
      .picture(picture, 'build/failures')
      .catch(async () => `none. The page's script is in ${await phone.callStack()}`);
    const calls = phone.backend.received().slice(-5);
    problems.push(
      `Last calls: ${calls.map(({ method, path, status }) => `\n  ${status ?? 'open'} ${method} ${path}`).join('')}`,
      `Picture: ${saved}`,
      `Alone, with answers in the same form: ANSWERS=${form} ONLY=${JSON.stringify(name)} npm run e2e -- ${file}`,
    );
  }
  await phone.putAway();
  const seconds = ((Date.now() - started) / 1000).toFixed(1);
  const line = `${problems.length ? '✗' : '✓'} ${file}: ${name} (${seconds} s)`;
  console.log(line);
  return { passed: !problems.length, report: [line, ...problems].join('\n').replace(/\n/g, '\n    ') };
};

async function main() {
  const waiting = files.flatMap(load).filter(({ name }) => name.includes(process.env.ONLY ?? ''));
  const browser = await openChromium(isHeaded, Number(process.env.HESITATE) || 0);
  const results: Awaited<ReturnType<typeof walk>>[] = [];
  const lane = async () => {
    for (let next = waiting.shift(); next; next = waiting.shift()) results.push(await walk(browser, next));
  };
  const lanes = isHeaded ? 1 : Number(process.env.LANES) || availableParallelism();
  await Promise.all(Array.from({ length: lanes }, lane));
  await browser.close();

  // The reports come last, where a log that was cut still has them.
  const failed = results.filter(({ passed }) => !passed);
  for (const { report } of failed) console.log(report);
  console.log(`${results.length - failed.length} passed, ${failed.length} failed`);
  process.exit(results.length && !failed.length ? 0 : 1);
}

main();
