import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppState, type AppStateStatus, Linking } from 'react-native';
import { Provider } from 'react-redux';
import { readLine } from '@/features/line/state/reloadLine';
import { getProfileAction, getProfileResponseAction } from '@/features/profile/state/profile';
import { setToken } from '@/services/identity/tokens';
import { navigationRef } from '@/services/navigation';
import { servers } from '@/testing/fakeServers';
import { signedIn, startStore } from '@/testing/startStore';
import { useDeepLinks } from './useDeepLinks';
import type { HomeActions } from './useHomeActions';

test('a link back into the app is followed once the line has been read, and the newest alone', async () => {
  setToken('token');
  const store = startStore({ ...signedIn, subscriptionReducer: { subscriptionData: {} } });
  const appListeners = jest.spyOn(AppState, 'addEventListener');
  const linkListeners = jest.spyOn(Linking, 'addEventListener');
  const moves = jest.spyOn(navigationRef, 'addListener');
  const route = jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'home', name: 'HOME' });
  const opened: string[] = [];
  const actions = {
    gotoManageAddons: () => void opened.push('addons'),
    navigateToTopUpScreen: () => void opened.push('topup'),
  } as Partial<HomeActions> as HomeActions;
  renderHook(() => useDeepLinks({}, { isValid: true, byop: {} }, actions), {
    wrapper: ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>,
  });
  const follow = (url: string) => linkListeners.mock.calls.forEach(([, hear]) => hear({ url }));
  const turnTo = (state: AppStateStatus) => {
    Object.assign(AppState, { currentState: state });
    for (const [, listener] of appListeners.mock.calls) (listener as (to: AppStateStatus) => void)(state);
  };
  const comeBackBy = async (link: string) => {
    await act(async () => turnTo('background'));
    await act(async () => follow(link));
    await act(async () => {
      turnTo('active');
      store.dispatch(getProfileAction());
    });
  };
  const goTo = (name: string) =>
    act(async () => {
      route.mockReturnValue({ key: name, name });
      for (const [, hear] of moves.mock.calls) (hear as () => void)();
    });
  const readProfile = () => act(async () => void store.dispatch(getProfileResponseAction({})));

  const answers: (() => void)[] = [];
  servers.gateway = () =>
    new Promise(reply => answers.push(() => reply([200, { Results: [], msisdn: '1' }])));
  const answer = () => act(async () => answers.shift()!());

  await comeBackBy('tazu://addons');
  await act(async () => {
    store.dispatch(getProfileResponseAction({}));
    readLine('7701000001');
  });
  await answer();
  await act(async () => follow('tazu://topup'));
  expect(opened).toEqual([]);
  await answer();
  expect(opened).toEqual(['topup']);

  // Whoever has gone on by himself is led nowhere, though he may be back before the line has been read.
  await comeBackBy('tazu://addons');
  await goTo('WALLET');
  await goTo('HOME_ROUTE');
  await readProfile();
  expect(opened).toEqual(['topup']);

  // He looked at the settings when the link came, and has gone to the home screen since.
  await goTo('QUICK_ACCESS_MENU');
  await comeBackBy('tazu://topup');
  await goTo('HOME_ROUTE');
  await readProfile();
  expect(opened).toEqual(['topup', 'topup']);
});
