/** A browser loads the newest scripts by itself. */
export const checkForUpdates = async () => {};

export const restartWithUpdate = async () => false;
