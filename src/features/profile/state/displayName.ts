// The user service keeps a name percent-encoded, as it was sent.

export const encodeName = (name: string) => encodeURI(name);

/** A name that is no valid encoding comes back as it is. */
export const decodeName = (name?: string | null) => {
  try {
    return decodeURI(name ?? '');
  } catch {
    return name ?? '';
  }
};
