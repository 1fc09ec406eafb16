import { answer, refuse } from '../answers';
import { oneOf } from '../fields';
import { addressAt, geocode } from '../iraq/addresses';
import { placeWithId, suggestPlaces } from '../iraq/places';
import { drawTile } from '../iraq/tiles';
import { encodeLine, wayBetween } from '../iraq/ways';
import { get, site } from '../routes';

const language = (code: string) => oneOf('en', 'ar', 'ku')(code, 'language');

const point = (text: string) => {
  const [latitude, longitude] = text.split(',').map(parseFloat);
  return Number.isFinite(latitude + longitude)
    ? { latitude, longitude }
    : refuse(400, `"${text}" is no point`);
};

const list = (name: string, found: unknown[]) => ({
  status: found.length ? 'OK' : 'ZERO_RESULTS',
  [name]: found,
});

/** The maps platform and a tile service. All of it answers from the one country of `iraq/`. */
export const maps = site('/outside/maps', [
  get('/tiles/{0}/{1}/{2}/{3}.svg', ({ params: [code, zoom, x, y] }) =>
    answer(200, drawTile(Number(zoom), Number(x), Number(y), language(code)), {
      'content-type': 'image/svg+xml; charset=utf-8',
      'cache-control': 'max-age=600',
    }),
  ),
  get('/maps/api/geocode/json?latlng={0}&language={1}', ({ params: [at, code] }) =>
    list('results', geocode(point(at), language(code))),
  ),
  get('/maps/api/place/autocomplete/json?input={0}&language={1}&components=country:iq', ({ params }) =>
    list('predictions', suggestPlaces(params[0], language(params[1]))),
  ),
  get('/maps/api/place/details/json?place_id={0}&language={1}', ({ params: [id, code] }) => {
    const place = placeWithId(id);
    return place ? { status: 'OK', result: addressAt(place, language(code)) } : { status: 'NOT_FOUND' };
  }),
  get('/maps/api/directions/json?origin={0}&destination={1}', ({ params: [from, to] }) => {
    const way = wayBetween(point(from), point(to));
    return list('routes', way ? [{ overview_polyline: { points: encodeLine(way) } }] : []);
  }),
]);
