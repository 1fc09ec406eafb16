import { fetchAddress } from '../device/location';
import { addressParts } from './address';
import { decodeLine } from './directions';
import { DEFAULT_CENTRE, orDefaultCentre, toPoint } from './points';

const result = (...parts: string[][]) => ({
  address_components: parts.map(([long_name, ...types]) => ({ long_name, types })),
});

test.each([
  [
    result(
      ['12', 'street_number'],
      ['Rashid', 'route'],
      ['Iraq', 'country', 'political'],
      ['Kut', 'locality'],
    ),
    { street: '12 Rashid', city: 'Kut', country: 'Iraq', zip: '' },
  ],
  [
    result(
      ['Rashid', 'route'],
      ['Karkh', 'sublocality', 'political'],
      ['Wasit', 'administrative_area_level_1'],
    ),
    { street: 'Rashid', province: 'Karkh', city: 'Karkh' },
  ],
  [
    result(['Salim', 'neighborhood'], ['Karkh', 'administrative_area_level_2']),
    { province: 'Salim  Karkh', city: '' },
  ],
  [{ address_components: null }, { street: '', province: '', city: '' }],
])('the parts of an address %#', (found, parts) => expect(addressParts(found)).toMatchObject(parts));

test.each([
  [
    { latitude: '33.5', longitude: 44 },
    { latitude: 33.5, longitude: 44 },
  ],
  [{ latitude: '', longitude: 44 }, undefined],
  [{ latitude: 33, longitude: null }, undefined],
  [{ latitude: Infinity, longitude: 44 }, undefined],
  [null, undefined],
])('%j as a point', (loose, point) => expect(toPoint(loose)).toEqual(point));

test('each coordinate falls back on its own', () =>
  expect(orDefaultCentre({ latitude: '36.2', longitude: 0 })).toEqual({ ...DEFAULT_CENTRE, latitude: 36.2 }));

test('a line is read as the platform writes it', () =>
  expect(decodeLine('_p~iF~ps|U_ulLnnqC_mqNvxq`@')).toEqual([
    { latitude: 38.5, longitude: -120.2 },
    { latitude: 40.7, longitude: -120.95 },
    { latitude: 43.252, longitude: -126.453 },
  ]));

test('a geocoder that never answers is given up', async () => {
  jest.useFakeTimers();
  globalThis.fetch = () => new Promise(() => {});
  const address = fetchAddress(33.3, 44.4, 'en');
  await jest.advanceTimersByTimeAsync(15_000);
  expect(await address).toBeNull();
});
