import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { allAlerts, useAlerts } from './useAlerts';

jest.mock('@/services/push', () => ({ askToNotify: async () => false }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

test.each([
  ['saves nothing that was not chosen on it', undefined, []],
  ['saves again what was chosen on it', allAlerts(false), [allAlerts(false)]],
])('a phone that lets no alert through says so, and %s', async (_, chosen, saved) => {
  jest.useFakeTimers();
  const store = startStore({ ...signedIn, profileReducer: { profile: { phoneNo: '7701000001' } } });
  if (chosen)
    await AppStorage.setNotificationSettings({ main: false, ...chosen, enabledNotificationCount: 0 });
  const sent: unknown[] = [];
  servers.gateway = ({ body }) => (sent.push(JSON.parse(body).notification), [200, {}]);
  const onRefused = jest.fn();
  renderHook(() => useAlerts(onRefused), {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  await act(async () => {});
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(onRefused).toHaveBeenCalledTimes(1);
  expect(sent).toEqual(saved);
});
