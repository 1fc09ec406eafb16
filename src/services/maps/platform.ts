import { MAP_KEY } from '../constants/app';
import { encodeText } from '../format/encodeText';
import { settings } from '../settings';
import { withTimeLimit } from '../timeLimit';

const TIMEOUT = 10000;

/** The JSON at an address of the maps platform. It fails when that takes too long. */
export const readAnswer = <Answer>(address: string, timeLimit = TIMEOUT) =>
  withTimeLimit(
    fetch(address).then(answer => answer.json() as Promise<Answer>),
    timeLimit,
  );

/** Asks one of the platform's web services. No answer is nothing: the app goes on without. */
export const askMaps = <Answer>(service: string, query: Record<string, string>) => {
  const pairs = Object.entries({ ...query, key: MAP_KEY }).map(
    ([name, value]) => `${name}=${encodeText(value)}`,
  );
  return readAnswer<Answer>(`${settings.maps.address}/maps/api/${service}/json?${pairs.join('&')}`).catch(
    () => undefined,
  );
};
