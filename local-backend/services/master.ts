import { answer } from '../answers';
import { cities } from '../cities';
import { anyText, json, oneOf, text } from '../fields';
import { gateway, get, post } from '../routes';
import { memory } from '../state';

const keys = {
  zendeskClientId: 'local-client',
  zendeskAppId: 'local-app',
  zendeskClientId_guestUser: 'local-guest-client',
  zendeskAppId_guestUser: 'local-guest-app',
  zendeskKey: 'local-key',
  UXCAM: 'localrecording0',
};

export const cachedMasterData = gateway('master/cache', [
  get('/master/securekey', ({ headers }) => {
    const zendeskURL = `http://${headers.host}/outside/help-centre`;
    return Object.entries({ ...keys, zendeskURL }).map(([keyName, keyValue]) => ({ keyName, keyValue }));
  }),
  get('/master/app/update', () => ({
    showAppUpdate: 'false',
    appVersion: '1.0.0',
    forceUpdate: 'false',
    updateUrlIos: 'https://apps.example.com/ios',
    updateUrlAndroid: 'https://apps.example.com/android',
  })),
  get('/master/locations?country=iraq&language={0}', ({ params: [language] }) => {
    const inLanguage = oneOf('en', 'ar', 'ku')(language, 'language');
    return cities.map(({ cityId, names, isActive, priority, latitude, longitude, neighbourhoods }) => ({
      cityId,
      name: names[inLanguage],
      isActive,
      priority,
      latitude: String(latitude),
      longitude: String(longitude),
      neighbourhood: neighbourhoods.map(({ id, names }) => ({ id, name: names[inLanguage] })),
    }));
  }),
]);

const uncovered = cities.filter(({ isActive }) => !isActive);

/** Who voted for which city. */
const votes = memory(() => new Map<number, Set<string>>(uncovered.map(({ cityId }) => [cityId, new Set()])));

export const masterData = gateway('master', [
  get('/master/city/vote?country=iraq', ({ state }) =>
    [...votes(state)].map(([cityId, voters]) => ({ cityId, voteCount: 20 * cityId + voters.size })),
  ),
  post(
    '/master/city/vote',
    json({ email: text, id: oneOf(...uncovered.map(({ cityId }) => cityId)), neighbourhoodId: anyText }),
    ({ state, body: { email, id } }) => {
      const voter = email.toLowerCase();
      if ([...votes(state).values()].some(voters => voters.has(voter))) {
        return answer(409, { status: 'ALREADY_EXISTS' });
      }
      votes(state).get(id)!.add(voter);
      return { status: 'SUCCESS' };
    },
  ),
]);
