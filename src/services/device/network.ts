import NetInfo, { type NetInfoState, useNetInfo } from '@react-native-community/netinfo';
import { useEffect, useRef } from 'react';

// Whether there is a network is enough. Asking an outside page again and again would cost battery.
NetInfo.configure({ reachabilityShouldRun: () => false });

// A query that fails counts as offline.
const tellsConnected = (query: Promise<NetInfoState>) =>
  query.then(
    state => state.isConnected === true,
    () => false,
  );

/** Whether the device is connected, as far as it has told. */
export const isConnected = () => tellsConnected(NetInfo.fetch());

/** Asks the device anew whether it is connected: phones forget at times to tell that they are back. */
export const isConnectedAgain = () => tellsConnected(NetInfo.refresh());

/** Calls back with every word of the device on its connection, until the returned function is called. */
export const followConnection = (listener: (isOnline: boolean) => void) =>
  NetInfo.addEventListener(state => listener(state.isConnected !== false));

/** Resolves at once while connected, else when the connection is back. */
export const whenOnline = async () => {
  let stop = () => {};
  await new Promise<void>(resolve => {
    stop = followConnection(isOnline => isOnline && resolve());
  });
  stop();
};

/** Follows the connection. It is true until the device says otherwise. */
export const useIsConnected = () => useNetInfo().isConnected !== false;

/** Acts when the connection is back: what was asked for meanwhile has been held back. */
export const useReturnOfConnection = (act: () => void) => {
  const isOnline = useIsConnected();
  const wasOnline = useRef(isOnline);
  useEffect(() => {
    if (isOnline && !wasOnline.current) act();
    wasOnline.current = isOnline;
  });
};
