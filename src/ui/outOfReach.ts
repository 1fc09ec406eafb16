import { Platform } from 'react-native';

/** For a view that something covers: neither touches nor screen readers get at it, and keys only on Android. */
export const outOfReach = Platform.select<object>({
  web: { inert: true },
  default: { 'aria-hidden': true, pointerEvents: 'none' },
});
