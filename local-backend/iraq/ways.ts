import {
  cellOn,
  isAvenue,
  isInRiver,
  metresBetween,
  streetAt,
  toPoint,
  type Cell,
  type Point,
} from './ground';

/** In blocks, about 30 kilometres. */
const LONGEST_WAY = 180;

const keyOf = ({ column, row }: Cell) => `${column},${row}`;

const between = (a: Cell, b: Cell, share: number): Cell => ({
  column: a.column + (b.column - a.column) * share,
  row: a.row + (b.row - a.row) * share,
});

const QUARTERS = [0.25, 0.5, 0.75, 1];
const isOnAvenue = (a: Cell, b: Cell) => isAvenue(a.row === b.row ? a.row : a.column);
const isOpen = (a: Cell, b: Cell) =>
  isOnAvenue(a, b) || ![0, ...QUARTERS].some(share => isInRiver(toPoint(between(a, b, share))));

/** The corners that one can drive to from a corner, those along an avenue first. */
const nextCorners = (from: Cell) =>
  [
    { ...from, column: from.column + 1 },
    { ...from, column: from.column - 1 },
    { ...from, row: from.row + 1 },
    { ...from, row: from.row - 1 },
  ]
    .filter(to => isOpen(from, to))
    .sort((a, b) => Number(isOnAvenue(from, b)) - Number(isOnAvenue(from, a)));

/** Where a point meets its street, and the corners on both sides. */
const kerbOf = (point: Point) => {
  const street = streetAt(point);
  const kerb = cellOn(street, street.along);
  const corners = [0, 1].map(side => cellOn(street, Math.floor(street.along) + side));
  return { kerb, corners: corners.filter(corner => isOpen(kerb, corner)) };
};

/** How many blocks each corner is away from the goals, as far out as the first of the starts. */
const countBlocks = (goals: Cell[], starts: Cell[]) => {
  const blocks = new Map(goals.map(goal => [keyOf(goal), 0]));
  let front = goals;
  for (let count = 1; count <= LONGEST_WAY && !starts.some(start => blocks.has(keyOf(start))); count++) {
    front = front
      .flatMap(nextCorners)
      .filter(corner => !blocks.has(keyOf(corner)) && blocks.set(keyOf(corner), count));
  }
  return blocks;
};

/**
 * The way along the streets; none when it is too far. Every turn depends only on the corner and the goal, so
 * the way from any point of a way is the rest of it: a courier stays on the line that the app draws.
 */
export const wayBetween = (from: Point, to: Point): Point[] | undefined => {
  const [start, end] = [kerbOf(from), kerbOf(to)];
  const cells = [start.kerb];
  if (start.corners.map(keyOf).join() !== end.corners.map(keyOf).join()) {
    const blocks = countBlocks(end.corners, start.corners);
    let corner = start.corners.find(first => blocks.has(keyOf(first)));
    if (!corner) return undefined;
    while (corner) {
      cells.push(corner);
      const left: number = blocks.get(keyOf(corner))! - 1;
      corner = nextCorners(corner).find(next => blocks.get(keyOf(next)) === left);
    }
  }
  cells.push(end.kerb);
  const bends = cells
    .slice(1)
    .flatMap((cell, index) => QUARTERS.map(share => between(cells[index], cell, share)));
  return [from, ...[start.kerb, ...bends].map(toPoint), to].map(({ latitude, longitude }) => ({
    latitude,
    longitude,
  }));
};

const legsOf = (way: Point[]) => way.slice(1).map((point, index) => metresBetween(way[index], point));

export const lengthOf = (way: Point[]) => legsOf(way).reduce((sum, leg) => sum + leg, 0);

/** Where one is after a share of a way, from 0 to 1. */
export const pointAlong = (way: Point[], share: number): Point => {
  let left = Math.max(0, share) * lengthOf(way);
  for (const [index, leg] of legsOf(way).entries()) {
    const [a, b] = [way[index], way[index + 1]];
    if (left < leg) {
      return {
        latitude: a.latitude + ((b.latitude - a.latitude) * left) / leg,
        longitude: a.longitude + ((b.longitude - a.longitude) * left) / leg,
      };
    }
    left -= leg;
  }
  return way.at(-1)!;
};

/** A line as the maps platform writes it. */
export const encodeLine = (way: Point[]) => {
  const units = way.flatMap(({ latitude, longitude }) =>
    [latitude, longitude].map(value => Math.round(value * 1e5)),
  );
  const characters = (bits: number): string =>
    bits < 32
      ? String.fromCharCode(bits + 63)
      : String.fromCharCode((bits % 32) + 95) + characters(bits >> 5);
  return units
    .map((value, index) => value - (units[index - 2] ?? 0))
    .map(step => characters(step < 0 ? -2 * step - 1 : 2 * step))
    .join('');
};
