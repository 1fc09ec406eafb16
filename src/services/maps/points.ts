export type Point = { latitude: number; longitude: number };

/** What a map shows: its centre, and how many degrees fit into its height and width. */
export type Region = Point & { latitudeDelta: number; longitudeDelta: number };

/** Servers, routes and stored records give coordinates as numbers, as texts or not at all. */
export type LoosePoint = { latitude?: number | string | null; longitude?: number | string | null };

/** The middle of Baghdad. */
export const DEFAULT_CENTRE: Point = { latitude: 33.315199787534326, longitude: 44.366099797189236 };

const degrees = (value: LoosePoint['latitude']) => parseFloat(String(value));

/** A point that a map can draw, or nothing. */
export const toPoint = (loose: LoosePoint | null | undefined): Point | undefined => {
  const latitude = degrees(loose?.latitude);
  const longitude = degrees(loose?.longitude);
  return Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180 ? { latitude, longitude } : undefined;
};

/** A coordinate that is missing or zero takes that of the default centre, each on its own. */
export const orDefaultCentre = (loose: LoosePoint | null | undefined): Point =>
  toPoint({
    latitude: degrees(loose?.latitude) || DEFAULT_CENTRE.latitude,
    longitude: degrees(loose?.longitude) || DEFAULT_CENTRE.longitude,
  }) ?? DEFAULT_CENTRE;

/** About a metre and a half: maps report a centre a hair off the point that they were given. */
const HAIR = 0.000015;

export const isSamePoint = (a: Point, b: Point) =>
  Math.abs(a.latitude - b.latitude) < HAIR && Math.abs(a.longitude - b.longitude) < HAIR;
