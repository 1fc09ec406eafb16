import type { RouteName } from './routes';

/**
 * What a feature's `visits.ts` tells the walk through all screens (`npm run phones`), for those that need it:
 * the route's parameters, and the number of somebody at the local backend if the usual user will not do.
 */
export type Visits = { [Route in RouteName]?: { params?: object; as?: string } };
