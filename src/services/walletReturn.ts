import { settings } from './settings';

/** Where the wallet's page sends the user back to: the app never opens it, it closes the page there. */
export const walletReturn = `${settings.productSite}/redirecturl`;
