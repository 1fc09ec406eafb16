import { cities } from '../cities';
import {
  banksAt,
  isInRiver,
  metresBetween,
  modulo,
  names,
  nearest,
  streetAt,
  streetName,
  toCell,
  type Language,
  type Point,
} from './ground';

export const CITY_RADIUS = 15_000;
const GOVERNORATE_RADIUS = 80_000;
const IRAQ = names('Iraq|العراق|عێراق');

export const cityAt = (point: Point) => {
  const city = nearest(cities, point);
  return metresBetween(city, point) <= CITY_RADIUS ? city : undefined;
};

/** Whether a courier comes there. */
export const isCovered = (point: Point) => !!cityAt(point)?.isActive && !isInRiver(point);

/** A point for each kind of answer. */
export const samplePoints = {
  covered: { latitude: 33.3139, longitude: 44.3779 },
  /** In Kut. */
  notCovered: { latitude: 32.52, longitude: 45.83 },
  /** In the western desert: a street, and nothing else. */
  withoutCity: { latitude: 32.6, longitude: 41.2 },
  river: { latitude: 33.32, longitude: (banksAt(33.32)[0] + banksAt(33.32)[1]) / 2 },
};

const part = (long_name: string, ...types: string[]) => ({ long_name, short_name: long_name, types });
type Part = ReturnType<typeof part>;

const result = (
  type: string,
  line: string[],
  address_components: Part[],
  { latitude, longitude }: Point,
) => ({
  types: [type],
  formatted_address: line.join(', '),
  address_components,
  geometry: { location: { lat: latitude, lng: longitude } },
});

/** The address of a point, as the geocoder writes it. */
export const addressAt = (point: Point, language: Language) => {
  const street = streetAt(point);
  const number = String(1 + modulo(Math.floor(street.along * 8), 120));
  const route = streetName(street, language);
  const house = [part(number, 'street_number'), part(route, 'route')];
  const line = `${number} ${route}`;

  const city = nearest(cities, point);
  if (metresBetween(city, point) > GOVERNORATE_RADIUS) return result('route', [line], house, point);

  const name = city.names[language];
  const governorate = { en: `${name} Governorate`, ar: `محافظة ${name}`, ku: `پارێزگای ${name}` }[language];
  const land = [
    part(governorate, 'administrative_area_level_1', 'political'),
    part(IRAQ[language], 'country', 'political'),
  ];
  if (!cityAt(point)) return result('route', [line, governorate, IRAQ[language]], [...house, ...land], point);

  const district = nearest(city.neighbourhoods, point).names[language];
  const { column, row } = toCell(point);
  const quarter = 600 + modulo(Math.floor(row / 6), 10) * 10 + modulo(Math.floor(column / 6), 10);
  const town = [
    part(district, 'neighborhood', 'political'),
    part(`${{ en: 'Mahalla', ar: 'محلة', ku: 'گەڕەکی' }[language]} ${quarter}`, 'sublocality', 'political'),
    part(name, 'locality', 'political'),
  ];
  const zip = part(`${city.cityId + 9}001`, 'postal_code');
  return result('route', [line, district, name, IRAQ[language]], [...house, ...town, ...land, zip], point);
};

/** The geocoder's results, of which the street is not always the first. The river has none. */
export const geocode = (point: Point, language: Language) => {
  if (isInRiver(point)) return [];
  const address = addressAt(point, language);
  const city = cityAt(point);
  if (!city) return [address];
  const parts = address.address_components.filter(({ types: [type] }) => /^(locality|country)$/.test(type));
  const line = parts.map(({ long_name }) => long_name);
  return [result('locality', line, parts, city), address];
};
