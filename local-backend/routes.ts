import type { IncomingHttpHeaders } from 'node:http';
import { refuse } from './answers';
import type { Body } from './fields';
import type { Person } from './person';
import type { State } from './state';

export type Call<Sent = undefined> = {
  state: State;
  /** What stands at {0}, {1} ... of the address. */
  params: string[];
  query: Record<string, string>;
  body: Sent;
  headers: IncomingHttpHeaders;
  /** Who signed in. A guest's call is refused as soon as a handler asks for it. */
  readonly me: Person;
};

type Handler<Sent> = (call: Call<Sent>) => unknown;
export type Route = { method: string; address: string; body?: Body<any>; handle: Handler<any> };
export type Service = { prefix: string; needsToken: boolean; routes: Route[] };

type Verb = {
  (address: string, handle: Handler<undefined>): Route;
  <Sent>(address: string, body: Body<Sent>, handle: Handler<Sent>): Route;
};

const verb =
  (method: string): Verb =>
  (address: string, ...rest: any[]) => ({ method, address, handle: rest.at(-1), body: rest.at(-2) });

export const head = verb('HEAD');
export const get = verb('GET');
export const post = verb('POST');
export const put = verb('PUT');
export const remove = verb('DELETE');

/** A service behind the API gateway: 'master/cache' answers under gateway/master/cache/1.0. */
export const gateway = (stem: string, routes: Route[]): Service => ({
  prefix: `/gateway/${stem}/1.0`,
  needsToken: true,
  routes,
});

/** A web site or outside service, which asks for no token. */
export const site = (address: string, routes: Route[]): Service => ({
  prefix: address,
  needsToken: false,
  routes,
});

type Pattern = { fits: RegExp; places: number[] };
type Entry = Route & { service: Service; path: Pattern; query: [string, Pattern][] };
export type Match = { route: Entry; params: string[] };

const pattern = (template: string, placeholder: string): Pattern => {
  const places = [...template.matchAll(/\{(\d+)\}/g)].map(([, place]) => Number(place));
  const literal = template.split(/\{\d+\}/).map(part => part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  return { fits: new RegExp(`^${literal.join(placeholder)}$`), places };
};

const entries = (service: Service): Entry[] =>
  service.routes.map(route => {
    const [path, query = ''] = route.address.split('?');
    return {
      ...route,
      service,
      path: pattern(service.prefix + path, '([^/]+)'),
      query: query
        .split('&')
        .filter(Boolean)
        .map(pair => pair.split(/=(.*)/s))
        .map(([name, value]) => [name, pattern(value, '(.+)')]),
    };
  });

const placesOf = (route: Entry) => route.path.places.length;

/** Finds the route of a call; the more an address says, the sooner it is taken. */
export const router = (services: Service[]) => {
  const all = services
    .flatMap(entries)
    .sort((a, b) => placesOf(a) - placesOf(b) || b.query.length - a.query.length);

  return (method: string, url: URL): Match => {
    const path = decodeURIComponent(url.pathname);
    const known = all.filter(route => route.path.fits.test(path));
    if (!known.length) return refuse(404, 'unknown address');
    const allowed = known.filter(route => route.method === method);
    if (!allowed.length) return refuse(405, `${known.map(route => route.method).join(' or ')} wanted`);

    const [route, rival] = allowed.filter(({ query }) =>
      query.every(([name, { fits }]) => fits.test(url.searchParams.get(name) ?? '')),
    );
    if (!route)
      return refuse(400, `the address must be like ${allowed.map(({ address }) => address).join(' or ')}`);
    if (rival?.address === route.address) return refuse(500, `two services answer ${route.address}`);

    const params: string[] = [];
    const fill = ({ fits, places }: Pattern, value: string) =>
      fits
        .exec(value)
        ?.slice(1)
        .forEach((found, index) => (params[places[index]] = found));
    fill(route.path, path);
    for (const [name, wanted] of route.query) fill(wanted, url.searchParams.get(name) ?? '');
    return { route, params };
  };
};
