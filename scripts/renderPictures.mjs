// Draws the app's bitmaps from their sources: assets/artwork/NAME.svg becomes
// assets/NAME.png, NAME@2x.png and NAME@3x.png. The width and height of the
// source are the picture's size in points. A source with data-scales="1" gives
// only the plain file.
//
// Run with `npm run pictures:render`, or with the names of single pictures:
// `npm run pictures:render -- user mnp/error`.
import { mkdir, readFile, readdir, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { inflateSync } from 'node:zlib';
import { chromium } from 'playwright-core';
import { findChromium } from './chromium.ts';
import { encodePng } from './png.mjs';

const assets = fileURLToPath(new URL('../assets/', import.meta.url));
const artwork = path.join(assets, 'artwork');
const SCALES = [1, 2, 3];

async function pictureNames() {
  const wanted = process.argv.slice(2);
  if (wanted.length > 0) return wanted;
  const files = await readdir(artwork, { recursive: true });
  return files
    .filter(file => file.endsWith('.svg'))
    .map(file => file.slice(0, -'.svg'.length).split(path.sep).join('/'))
    .sort();
}

function attribute(svg, name) {
  return svg.match(new RegExp(`<svg[^>]*\\s${name}="([^"]*)"`))?.[1];
}

// Runs in the page: the pixels of one drawing, deflated, as base64.
async function drawPixels({ svg, width, height }) {
  const image = new Image();
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  await image.decode();
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d', { willReadFrequently: true });
  context.drawImage(image, 0, 0, width, height);
  const { data } = context.getImageData(0, 0, width, height);
  // Packed, since flat artwork shrinks to next to nothing and the way out of the page is slow.
  const packing = new Blob([data]).stream().pipeThrough(new CompressionStream('deflate'));
  const packed = new Uint8Array(await new Response(packing).arrayBuffer());
  let text = '';
  for (let i = 0; i < packed.length; i += 32768) {
    text += String.fromCharCode(...packed.subarray(i, i + 32768));
  }
  return btoa(text);
}

async function renderPicture(page, name) {
  const svg = await readFile(path.join(artwork, `${name}.svg`), 'utf8');
  const points = { width: Number(attribute(svg, 'width')), height: Number(attribute(svg, 'height')) };
  if (!points.width || !points.height) throw new Error(`${name}.svg has no width and height.`);
  const scales = attribute(svg, 'data-scales') === '1' ? [1] : SCALES;
  await mkdir(path.dirname(path.join(assets, name)), { recursive: true });
  let bytes = 0;
  for (const scale of SCALES) {
    const file = path.join(assets, `${name}${scale === 1 ? '' : `@${scale}x`}.png`);
    if (!scales.includes(scale)) {
      await rm(file, { force: true });
      continue;
    }
    const width = Math.round(points.width * scale);
    const height = Math.round(points.height * scale);
    // A canvas draws an SVG image at its own size first: give it the size in pixels.
    const sized = svg.replace(
      /(<svg[^>]*?)\swidth="[^"]*"\sheight="[^"]*"/,
      `$1 width="${width}" height="${height}"`,
    );
    const packed = await page.evaluate(drawPixels, { svg: sized, width, height });
    const pixels = inflateSync(Buffer.from(packed, 'base64'));
    const png = encodePng(pixels, width, height);
    await writeFile(file, png);
    bytes += png.length;
  }
  return bytes;
}

const browser = await chromium.launch({ executablePath: await findChromium(), args: ['--no-sandbox'] });
try {
  const names = await pictureNames();
  const count = names.length;
  let bytes = 0;
  const drawFromQueue = async () => {
    const page = await browser.newPage();
    for (let name = names.shift(); name; name = names.shift()) {
      const size = await renderPicture(page, name);
      bytes += size;
    }
  };
  await Promise.all([drawFromQueue(), drawFromQueue(), drawFromQueue()]);
  console.log(`${count} pictures drawn, ${Math.round(bytes / 1024)} kB in all.`);
} finally {
  await browser.close();
}
