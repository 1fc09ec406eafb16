/** A browser says an "alert" by itself. */
export const useSpokenAlert = (_text?: string) => {};
