/** Phones send every call in the usual way. */
export const adapter = undefined;
