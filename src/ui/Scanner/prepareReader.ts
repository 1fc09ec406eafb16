/** Phones have their reader built in. */
export const prepareReader = async () => {};
