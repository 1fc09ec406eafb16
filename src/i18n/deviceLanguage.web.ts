// The localisation kit would format numbers in every language of the browser first, which delays the first screen.
export const getDeviceLanguage = (): string | null | undefined =>
  globalThis.navigator?.language.split('-')[0];
