import { cities } from '../cities';
import {
  banksAt,
  cellOn,
  isAvenue,
  isInRiver,
  modulo,
  MOUTH,
  RIVER,
  SOURCE,
  streetName,
  toPoint,
  type Language,
  type Point,
  type Spot,
  type Street,
} from './ground';
import { districts, landmarks, stores } from './places';
import { steps, type Sheet } from './sheet';

// Every name has its place in the world, so the halves that two tiles draw of it meet.

const text = (words: string, place: string, size: number, colour: string, weight = 400) =>
  `<text transform="${place}" y="${(size * 0.35).toFixed(1)}" font-size="${size}" font-weight="${weight}" fill="${colour}">${words}</text>`;

/** At a point and turned towards another, but never upside down. */
const turned = (sheet: Sheet, point: Point, towards: Point) => {
  const [[x, y], [toX, toY]] = [point, towards].map(sheet.pixel);
  return `translate(${sheet.at(point)}) rotate(${((Math.atan((toY - y) / (toX - x)) * 180) / Math.PI).toFixed(1)})`;
};

const streetLabels = (sheet: Sheet, streets: Street[], language: Language) => {
  const { zoom, spans, pixel } = sheet;
  const every = { 14: 12, 15: 6, 16: 4, 17: 2 }[zoom] ?? 1;
  const taken = [...landmarks, ...stores, ...districts].filter(place => sheet.shows(place, 200)).map(pixel);
  const isFree = ([x, y]: number[]) => taken.every(([atX, atY]) => Math.hypot(x - atX, y - atY) > 65);

  return streets
    .filter(({ index }) => zoom >= 16 || isAvenue(index) || (zoom === 15 && index % 3 === 0))
    .flatMap(street => {
      const isRow = street.fixed === 'row';
      const [first, last] = spans[isRow ? 'column' : 'row'];
      // Names that run across and names that run down take turns, so that they do not cross.
      const shift =
        zoom === 16 ? (isRow ? 0 : 1) + 2 * street.index : zoom < 16 ? (isRow ? 1 : 4) + street.index : 0;
      const on = (along: number) => toPoint(cellOn(street, along));
      return steps(first, last)
        .filter(block => modulo(block - shift, every) === 0)
        .map(block => [on(block + 0.5), on(block + 0.52)])
        .filter(([point]) => sheet.shows(point) && !isInRiver(point) && isFree(pixel(point)))
        .map(([point, ahead]) =>
          text(streetName(street, language), turned(sheet, point, ahead), zoom > 16 ? 11.5 : 9.5, '#66625C'),
        );
    });
};

const riverLabels = (sheet: Sheet, language: Language) => {
  const middle = (latitude: number) => {
    const [west, east] = banksAt(latitude);
    return { latitude, longitude: (west + east) / 2 };
  };
  return steps(MOUTH, SOURCE, 0.012)
    .map(middle)
    .filter(point => sheet.shows(point))
    .map(point => text(RIVER[language], turned(sheet, point, middle(point.latitude + 1e-4)), 12, '#4A86B4'));
};

export const labels = (sheet: Sheet, streets: Street[], language: Language) => {
  const { zoom } = sheet;
  const named = (spots: Spot[], size: number, colour: string, hasDot = false) =>
    spots
      .filter(place => sheet.shows(place))
      .map(place => {
        const dot = hasDot ? `<circle r="5" fill="${colour}" stroke-opacity="1"/>` : '';
        const name = text(place.names[language], `translate(0 ${hasDot ? 14 : 0})`, size, colour, 600);
        return `<g transform="translate(${sheet.at(place)})">${dot}${name}</g>`;
      });

  const largeEnough = cities.filter(({ priority }) => zoom > 6 || priority === 1);
  return [
    zoom >= 14 ? [streetLabels(sheet, streets, language), riverLabels(sheet, language)] : [],
    zoom >= 13 && zoom <= 16 ? named(districts, 13, '#7C8294') : [],
    zoom >= 14 ? [named(landmarks, 10.5, '#2F8060', true), named(stores, 10.5, '#5500D8', true)] : [],
    zoom <= 12 ? named(largeEnough, zoom > 8 ? 16 : 11, '#3C4043') : [],
  ]
    .flat(2)
    .join('');
};
