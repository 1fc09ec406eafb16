/** A browser does not tell where a page of another site goes. So this one, which is the app's own, tells its address. */
export const walletReturn = `${location.origin}/redirecturl.html`;
