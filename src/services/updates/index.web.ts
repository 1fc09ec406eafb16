/** A browser loads the newest scripts by itself. */
export const checkForUpdates = async () => {};
