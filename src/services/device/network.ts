import NetInfo, { useNetInfo } from '@react-native-community/netinfo';

// Whether there is a network is enough. Asking an outside page again and again would cost battery.
NetInfo.configure({ reachabilityShouldRun: () => false });

/** Whether the device is connected now. A query that fails counts as offline. */
export const isConnected = () =>
  NetInfo.fetch().then(
    state => state.isConnected === true,
    () => false,
  );

/** Follows the connection. It is true until the device says otherwise. */
export const useIsConnected = () => useNetInfo().isConnected !== false;
