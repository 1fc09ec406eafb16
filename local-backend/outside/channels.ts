import { setTimeout as wait } from 'node:timers/promises';
import { get, site } from '../routes';

const START = { lat: 33.3452, lon: 44.3961 };
const STEP = 0.0005;
const SECONDS_BETWEEN_MESSAGES = 3;

const ok = () => ({ status: 200, message: 'OK' });

/** The publish-and-subscribe service: on every channel a courier drives south-west. */
export const channels = site('/outside/channels', [
  get('/v2/subscribe/{0}/{1}/0', async ({ params: [key, channel], query }) => {
    const count = Number(query.tt ?? 0);
    if (count) await wait(SECONDS_BETWEEN_MESSAGES * 1000);
    const t = { t: String(count + 1), r: 1 };
    const position = { lat: START.lat - count * STEP, lon: START.lon - count * STEP };
    const message = { a: '1', f: 0, i: 'courier', p: t, k: key, c: channel, d: position };
    return { t, m: count ? [message] : [] };
  }),
  get('/v2/presence/sub-key/{0}/channel/{1}/heartbeat', ok),
  get('/v2/presence/sub-key/{0}/channel/{1}/leave', ok),
  get('/time/0', () => [Date.now() * 10_000]),
]);
