import { encodePng } from '../scripts/png.mjs';

const SIDE = 192;
const DARK = [61, 1, 189];
const GROUNDS = [
  [195, 226, 17],
  [58, 213, 243],
  [255, 179, 234],
  [255, 210, 52],
  [107, 221, 107],
  [255, 121, 85],
  [211, 191, 247],
];

export const AVATAR_IDS = GROUNDS.map((_, index) => String(index + 1));

/** A smiling face as a PNG file: phones show no drawings from the network. */
export const avatarPicture = (id: string): Buffer => {
  const ground = GROUNDS[Number(id) - 1];
  const smile = 38 + (Number(id) % 3) * 8;
  const pixels = Buffer.alloc(SIDE * SIDE * 4);
  for (let place = 0; place < SIDE * SIDE; place += 1) {
    const x = Math.abs((place % SIDE) - SIDE / 2);
    const y = Math.floor(place / SIDE) - SIDE / 2;
    const isEye = Math.hypot(x - 30, y + 22) < 12;
    const isMouth = y > 20 && Math.abs(Math.hypot(x, y) - smile) < 6;
    pixels.set([...(isEye || isMouth ? DARK : ground), 255], place * 4);
  }
  return encodePng(pixels, SIDE, SIDE);
};
