import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { servers } from '@/testing/fakeServers';
import { setOnline, signedIn, startStore } from '@/testing/startStore';
import { getKYCDetailResponse, type KycRecord } from '../state/kyc';
import { useVerification } from './useVerification';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const PENDING = { personalDetailsVerificationStatus: 'INPROGRESS' };
const ACCEPTED = { personalDetailsVerificationStatus: 'ACCEPTED' };

const onAccepted = jest.fn();
const pass = async (seconds: number) => {
  for (let left = seconds; left >= 0; left -= 10)
    await act(() => jest.advanceTimersByTimeAsync(left ? 10_000 : 0));
};

const open = async (answer: KycRecord, kycResponse: KycRecord | null = null) => {
  const store = startStore({ ...signedIn, kycReducer: { kycResponse } });
  servers.gateway = () => [200, answer];
  const wrapper = ({ children }: { children: ReactNode }) =>
    createElement(Provider, { store } as any, children);
  const screen = await renderHook(() => useVerification(onAccepted), { wrapper });
  await pass(0);
  return { ...screen, store };
};

beforeEach(() => {
  jest.useFakeTimers();
  onAccepted.mockClear();
  servers.calls = [];
});
afterEach(() => jest.useRealTimers());

test('it asks ten times in half minutes, once more at once, then every two minutes until it is closed', async () => {
  const { result, unmount } = await open(PENDING);
  const progress = () => [servers.calls.length, result.current.isOverdue];
  servers.gateway = () => [500];
  await pass(260);
  expect(progress()).toEqual([9, false]);
  await pass(10);
  expect(progress()).toEqual([11, true]);
  await pass(110);
  expect(progress()).toEqual([11, true]);
  await pass(10);
  expect(progress()).toEqual([12, true]);
  await unmount();
  await pass(240);
  expect(servers.calls).toHaveLength(12);
});

test('a round without a network is followed by the next', async () => {
  await open(PENDING);
  setOnline(false);
  await pass(30);
  setOnline(true);
  servers.gateway = () => [200, ACCEPTED];
  await pass(30);
  expect(onAccepted).toHaveBeenCalledTimes(1);
});

test('an acceptance that is there already leads on once, however many follow', async () => {
  const { store } = await open(ACCEPTED, ACCEPTED);
  await act(
    () => void store.dispatch(getKYCDetailResponse({ response: { ...ACCEPTED }, shouldDisable: false })),
  );
  await pass(60);
  expect(onAccepted).toHaveBeenCalledTimes(1);
});

test.each([
  [3, 'correctable'],
  [2, 'final'],
  [undefined, 'final'],
])('a rejection at count %s is %s, and ends the asking', async (mnpVerificationCount, verdict) => {
  const { result } = await open({ personalDetailsVerificationStatus: 'REJECTED', mnpVerificationCount });
  await pass(60);
  expect([result.current.verdict, servers.calls.length]).toEqual([verdict, 1]);
});
