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

/** The colours of the picture with the number of their pixels, most used first; a colour is one 32-bit number. */
function countColours(words) {
  const counts = new Map();
  for (const word of words) counts.set(word, (counts.get(word) ?? 0) + 1);
  return [...counts].sort((a, b) => b[1] - a[1]);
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
 * Flat artwork has a few plain colours and the many blends of its smoothed edges:
 * the first are kept as they are, the second take the nearest colour of the
 * palette. Gives nothing when there are too many plain colours, as in a gradient.
 */
function choosePalette(words) {
  const colours = countColours(words);
  const plain = colours.filter(([, count]) => count > words.length / 2000).length;
  if (plain > 200) return undefined;
  for (let tolerance = 0; tolerance < 1500; tolerance = tolerance * 1.6 + 12) {
    const palette = [];
    const indexOf = new Map();
    for (const [colour] of colours) {
      let nearest = -1;
      let best = tolerance;
      for (let i = 0; i < palette.length && indexOf.size >= plain; i += 1) {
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
  // Flat rows repeat as they are; in a gradient the difference to the row above does.
  const filter = chosen ? 0 : 2;
  const rows = Buffer.alloc(height * (width * pixelBytes + 1));
  let at = 0;
  for (let y = 0; y < height; y += 1) {
    rows[at] = filter;
    at += 1;
    for (let x = 0; x < width; x += 1) {
      const i = y * width + x;
      if (chosen) {
        rows[at] = chosen.indexOf.get(words[i]);
      } else {
        for (let shift = 24, k = at; shift >= 0; shift -= 8, k += 1) {
          const above = y > 0 ? words[i - width] >>> shift : 0;
          rows[k] = (words[i] >>> shift) - above;
        }
      }
      at += pixelBytes;
    }
  }
  const chunks = [SIGNATURE, header(width, height, chosen ? PALETTE : TRUE_COLOUR)];
  if (chosen) {
    const { palette } = chosen;
    chunks.push(
      chunk('PLTE', Buffer.from(palette.flatMap(c => [c >>> 24, (c >>> 16) & 255, (c >>> 8) & 255]))),
    );
    chunks.push(chunk('tRNS', Buffer.from(palette.map(c => c & 255))));
  }
  chunks.push(chunk('IDAT', deflateSync(rows, { level: 9 })), chunk('IEND', Buffer.alloc(0)));
  return Buffer.concat(chunks);
}
