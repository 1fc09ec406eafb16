import { head, site } from '../routes';

/** A device that says "offline" may be wrong: the app then asks whether anybody answers. */
export const gatewayItself = site('/gateway/', [head('', () => ({}))]);
