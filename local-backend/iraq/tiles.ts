import { cities } from '../cities';
import { CITY_RADIUS, cityAt } from './addresses';
import {
  banksAt,
  cellOn,
  isAvenue,
  isInRiver,
  metresBetween,
  modulo,
  MOUTH,
  SOURCE,
  toCell,
  toPoint,
  type Cell,
  type Language,
  type Street,
} from './ground';
import { labels } from './labels';
import { landmarks } from './places';
import { fill, sheetOf, steps, stroke, TILE, type Sheet } from './sheet';

const colours = {
  land: '#F3EEDF',
  town: '#EFEDE8',
  park: '#C8E6C0',
  field: '#E4EBCF',
  market: '#F8EBD9',
  house: '#E1DDD5',
  water: '#A6D2F2',
  street: '#FFFFFF',
  kerb: '#DAD6CD',
  avenue: '#FDE9A9',
  avenueKerb: '#EBC873',
};

/** Between 0 and 1, and always the same for the same numbers. */
const chance = (...numbers: number[]) =>
  modulo(Math.sin(numbers.reduce((sum, next) => sum * 1.37 + next * 12.9898, 4.1)) * 43758.5453, 1);

const towns = (sheet: Sheet) =>
  cities
    .filter(city => sheet.shows(city, sheet.pixelsOf(CITY_RADIUS * 1.1)))
    .map(city => {
      const look = sheet.zoom < 12 ? colours.house : colours.town;
      return `<circle transform="translate(${sheet.at(city)})" r="${sheet.pixelsOf(CITY_RADIUS)}" fill="${look}"/>`;
    })
    .join('');

/** Each city is joined to the two that are nearest to it, and the main ones to the capital. */
const highways = cities.flatMap(from => {
  const near = cities.toSorted((a, b) => metresBetween(a, from) - metresBetween(b, from)).slice(1, 3);
  return (from.priority === 1 ? [...near, cities[0]] : near).map(to => [from, to]);
});

const plot = (sheet: Sheet, { column, row }: Cell, width: number, depth: number) => {
  const corners = [
    [0, 0],
    [0.5, 0],
    [1, 0],
    [1, 0.5],
    [1, 1],
    [0.5, 1],
    [0, 1],
    [0, 0.5],
  ];
  const outline = corners
    .filter((_, index) => width === 1 || index % 2 === 0)
    .map(([east, north]) => toPoint({ column: column + east * width, row: row + north * depth }));
  return `${sheet.line(outline)}Z`;
};

const houses = (sheet: Sheet, { column, row }: Cell) => {
  const lots = steps(0, 3).flatMap(east => steps(0, 3).map(north => [east, north]));
  return lots
    .filter(lot => chance(column, row, ...lot) > (lot.every(side => side % 3) ? 0.6 : 0.1))
    .map(([east, north]) => {
      const corner = { column: column + 0.11 + east * 0.2, row: row + 0.11 + north * 0.2 };
      const [width, depth] = [1, 2].map(side => 0.11 + 0.07 * chance(corner.column, corner.row, side));
      return plot(sheet, corner, width, depth);
    })
    .join('');
};

const parks = landmarks.filter(({ names }) => names.en.endsWith('Park')).map(toCell);

const useOf = ({ column, row }: Cell) => {
  const middle = { column: column + 0.5, row: row + 0.5 };
  const luck = chance(column, row);
  if (!cityAt(toPoint(middle))) return luck < 0.3 ? 'field' : 'land';
  const isNamedPark = parks.some(
    park => Math.hypot(park.column - middle.column, park.row - middle.row) < 1.2,
  );
  if (isNamedPark || luck < 0.05 || (luck < 0.6 && isInRiver(toPoint(middle)))) return 'park';
  return luck > 0.7 && [column, column + 1, row, row + 1].some(isAvenue) ? 'market' : 'town';
};

const blocks = (sheet: Sheet) => {
  const { column: columns, row: rows } = sheet.spans;
  const all = steps(columns[0], columns[1])
    .flatMap(column => steps(rows[0], rows[1]).map(row => ({ column, row })))
    .filter(cell => sheet.shows(toPoint(cell), sheet.pixelsOf(350)))
    .map(cell => ({ ...cell, use: useOf(cell) }));
  const ground = (['park', 'field', 'market'] as const).map(use =>
    fill(all.map(block => (block.use === use ? plot(sheet, block, 1, 1) : '')).join(''), colours[use]),
  );
  const built = sheet.zoom < 15 ? [] : all.filter(({ use }) => use === 'town' || use === 'market');
  return ground.join('') + fill(built.map(block => houses(sheet, block)).join(''), colours.house);
};

const streetsOn = ({ spans, zoom }: Sheet): Street[] =>
  zoom < 11
    ? []
    : (['row', 'column'] as const)
        .flatMap(fixed => steps(spans[fixed][0], spans[fixed][1]).map(index => ({ fixed, index })))
        .filter(({ index }) => zoom >= 14 || isAvenue(index));

const paving = (sheet: Sheet, streets: Street[], width: number, colour: string, kerb: string) => {
  const lines = streets
    .map(street => {
      const [first, last] = sheet.spans[street.fixed === 'row' ? 'column' : 'row'];
      const alongs = steps(first, last, Math.max(0.125, 2 ** (13 - sheet.zoom)));
      return sheet.line(alongs.map(along => toPoint(cellOn(street, along))));
    })
    .join('');
  return stroke(lines, kerb, width + (sheet.zoom < 14 ? 0.4 : 1.4)) + stroke(lines, colour, width);
};

const river = (sheet: Sheet) => {
  const latitudes = steps(-8, TILE + 8, 4)
    .map(down => sheet.pointAt(0, down).latitude)
    .filter(latitude => latitude < SOURCE && latitude > MOUTH);
  const bank = (side: number) =>
    latitudes.map(latitude => ({ latitude, longitude: banksAt(latitude)[side] }));
  const outline = sheet.line([...bank(0), ...bank(1).reverse()]);
  return fill(outline, colours.water) + stroke(outline, colours.water, 1.5);
};

export const drawTile = (zoom: number, x: number, y: number, language: Language) => {
  const sheet = sheetOf(zoom, x, y);
  const streets = streetsOn(sheet);
  const avenues = streets.filter(({ index }) => isAvenue(index));
  const lanes = streets.filter(({ index }) => !isAvenue(index));
  const isFar = zoom < 13;
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE}" height="${TILE}" viewBox="0 0 ${TILE} ${TILE}" stroke-linejoin="round">`,
    `<rect width="${TILE}" height="${TILE}" fill="${colours.land}"/>`,
    towns(sheet),
    isFar ? '' : blocks(sheet),
    paving(sheet, lanes, sheet.pixelsOf(16), colours.street, colours.kerb),
    river(sheet),
    zoom < 11 ? stroke(highways.map(sheet.line).join(''), colours.avenueKerb, 1.4) : '',
    isFar
      ? paving(sheet, avenues, zoom - 10, colours.street, colours.kerb)
      : paving(sheet, avenues, 1 + sheet.pixelsOf(24), colours.avenue, colours.avenueKerb),
    `<g font-family="system-ui, sans-serif" text-anchor="middle" paint-order="stroke" stroke="#FFF" stroke-opacity=".85" stroke-width="2.5">`,
    labels(sheet, streets, language),
    '</g></svg>',
  ].join('');
};
