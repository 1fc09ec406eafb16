import { toCell, type Point } from './ground';

export const TILE = 256;
/** What stands this far outside a tile may reach into it. */
const MARGIN = 90;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

export type Sheet = ReturnType<typeof sheetOf>;

/** One tile of the usual map of the world, and the means to draw on it. */
export const sheetOf = (zoom: number, x: number, y: number) => {
  const world = TILE * 2 ** zoom;

  const pixel = ({ latitude, longitude }: Point) => [
    ((longitude + 180) / 360) * world - x * TILE,
    (0.5 - Math.asinh(Math.tan(radians(latitude))) / (2 * Math.PI)) * world - y * TILE,
  ];
  const pointAt = (across: number, down: number): Point => ({
    latitude: Math.atan(Math.sinh((0.5 - (y * TILE + down) / world) * 2 * Math.PI)) / radians(1),
    longitude: ((x * TILE + across) / world) * 360 - 180,
  });
  const at = (point: Point) =>
    pixel(point)
      .map(value => value.toFixed(1))
      .join(' ');

  const edges = [-MARGIN, TILE / 2, TILE + MARGIN];
  const cells = edges.flatMap(across => edges.map(down => toCell(pointAt(across, down))));
  const span = (values: number[]) => [
    Math.floor(Math.min(...values)) - 1,
    Math.ceil(Math.max(...values)) + 1,
  ];

  return {
    zoom,
    pixel,
    pointAt,
    at,
    /** The first and the last street of each direction that may show. */
    spans: { column: span(cells.map(({ column }) => column)), row: span(cells.map(({ row }) => row)) },
    pixelsOf: (metres: number) => (metres * world) / 33_500_000,
    shows: (point: Point, margin = MARGIN) =>
      pixel(point).every(value => value > -margin && value < TILE + margin),
    line: (points: Point[]) => (points.length ? `M${points.map(at).join('L')}` : ''),
  };
};

export const steps = (from: number, to: number, step = 1) =>
  Array.from({ length: Math.max(0, Math.floor((to - from) / step) + 1) }, (_, index) => from + index * step);

export const fill = (outline: string, colour: string) => outline && `<path d="${outline}" fill="${colour}"/>`;

export const stroke = (line: string, colour: string, width: number) =>
  line && `<path d="${line}" fill="none" stroke="${colour}" stroke-width="${width.toFixed(1)}"/>`;
