// Lays all pictures of the app side by side, with their keys: build/pictures.html and build/pictures.png.
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { chromium } from 'playwright-core';
import { findChromium } from './chromium.ts';

const project = resolve(dirname(fileURLToPath(import.meta.url)), '..');
const build = join(project, 'build');
const registries = ['startImages.ts', 'images.ts'].map(name => join(project, 'src/theme', name));

/** A registry's entries in their order: each line that opens a group, closes one or names a file. */
function readPictures(registry) {
  const groups = [];
  const pictures = [];
  let key = '';
  for (const line of readFileSync(registry, 'utf8').split('\n')) {
    const opened = /^\s*(?:export const )?(\w+)(?: =|:) \{$/.exec(line);
    if (opened) groups.push(opened[1]);
    else if (/^\s*\},?;?$/.test(line)) groups.pop();
    else {
      key = /^\s*'?([\w-]+)'?: /.exec(line)?.[1] ?? key;
      const file = /require\('(\..+?)'\)/.exec(line)?.[1];
      if (file) pictures.push({ group: groups.join('.'), key, file: resolve(dirname(registry), file) });
    }
  }
  return pictures;
}

function page(pictures) {
  const tile = ({ key, file }) => {
    const source = relative(build, file).split('\\').join('/');
    return `<figure><div><img src="${source}" alt=""></div><figcaption>${key}</figcaption></figure>`;
  };
  const sections = [...new Set(pictures.map(({ group }) => group))].map(
    group =>
      `<h2>${group}</h2><section>${pictures
        .filter(picture => picture.group === group)
        .map(tile)
        .join('\n')}</section>`,
  );
  return `<!doctype html><meta charset="utf-8"><title>Pictures</title>
<style>
  body { font: 11px sans-serif; color: #353535; margin: 16px; background: #fff }
  section { display: flex; flex-wrap: wrap; gap: 8px }
  figure { margin: 0; width: 128px }
  figure div { height: 104px; display: flex; align-items: center; justify-content: center;
    background: #f6f6f6; border-radius: 10px; padding: 6px }
  figure.white div { background: #5500d8 }
  img { max-width: 100%; max-height: 100% }
  figcaption { text-align: center; padding: 4px 0 8px; overflow-wrap: anywhere }
</style>
${sections.join('\n')}`;
}

/** White pictures need a dark ground to be seen. */
function markWhitePictures() {
  for (const picture of document.images) {
    const canvas = new OffscreenCanvas(32, 32).getContext('2d');
    canvas.drawImage(picture, 0, 0, 32, 32);
    const pixels = canvas.getImageData(0, 0, 32, 32).data;
    let light = 0;
    let weight = 0;
    for (let i = 0; i < pixels.length; i += 4) {
      light += Math.min(pixels[i], pixels[i + 1], pixels[i + 2]) * pixels[i + 3];
      weight += pixels[i + 3];
    }
    if (light > 235 * weight) picture.closest('figure').className = 'white';
  }
}

const pictures = registries.flatMap(readPictures);
const missing = pictures.filter(({ file }) => !existsSync(file));
for (const { group, key, file } of missing) {
  console.error(`${group}.${key}: no file ${relative(project, file)}`);
}

mkdirSync(build, { recursive: true });
const sheet = join(build, 'pictures.html');
writeFileSync(sheet, page(pictures.filter(picture => !missing.includes(picture))));

const browser = await chromium.launch({
  executablePath: await findChromium(),
  args: ['--no-sandbox', '--allow-file-access-from-files'],
});
try {
  const tab = await browser.newPage({ viewport: { width: 1400, height: 1000 } });
  await tab.goto(pathToFileURL(sheet).href);
  await tab.evaluate(markWhitePictures);
  writeFileSync(sheet, await tab.content());
  await tab.screenshot({ path: join(build, 'pictures.png'), fullPage: true });
} finally {
  await browser.close();
}
console.log(
  `${pictures.length - missing.length} pictures in ${relative(project, sheet)}, ${missing.length} missing`,
);
process.exitCode = missing.length ? 1 : 0;
