import { processColor } from 'react-native';

const FULL_TURN = 2 * Math.PI;

/** Radians by which each segment is drawn into the next one, so that no seam shows. */
const OVERLAP = 0.005;

/** Where a segment of the arc begins and ends, from the ring's centre. Angles grow clockwise from the top. */
export function calculateArcCircle(
  index: number,
  segments: number,
  radius: number,
  startAngle = 0,
  angleLength = FULL_TURN,
) {
  const start = startAngle % FULL_TURN;
  const length = angleLength % FULL_TURN;
  const from = start + (length * index) / segments;
  const to = start + (length * (index + 1)) / segments;
  const x = (angle: number) => radius * Math.sin(angle);
  const y = (angle: number) => -radius * Math.cos(angle);
  return {
    fromX: x(from),
    fromY: y(from),
    toX: x(to + OVERLAP),
    toY: y(to + OVERLAP),
    realToX: x(to),
    realToY: y(to),
  };
}

/** The two colours of a segment. Neighbours share the colour at their joint. */
export function calculateArcColor(index: number, segments: number, startColor: string, endColor: string) {
  const colorAt = mixColors(startColor, endColor);
  return { fromColor: colorAt(index / segments), toColor: colorAt((index + 1) / segments) };
}

export const getGradientId = (index: number) => `gradient${index}`;

/** Between two colours by lightness, chroma and hue, so that the middle stays as vivid as the ends. */
export function mixColors(from: string, to: string) {
  const a = toLch(from);
  const b = toLch(to);
  // A grey has no hue of its own.
  const hueA = a.chroma < GREY ? b.hue : a.hue;
  const hueB = b.chroma < GREY ? a.hue : b.hue;
  const turn = ((((hueB - hueA) % 360) + 540) % 360) - 180;
  return (share: number) =>
    fromLch({
      lightness: a.lightness + (b.lightness - a.lightness) * share,
      chroma: a.chroma + (b.chroma - a.chroma) * share,
      hue: hueA + turn * share,
    });
}

type Lch = { lightness: number; chroma: number; hue: number };

const GREY = 0.01;
// The white of a screen, D65.
const WHITE = [0.95047, 1, 1.08883];
const EDGE = 6 / 29;

const toLinear = (channel: number) =>
  channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
const toGamma = (channel: number) =>
  channel <= 0.0031308 ? channel * 12.92 : 1.055 * channel ** (1 / 2.4) - 0.055;
const toLabScale = (part: number) => (part > EDGE ** 3 ? Math.cbrt(part) : part / (3 * EDGE ** 2) + 4 / 29);
const fromLabScale = (part: number) => (part > EDGE ? part ** 3 : 3 * EDGE ** 2 * (part - 4 / 29));

function toLch(color: string): Lch {
  const argb = Number(processColor(color));
  const [r, g, b] = [16, 8, 0].map(shift => toLinear(((argb >>> shift) & 255) / 255));
  const [x, y, z] = [
    0.4124564 * r + 0.3575761 * g + 0.1804375 * b,
    0.2126729 * r + 0.7151522 * g + 0.072175 * b,
    0.0193339 * r + 0.119192 * g + 0.9503041 * b,
  ].map((part, index) => toLabScale(part / WHITE[index]));
  const [redGreen, blueYellow] = [500 * (x - y), 200 * (y - z)];
  return {
    lightness: 116 * y - 16,
    chroma: Math.hypot(redGreen, blueYellow),
    hue: (Math.atan2(blueYellow, redGreen) * 180) / Math.PI,
  };
}

function fromLch({ lightness, chroma, hue }: Lch) {
  const angle = (hue * Math.PI) / 180;
  const y = (lightness + 16) / 116;
  const [X, Y, Z] = [y + (chroma * Math.cos(angle)) / 500, y, y - (chroma * Math.sin(angle)) / 200].map(
    (part, index) => WHITE[index] * fromLabScale(part),
  );
  const channels = [
    3.2404542 * X - 1.5371385 * Y - 0.4985314 * Z,
    -0.969266 * X + 1.8760108 * Y + 0.041556 * Z,
    0.0556434 * X - 0.2040259 * Y + 1.0572252 * Z,
  ].map(part => Math.round(255 * Math.min(1, Math.max(0, toGamma(part)))));
  return `rgb(${channels.join(', ')})`;
}
