import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright-core';
import { need } from './run';

const onPath = (name: string) =>
  process.env.PATH?.split(delimiter)
    .map((folder: string) => join(folder, name))
    .find(existsSync);

const find = () =>
  [process.env.CHROMIUM_PATH, onPath('chromium'), chromium.executablePath()].find(
    path => path && existsSync(path),
  );

/** The path of a Chromium, installed where there is none. */
export const findChromium = async () => {
  const found = find();
  if (found) return found;

  console.log('Installing Chromium, in which the journeys run ...');
  const isDebianRoot = process.getuid?.() === 0 && onPath('apt-get');
  await need({
    line: isDebianRoot
      ? 'apt-get update && apt-get install --yes --no-install-recommends chromium'
      : 'playwright-core install chromium',
  });
  const installed = find();
  if (installed) return installed;
  console.error('There is no Chromium. Install one, and name its path in CHROMIUM_PATH.');
  process.exit(1);
};
