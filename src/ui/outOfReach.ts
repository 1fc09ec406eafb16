import { Platform } from 'react-native';

/**
 * For a view that something covers: neither touches nor screen readers get at it, and keys only on Android. The view
 * wants `collapsable={false}`: else its children are moved to another each time, and Android may lose them.
 */
export const outOfReach = Platform.select<object>({
  web: { inert: true },
  default: { 'aria-hidden': true, pointerEvents: 'none' },
});
