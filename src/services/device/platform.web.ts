/** In the browser the app plays an Android phone, unless the page is opened with ?os=ios. */
export const isIos = new URLSearchParams(globalThis.location?.search ?? '').get('os') === 'ios';
