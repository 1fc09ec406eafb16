import { askMaps } from './platform';
import type { Point } from './points';

/**
 * The platform writes a line as the steps from point to point in 100,000ths of a degree: five bits to a
 * character, the lowest first, a sixth bit while more follow, and the sign in the lowest bit of all.
 */
export const decodeLine = (encoded: string): Point[] => {
  const steps = (encoded.match(/[_-~]*[?-^]/g) ?? []).map(characters => {
    const bits = [...characters].reduceRight((high, low) => high * 32 + ((low.charCodeAt(0) - 63) % 32), 0);
    return bits % 2 ? -(bits + 1) / 2 : bits / 2;
  });
  const line: Point[] = [];
  for (let index = 0, north = 0, east = 0; index + 1 < steps.length; index += 2) {
    north += steps[index];
    east += steps[index + 1];
    line.push({ latitude: north / 1e5, longitude: east / 1e5 });
  }
  return line;
};

const asText = ({ latitude, longitude }: Point) => `${latitude},${longitude}`;

/** The way by car from exactly there; no points when there is none or the service does not tell. */
export const fetchDirections = async (from: Point, to: Point) => {
  const answer = await askMaps<{ routes?: { overview_polyline?: { points?: string } }[] }>('directions', {
    origin: asText(from),
    destination: asText(to),
    mode: 'driving',
  });
  const way = decodeLine(answer?.routes?.[0]?.overview_polyline?.points ?? '');
  return way.length ? [from, ...way] : way;
};

/** In degrees, some forty metres: a position is never exact, and the platform smooths its lines. */
const STILL_ON_WAY = 0.0004;

const distanceToLeg = (from: Point, a: Point, b: Point) => {
  const shrink = Math.cos((from.latitude * Math.PI) / 180);
  const [x, y] = [(a.longitude - from.longitude) * shrink, a.latitude - from.latitude];
  const [east, north] = [(b.longitude - a.longitude) * shrink, b.latitude - a.latitude];
  const share = -(x * east + y * north) / (east ** 2 + north ** 2) || 0;
  const nearest = Math.min(1, Math.max(0, share));
  return Math.hypot(x + nearest * east, y + nearest * north);
};

/** What is left of a way for whoever goes along it, and whether he has left it. */
export const followWay = (way: Point[], from: Point) => {
  const distances = way.slice(1).map((end, index) => distanceToLeg(from, way[index], end));
  const nearest = Math.min(...distances);
  return {
    rest: [from, ...way.slice(distances.indexOf(nearest) + 1)],
    isLost: nearest > STILL_ON_WAY,
  };
};
