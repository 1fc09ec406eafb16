import { Platform } from 'react-native';

/** For a view that something covers: neither touches, keys nor screen readers get at it. */
export const outOfReach = Platform.select<object>({
  web: { inert: true },
  default: { 'aria-hidden': true, pointerEvents: 'none' },
});
