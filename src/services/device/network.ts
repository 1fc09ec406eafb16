import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import axios from 'axios';
import { useEffect, useRef, useState } from 'react';
import { baseUrlWso2 } from '../environment';
import { SERVICE_PATIENCE } from '../timeLimit';

// Whether there is a network is enough. Asking an outside page again and again would cost battery.
NetInfo.configure({ reachabilityShouldRun: () => false });

/**
 * A server has answered although the device says "offline": some phones go on saying so until the app ends. It counts
 * until the device tells of a connection.
 */
let isDisproved = false;

// A query that fails counts as offline.
const tellsConnected = (query: Promise<NetInfoState>) =>
  query.then(
    state => state.isConnected === true,
    () => false,
  );

/** Whether there is a connection, as far as the device has told, or a server has shown. */
export const isConnected = async () => (await tellsConnected(NetInfo.fetch())) || isDisproved;

/** Any answer counts, also an error. The address is a new one each time, so that none comes from a cache. */
const doServersAnswer = () =>
  axios.head(`${baseUrlWso2}?${Date.now()}`, { timeout: SERVICE_PATIENCE }).then(
    () => true,
    failure => Boolean(failure.response),
  );

const askAgain = async () => {
  if (await tellsConnected(NetInfo.refresh())) return true;
  isDisproved = await doServersAnswer();
  // Whoever follows the connection hears of it.
  await tellsConnected(NetInfo.refresh());
  return isConnected();
};

let asked: Promise<boolean> | undefined;

/** Finds out anew whether there is a connection. Phones only repeat their last word, so the servers are asked, too. */
export const checkConnection = () => {
  asked ??= askAgain().finally(() => {
    asked = undefined;
  });
  return asked;
};

/** Calls back with every word on the connection, until the returned function is called. */
export const followConnection = (listener: (isOnline: boolean) => void) =>
  NetInfo.addEventListener(state => {
    if (state.isConnected) isDisproved = false;
    listener(state.isConnected !== false || isDisproved);
  });

/** Resolves at once while connected, else when the connection is back. */
export const whenOnline = async () => {
  let stop = () => {};
  await new Promise<void>(resolve => {
    stop = followConnection(isOnline => isOnline && resolve());
  });
  stop();
};

/** Follows the connection. It is true until the device says otherwise. */
export const useIsConnected = () => {
  const [isOnline, setIsOnline] = useState(true);
  useEffect(() => followConnection(setIsOnline), []);
  return isOnline;
};

/** Acts when the connection is back: what was asked for meanwhile has been held back. */
export const useReturnOfConnection = (act: () => void) => {
  const isOnline = useIsConnected();
  const wasOnline = useRef(isOnline);
  useEffect(() => {
    if (isOnline && !wasOnline.current) act();
    wasOnline.current = isOnline;
  });
};
