/** The widgets' catalogue in place of the app, for a browser whose address has `?gallery`. */
export const isGalleryAsked = () =>
  Boolean(__DEV__ || process.env.EXPO_PUBLIC_GALLERY) &&
  new URLSearchParams(globalThis.location?.search).has('gallery');
