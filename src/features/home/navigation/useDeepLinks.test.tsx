import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { getProfileAction, getProfileResponseAction } from '@/features/profile/state/profile';
import { listenToLinks } from '@/services/device/links';
import { navigationRef } from '@/services/navigation';
import { startStore } from '@/testing/startStore';
import { actionGetUsageDetailsRequest, actionGetUsageDetailsResponse } from '../state/usage';
import { useDeepLinks } from './useDeepLinks';
import type { HomeActions } from './useHomeActions';

jest.mock('@/ui/hooks/events', () => ({ useAppEvent: () => {} }));
jest.mock('@/services/device/links', () => ({ takeOpeningLink: async () => null, listenToLinks: jest.fn() }));

test('a link that comes just before the line is read is followed once that has ended, and the newest alone', () => {
  jest.useFakeTimers();
  const store = startStore();
  const route = jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'home', name: 'HOME' });
  const opened: string[] = [];
  const actions = {
    gotoManageAddons: () => void opened.push('addons'),
    navigateToTopUpScreen: () => void opened.push('topup'),
  } as Partial<HomeActions> as HomeActions;
  renderHook(() => useDeepLinks({}, { isValid: true, byop: {} }, actions), {
    wrapper: ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>,
  });
  const [[follow]] = jest.mocked(listenToLinks).mock.calls;
  const after = (milliseconds: number, step: () => unknown) => {
    act(() => void jest.advanceTimersByTime(milliseconds));
    act(() => void step());
  };

  after(0, () => follow('tazu://addons'));
  after(10, () => store.dispatch(getProfileAction()));
  // On a slow phone one reading takes a moment to lead to the next.
  after(480, () => store.dispatch(getProfileResponseAction({})));
  after(20, () => store.dispatch(actionGetUsageDetailsRequest()));
  after(2000, () => follow('tazu://topup'));
  expect(opened).toEqual([]);
  after(0, () => store.dispatch(actionGetUsageDetailsResponse({})));
  after(2000, () => {});
  expect(opened).toEqual(['topup']);

  // Whoever has gone on by himself is left there.
  after(0, () => follow('tazu://addons'));
  route.mockReturnValue({ key: 'wallet', name: 'WALLET' });
  after(2000, () => {});
  expect(opened).toEqual(['topup']);

  // He looked at the settings when the link came, and has gone to the home screen since.
  route.mockReturnValue({ key: 'settings', name: 'QUICK_ACCESS_MENU' });
  after(0, () => follow('tazu://topup'));
  route.mockReturnValue({ key: 'home', name: 'HOME_ROUTE' });
  after(2000, () => {});
  expect(opened).toEqual(['topup', 'topup']);
});
