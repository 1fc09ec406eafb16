import { setTimeout as wait } from 'node:timers/promises';
import { courierPosition } from '../iraq/couriers';
import { get, site } from '../routes';

const BETWEEN_MESSAGES = 1500;

const ok = () => ({ status: 200, message: 'OK' });

/** The publish-and-subscribe service: a courier who is on his way tells where he is. */
export const channels = site('/outside/channels', [
  get('/v2/subscribe/{0}/{1}/0', async ({ state, params: [key, channel], query }) => {
    // The first call only fetches the time from which to listen.
    const count = Number(query.tt ?? 0);
    if (count > 1) await wait(BETWEEN_MESSAGES);
    const t = { t: String(count + 1), r: 1 };
    const position = count > 0 && courierPosition(state, channel.replace('shopper-route-', ''));
    if (!position) return { t, m: [] };
    const d = { lat: position.latitude, lon: position.longitude };
    return { t, m: [{ a: '1', f: 0, i: 'courier', p: t, k: key, c: channel, d }] };
  }),
  get('/v2/presence/sub-key/{0}/channel/{1}/heartbeat', ok),
  get('/v2/presence/sub-key/{0}/channel/{1}/leave', ok),
  get('/time/0', () => [Date.now() * 10_000]),
]);
