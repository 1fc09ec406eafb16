import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright-core';
import { need, run } from './run';

const onPath = (name: string) =>
  process.env.PATH?.split(delimiter)
    .map((folder: string) => join(folder, name))
    .find(existsSync);

// Without windows of its own: a page costs a third of what it costs in the whole browser.
const HEADLESS = 'chromium-headless-shell';

/** The path of a Chromium, installed where there is none. Playwright finds the one that it loaded by itself. */
export const findChromium = async (isHeaded = false) => {
  const name = isHeaded ? 'chromium' : HEADLESS;
  const found = process.env.CHROMIUM_PATH || onPath(name);
  if (found) return found;

  if (process.getuid?.() === 0 && onPath('apt-get')) {
    console.log(
      `The journeys run in Chromium. As you are root, "apt-get install ${name}" adds one to this machine for good. ` +
        'To use another, stop here and name its path in CHROMIUM_PATH.',
    );
    await run({ line: `apt-get update && apt-get install --yes --no-install-recommends ${name}` });
  }
  const installed = onPath(name) ?? onPath('chromium');
  if (installed) return installed;

  console.log("The journeys run in Chromium. Playwright loads one into its folder in your home's cache ...");
  await need({ line: 'playwright-core install chromium' });
};

export const openChromium = async (isHeaded = false, slowMo = 0) =>
  chromium.launch({
    executablePath: await findChromium(isHeaded),
    headless: !isHeaded,
    slowMo,
    // Letters stand where the fonts want them, as on a phone.
    args: ['--no-sandbox', '--font-render-hinting=none'],
  });
