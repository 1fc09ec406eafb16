import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import { asTimePasses } from './additions';
import { Answer, answer, refuse } from './answers';
import { controlRoutes, type Received, type Steering } from './control';
import { type Form, inForm, written } from './forms';
import { exportsIn } from './found';
import { identityServer, readToken } from './identity';
import { router, type Call, type Service } from './routes';
import { State } from './state';
import { webFile } from './webBuild';

const isService = (exported: any): exported is Service => Array.isArray(exported?.routes);

type Options = {
  /** 0 takes a free one. */
  port?: number;
  /** The folder of an exported web build, to be served at "/". */
  webBuild?: string;
  /** Hears of every call that the app should not have made. */
  onRefusal?: (call: Received) => void;
  /** Calls and answers are each on their way for up to so many milliseconds, and overtake one another. */
  lag?: number;
  /** How the operator's services write their answers. */
  form?: Form;
};

export type Backend = Awaited<ReturnType<typeof startBackend>>;

/** Starts the operator's services as far as the app calls them, all in this process and in memory. */
export async function startBackend({ port = 0, webBuild, onRefusal, lag, form = 'usual' }: Options = {}) {
  const services = exportsIn('services', 'outside').filter(isService);
  let state = new State();
  let steerings: (Steering & { released?: Promise<void> })[] = [];
  let received: Received[] = [];

  const control = {
    /** Makes the next call to an address end differently. */
    steer: (steering: Steering) => void steerings.push(steering),
    /**
     * Keeps the next call to an address waiting until the function that this gives is called. After 12 seconds the
     * app asks again: with `always` that waits, too.
     */
    hold: (steering: Steering) => {
      let release!: () => void;
      steerings.push({ ...steering, released: new Promise<void>(resolve => (release = resolve)) });
      return release;
    },
    /** The calls so far, the oldest first; of one address, when a part of it is given. */
    received: (path = '') => received.filter(call => call.path.includes(path)),
    /** Forgets every change, steering and call. */
    reset: () => {
      state = new State();
      steerings = [];
      received = [];
    },
  };

  const find = router([identityServer, controlRoutes(control), ...services]);

  const travel = () => lag && wait(Math.random() * lag);

  const takeSteering = (call: Received) => {
    const steering = steerings.find(
      ({ path, method }) => call.path.includes(path) && (method ?? call.method) === call.method,
    );
    if (steering && !steering.always) steerings = steerings.filter(other => other !== steering);
    return steering;
  };

  const serve = async (url: URL, request: IncomingMessage, sent: Buffer) => {
    const { route, params } = find(request.method!, url);
    const owner = route.service.needsToken ? ownerOf(state, request) : undefined;
    const type = request.headers['content-type'] ?? '';
    if (route.body && !type.startsWith(route.body.type))
      refuse(415, `${route.body.type} wanted, not "${type}"`);

    const call: Call<unknown> = {
      state,
      params,
      query: Object.fromEntries(url.searchParams),
      body: await route.body?.read(
        new Request(url, { method: 'POST', body: new Uint8Array(sent), headers: { 'content-type': type } }),
      ),
      headers: request.headers,
      get me() {
        return state.find(owner ?? '') ?? refuse(403, 'only for somebody who signed in');
      },
    };
    for (const person of state.people) for (const pass of asTimePasses) pass(person, state);
    const given = await route.handle(call);
    return given instanceof Answer ? given : answer(200, given);
  };

  const respond = async (request: IncomingMessage, response: ServerResponse) => {
    const url = new URL(request.url!, `http://${request.headers.host}`);
    allowTheApp(request, response, url);
    if (request.method === 'OPTIONS') return response.writeHead(204).end();

    const file =
      webBuild &&
      request.method === 'GET' &&
      webFile(webBuild, url.pathname, request.headers['accept-encoding']);
    if (file) return send(response, file);

    // A page that is closed takes back the call that it is sending.
    const sent = await buffer(request).catch(() => undefined);
    if (!sent) return;
    await travel();
    const call: Received = {
      method: request.method!,
      path: url.pathname + url.search,
      headers: request.headers,
      body: sent.toString(),
    };
    const isControl = url.pathname.startsWith('/control/');
    if (isControl && !isFromThisMachine(request)) return send(response, answer(403));
    if (!isControl) received.push(call);

    const steering = isControl ? undefined : takeSteering(call);
    if (steering?.delay) await wait(steering.delay);
    await steering?.released;
    if (steering?.hangUp) return hangUp(response);

    const given =
      steering && (steering.status || steering.body !== undefined)
        ? answer(steering.status ?? 200, steering.body)
        : await serve(url, request, sent).catch(asAnswer);
    call.status = given.status;
    call.refusal = given.refusal;
    if (given.refusal) onRefusal?.(call);
    await travel();
    if (steering?.loseAnswer) return hangUp(response);
    send(response, given);
  };

  // No request, however odd, ends the process.
  const server = createServer((request, response) =>
    inForm(request.url!.startsWith('/gateway/') ? form : 'usual', () => respond(request, response)).catch(
      () => (response.headersSent ? response.destroy() : send(response, answer(400))),
    ),
  );

  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve));
  const { port: taken } = server.address() as AddressInfo;

  return {
    ...control,
    url: `http://localhost:${taken}`,
    /** Where the web build has an origin of its own, as the app has under `npm start`. */
    appUrl: `http://app.localhost:${taken}`,
    /** The people and whatever else the services remember. */
    get state() {
      return state;
    },
    /** Balances, orders and payments. */
    get book() {
      return state.book;
    },
    stop: () =>
      new Promise(resolve => {
        server.close(resolve);
        server.closeAllConnections();
      }),
  };
}

/** Who signed in with the token of a call: nobody when a guest calls. */
const ownerOf = (state: State, { headers }: IncomingMessage) => {
  const [scheme, token] = headers.authorization?.split(' ') ?? [];
  if (scheme !== 'Bearer') return refuse(401, 'no bearer token');
  // Tokens run out in ordinary life too: the app gets a new one and calls again.
  const claims = readToken(state, token, 'Bearer');
  if (!claims) throw answer(401, { error: 'invalid_token' });
  return claims.email && claims.sub;
};

const asAnswer = (thrown: unknown) => {
  if (thrown instanceof Answer) return thrown;
  console.error(thrown);
  return new Answer(500, { error: String(thrown) }, {}, `a fault of the local backend: ${thrown}`);
};

const isFromThisMachine = ({ socket }: IncomingMessage) =>
  /^(::1$|(::ffff:)?127\.)/.test(socket.remoteAddress ?? '');

/** Breaks off within the answer: where none has begun, a browser silently sends the call once more. */
const hangUp = (response: ServerResponse) => {
  response.writeHead(200, { 'content-length': 1 }).flushHeaders();
  response.socket?.end();
};

/** All that the app sends from a browser. In a release most of it passes through its own site: docs/nginx.conf. */
const HEADERS = 'Authorization, Client-Identifier, Content-Type, X-APP-VERSION, X-CSRF-TOKEN, X-USER-CONTEXT';

/** The app's page comes from the same machine, but from another origin. Sandboxed pages name theirs "null". */
const allowTheApp = ({ headers }: IncomingMessage, response: ServerResponse, { hostname }: URL) => {
  if (!headers.origin || !URL.canParse(headers.origin)) return;
  if (![hostname, `app.${hostname}`].includes(new URL(headers.origin).hostname)) return;
  response.setHeader('access-control-allow-origin', headers.origin);
  response.setHeader('access-control-allow-methods', 'GET, POST, PUT, DELETE');
  response.setHeader('access-control-allow-headers', HEADERS);
  response.setHeader('access-control-expose-headers', 'date');
  response.setHeader('access-control-max-age', '600');
};

const send = (response: ServerResponse, { status, body, headers }: Answer) => {
  const isReady = body === undefined || typeof body === 'string' || Buffer.isBuffer(body);
  response.writeHead(status, { 'content-type': 'application/json', ...headers });
  response.end(isReady ? body : written(body));
};
