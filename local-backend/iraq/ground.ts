// The country is computed: one gently bent grid of streets lies over all of it, and one river runs through it.
export type Language = 'en' | 'ar' | 'ku';
export type Names = Record<Language, string>;
export type Point = { latitude: number; longitude: number };
export type Spot = Point & { names: Names };

/** From "English|Arabic|Kurdish". */
export const names = (text: string): Names => {
  const [en, ar, ku] = text.split('|');
  return { en, ar, ku };
};

export const spot = (text: string, latitude: number, longitude: number): Spot => ({
  names: names(text),
  latitude,
  longitude,
});

const METRES_A_DEGREE = 111_200;

export const metresBetween = (a: Point, b: Point) =>
  METRES_A_DEGREE *
  Math.hypot(a.latitude - b.latitude, (a.longitude - b.longitude) * Math.cos((a.latitude * Math.PI) / 180));

export const nearest = <Found extends Point>(all: Found[], to: Point) =>
  all.reduce((best, next) => (metresBetween(next, to) < metresBetween(best, to) ? next : best));

export const modulo = (value: number, by: number) => ((value % by) + by) % by;

// Streets

/** A place counted in blocks. Streets run where the column or the row is a whole number. */
export type Cell = { column: number; row: number };

const ORIGIN = { latitude: 33.3152, longitude: 44.3661 };
const BLOCK = { latitude: 0.0015, longitude: 0.0018 };

// Two shears in turn, so that each can be undone exactly.
const lift = (east: number) => 0.22 * east + 0.7 * Math.sin(east / 4.3) + 0.2 * Math.sin(east / 1.3) + 2.15;
const lean = (row: number) => -0.2 * row + 0.6 * Math.sin(row / 3.7) + 0.2 * Math.sin(row / 1.1) + 1.2;

export const toCell = ({ latitude, longitude }: Point): Cell => {
  const east = (longitude - ORIGIN.longitude) / BLOCK.longitude;
  const row = (latitude - ORIGIN.latitude) / BLOCK.latitude + lift(east);
  return { column: east + lean(row), row };
};

export const toPoint = ({ column, row }: Cell): Point => {
  const east = column - lean(row);
  return {
    latitude: ORIGIN.latitude + (row - lift(east)) * BLOCK.latitude,
    longitude: ORIGIN.longitude + east * BLOCK.longitude,
  };
};

/** The street whose row or column is `index`. */
export type Street = { fixed: keyof Cell; index: number };

const AVENUE_EVERY = 6;

/** Only avenues have bridges. */
export const isAvenue = (index: number) => index % AVENUE_EVERY === 0;

export const cellOn = ({ fixed, index }: Street, along: number): Cell =>
  fixed === 'row' ? { row: index, column: along } : { column: index, row: along };

/** The street that is nearest to a point, and how far along it the point lies. */
export const streetAt = (point: Point): Street & { along: number } => {
  const { column, row } = toCell(point);
  return Math.abs(row - Math.round(row)) <= Math.abs(column - Math.round(column))
    ? { fixed: 'row', index: Math.round(row), along: column }
    : { fixed: 'column', index: Math.round(column), along: row };
};

const streetNames = {
  row: [
    'Al Mutanabbi|المتنبي|موتەنەبی',
    'Al Rashid|الرشيد|ڕەشید',
    'Al Kindi|الكندي|کیندی',
    'Al Zaytoun|الزيتون|زەیتوون',
    'Babylon|بابل|بابل',
    'Al Rabie|الربيع|بەهار',
    'Ibn Sina|ابن سينا|ئیبن سینا',
    'Al Nakheel|النخيل|دارخورما',
    'Sumer|سومر|سۆمەر',
    'Al Salam|السلام|ئاشتی',
    'Al Yasmin|الياسمين|یاسەمین',
    'Al Farabi|الفارابي|فارابی',
    'Newroz|نوروز|نەورۆز',
  ].map(names),
  column: [
    'Al Saadoun|السعدون|سەعدوون',
    'Abu Nuwas|أبو نؤاس|ئەبو نەواس',
    'Al Amirat|الأميرات|ئەمیرات',
    'Ishtar|عشتار|عەشتار',
    'Al Jamia|الجامعة|زانکۆ',
    'Al Razi|الرازي|ڕازی',
    'Al Furat|الفرات|فورات',
    'Al Narjis|النرجس|نێرگز',
    'Akkad|أكد|ئەکەد',
    'Al Sayyab|السياب|سەیاب',
    'Al Hurriya|الحرية|ئازادی',
  ].map(names),
};

export const streetName = ({ fixed, index }: Street, language: Language) => {
  const name = streetNames[fixed][modulo(index, streetNames[fixed].length)][language];
  return { en: `${name} Street`, ar: `شارع ${name}`, ku: `شەقامی ${name}` }[language];
};

// The river

export const RIVER = names('Tigris|دجلة|دیجلە');

/** Latitude and longitude, from north to south. */
const COURSE = [
  [37.1, 42.4],
  [36.34, 43.145],
  [35.2, 43.45],
  [34.6, 43.7],
  [34, 44.15],
  [33.45, 44.33],
  [33.37, 44.35],
  [33.315, 44.39],
  [33.27, 44.405],
  [33.1, 44.58],
  [32.49, 45.8],
  [31.84, 47.11],
  [31, 47.44],
  [30.52, 47.85],
  [29.95, 48.55],
];
export const SOURCE = COURSE[0][0];
export const MOUTH = COURSE.at(-1)![0];
const HALF_WIDTH = 0.0011;

const middleOfRiver = (latitude: number) => {
  const next = Math.max(
    1,
    COURSE.findIndex(([south]) => south <= Math.max(latitude, MOUTH)),
  );
  const [[north, from], [south, to]] = COURSE.slice(next - 1);
  const share = (north - latitude) / (north - south);
  return from + (to - from) * share ** 2 * (3 - 2 * share) + 0.0035 * Math.sin(latitude * 260);
};

/** The longitudes of the west and the east bank. */
export const banksAt = (latitude: number) => {
  const middle = middleOfRiver(latitude);
  const slope = (middleOfRiver(latitude + 1e-5) - middle) / 1e-5;
  const half = HALF_WIDTH * Math.hypot(1, slope * 0.83);
  return [middle - half, middle + half];
};

export const isInRiver = ({ latitude, longitude }: Point) => {
  if (latitude > SOURCE || latitude < MOUTH) return false;
  const [west, east] = banksAt(latitude);
  return longitude > west && longitude < east;
};
