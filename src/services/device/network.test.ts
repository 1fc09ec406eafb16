import { act, renderHook } from '@testing-library/react-native';
import { DeviceEventEmitter, NativeModules } from 'react-native';
import { servers } from '@/testing/fakeServers';
import { checkConnection, followConnection, isConnected, useIsConnected, whenOnline } from './network';

// The kit itself, on a phone that repeats its last word whenever it is asked.
jest.mock('@react-native-community/netinfo', () => jest.requireActual('@react-native-community/netinfo'));

const phoneSays = (isOnline: boolean) => {
  const word = { type: isOnline ? 'wifi' : 'none', isConnected: isOnline, details: null };
  NativeModules.RNCNetInfo.getCurrentState.mockImplementation(async () => ({ ...word }));
  act(() => DeviceEventEmitter.emit('netInfo.networkStatusDidChange', word));
};

test('"Try again" believes the servers rather than a phone that keeps saying "offline"', async () => {
  phoneSays(true);
  await whenOnline();
  let isHeard = true;
  followConnection(isOnline => (isHeard = isOnline));
  const { result } = renderHook(useIsConnected);
  const expectAll = async (word: boolean) =>
    expect([isHeard, result.current, await isConnected()]).toEqual([word, word, word]);

  phoneSays(false);
  for (const reply of [undefined, [503], undefined, [200]] as const) {
    servers.gateway = () => reply && [...reply];
    expect(await act(checkConnection)).toBe(Boolean(reply));
    await expectAll(Boolean(reply));
  }
  await whenOnline();

  // The next time it may be right.
  phoneSays(true);
  phoneSays(false);
  await expectAll(false);
});
