import { get, post, site } from '../routes';

const take = () => ({});

/** Services that are only told things: analytics, session recording, attribution, crash reports. */
export const collectors = site(
  '/outside',
  ['analytics', 'recording', 'attribution', 'crashes'].flatMap(service => [
    post(`/${service}/{0}`, take),
    post(`/${service}/{0}/{1}`, take),
    post(`/${service}/{0}/{1}/{2}`, take),
  ]),
);

/** Gives every device the same id. */
export const attribution = site('/outside/attribution', [post('/session', () => ({ adid: 'local-device' }))]);

/** Crash reports come in an address that ends in "/". */
export const crashes = site('/outside/crashes', [post('/api/{0}/envelope/', take)]);

/** Sets no variable, so that the app's own defaults hold. */
export const remoteVariables = site('/outside/variables', [get('', take), post('', take)]);

/** Has no newer scripts than the installed ones. */
export const updates = site('/outside/updates', [get('', take)]);
