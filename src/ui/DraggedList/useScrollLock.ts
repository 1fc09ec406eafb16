/** On phones a drag that has begun keeps the scroll view still by itself. */
export const useScrollLock = (_isLocked: boolean) => {};
