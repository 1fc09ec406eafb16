// A small PNG writer for flat artwork: up to 256 colours go into a palette,
// which makes the files a fraction of what a browser writes.
import { crc32, deflateSync } from 'node:zlib';

const SIGNATURE = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
const TRUE_COLOUR = 6;
const PALETTE = 3;

function chunk(type, data) {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const out = Buffer.alloc(body.length + 8);
  out.writeUInt32BE(data.length, 0);
  body.copy(out, 4);
  out.writeUInt32BE(crc32(body), body.length + 4);
  return out;
}

function header(width, height, colourType) {
  const data = Buffer.alloc(13);
  data.writeUInt32BE(width, 0);
  data.writeUInt32BE(height, 4);
  data[8] = 8;
  data[9] = colourType;
  return chunk('IHDR', data);
}

/** Counts the colours of the picture, most used first; each is one 32-bit number. */
function countColours(words) {
  const counts = new Map();
  for (const word of words) counts.set(word, (counts.get(word) ?? 0) + 1);
  return [...counts].sort((a, b) => b[1] - a[1]).map(([word]) => word);
}

function distance(a, b) {
  let sum = 0;
  for (let shift = 0; shift < 32; shift += 8) {
    const d = ((a >>> shift) & 255) - ((b >>> shift) & 255);
    sum += d * d;
  }
  return sum;
}

/**
 * Flat artwork has a few plain colours and the many blends of its smoothed edges.
 * Keeps the colours used most and lets the rest take the nearest of them. Gives
 * nothing when a colour would be visibly off (a gradient).
 */
function choosePalette(words) {
  const colours = countColours(words);
  const palette = [];
  const indexOf = new Map();
  for (let tolerance = 0; tolerance <= 900; tolerance = tolerance * 1.6 + 12) {
    palette.length = 0;
    indexOf.clear();
    for (const colour of colours) {
      let nearest = -1;
      let best = tolerance;
      for (let i = 0; i < palette.length; i += 1) {
        const d = distance(colour, palette[i]);
        if (d <= best) {
          best = d;
          nearest = i;
        }
      }
      if (nearest < 0) {
        if (palette.length === 256) break;
        nearest = palette.push(colour) - 1;
      }
      indexOf.set(colour, nearest);
    }
    if (indexOf.size === colours.length) return { palette, indexOf };
  }
  return undefined;
}

/** Writes straight (not premultiplied) RGBA pixels as a PNG file. */
export function encodePng(pixels, width, height) {
  const words = new Uint32Array(width * height);
  for (let i = 0; i < words.length; i += 1) {
    words[i] = pixels[i * 4 + 3] === 0 ? 0 : pixels.readUInt32BE(i * 4);
  }
  const chosen = choosePalette(words);
  const pixelBytes = chosen ? 1 : 4;
  const rows = Buffer.alloc(height * (width * pixelBytes + 1));
  let at = 0;
  for (let y = 0; y < height; y += 1) {
    at += 1; // filter type 0: flat rows repeat, so filters only make them larger
    for (let x = 0; x < width; x += 1) {
      const word = words[y * width + x];
      if (chosen) rows[at] = chosen.indexOf.get(word);
      else rows.writeUInt32BE(word, at);
      at += pixelBytes;
    }
  }
  const chunks = [SIGNATURE, header(width, height, chosen ? PALETTE : TRUE_COLOUR)];
  if (chosen) {
    const { palette } = chosen;
    chunks.push(chunk('PLTE', Buffer.from(palette.flatMap((c) => [c >>> 24, (c >>> 16) & 255, (c >>> 8) & 255]))));
    chunks.push(chunk('tRNS', Buffer.from(palette.map((c) => c & 255))));
  }
  chunks.push(chunk('IDAT', deflateSync(rows, { level: 9 })), chunk('IEND', Buffer.alloc(0)));
  return Buffer.concat(chunks);
}
