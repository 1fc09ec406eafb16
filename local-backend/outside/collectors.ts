import { post, site } from '../routes';

const take = () => ({});

// Services that are mostly told things.
export const analytics = site('/outside/analytics', [post('/v1/batch', take)]);
export const recording = site('/outside/recording', [post('/{0}', take)]);
/** Crash reports come in an address that ends in "/". */
export const crashes = site('/outside/crashes', [post('/api/{0}/envelope/', take)]);
/** Gives every device the same id. */
export const attribution = site('/outside/attribution', [
  post('/session', () => ({ adid: 'local-device' })),
  post('/sdk_info', take),
]);

const withEsim = () => ({ response: [{ success: true, vars: { isEsimEnabled: true } }] });

/** Sets no variable, so that the app's own defaults hold. Only the eSIM can be switched on. */
export const remoteVariables = site('/outside/variables', [post('', process.env.ESIM ? withEsim : take)]);
