import { sessionAnswer } from '../additions';
import { cities } from '../cities';
import { json, oneOf, text } from '../fields';
import { trait } from '../person';
import { gateway, put } from '../routes';

const home = trait(() => ({ cityDTO: null as object | null }));

sessionAnswer.add((person, _state, { cityDTO }) => ({ cityDTO: cityDTO ?? home(person).cityDTO }));

export const userCity = gateway('user', [
  put(
    '/user/city/{0}',
    json({ cityId: oneOf(...cities.map(({ cityId }) => cityId)), cityName: text }),
    ({ state, params: [id], body: { cityId, cityName } }) => {
      const { latitude, longitude } = cities.find(city => city.cityId === cityId)!;
      home(state.customer(id)).cityDTO = { cityId, name: cityName, latitude, longitude };
      return {};
    },
  ),
]);
