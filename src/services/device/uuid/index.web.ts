/** A random version-4 identifier. Browsers give one only on https pages and on this very machine, but all name a blob so. */
export const uuidv4 = (): string => {
  if (crypto.randomUUID) return crypto.randomUUID();
  const address = URL.createObjectURL(new Blob());
  URL.revokeObjectURL(address);
  return address.slice(-36);
};
