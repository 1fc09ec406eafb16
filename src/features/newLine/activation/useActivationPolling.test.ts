import { useIsFocused, useNavigation } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { UserProfile } from '@/features/profile/state/profile';
import { AppStorage } from '@/services/storage/AppStorage';
import { servers, tokensFor } from '@/testing/fakeServers';
import { startStore } from '@/testing/startStore';
import type { JourneyType } from '../state/journey';
import { useActivationPolling } from './useActivationPolling';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: jest.fn(),
  useNavigation: jest.fn(),
}));

const navigate = jest.fn();
const setInFront = (isInFront: boolean) => jest.mocked(useIsFocused).mockReturnValue(isInFront);
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

const hold = (journey: JourneyType | 'SIM_SWAP', activationStatus: string | null) => {
  const isSwap = journey === 'SIM_SWAP';
  const profile = { user: 'subscriber' } as UserProfile;
  startStore(isSwap ? { profileReducer: { profile } } : { journeyReducer: { journeyType: journey } });
  servers.gateway = () => [200, { activationStatus }];
  return renderHook(() => useActivationPolling(isSwap ? 'swappedSim' : 'line'));
};

beforeEach(() => {
  jest.useFakeTimers();
  navigate.mockClear();
  jest.mocked(useNavigation).mockReturnValue({ navigate });
  setInFront(true);
  AppStorage.setUserId('newcomer');
  servers.calls = [];
  servers.identity = ({ client_id }) => [200, tokensFor(client_id)];
});
afterEach(() => jest.useRealTimers());

const error = (params: object) => ['ACTIVATION_ERROR_SCREEN', expect.objectContaining(params)];
const saying = (words: string) => error({ errorMsg: expect.stringContaining(words) });

test.each([
  ['QELO_SIM', 'ACTIVATED', ['ACTIVATION_COMPLETED']],
  ['KIVO_MNP', 'KYC_FAILED', saying('your documents')],
  ['KIVO_MNP_QELO_SIM', 'KYC_FAILED', saying('more than 7 SIMs')],
  ['KIVO_MNP_QELO_SIM', 'KIVO_SUBSCRIBER_DEACTIVATION_FAILED', saying('Deactivation Failed')],
  ['KIVO_MNP_QELO_SIM', '21||24', error({ errorCode: '21||24' })],
  ['KIVO_MNP', '24', error({ errorCode: '24' })],
  ['KIVO_MNP', '', undefined],
  ['KIVO_MNP', null, undefined],
  ['JOIN_QELO', '24', undefined],
  ['JOIN_QELO', 'KIVO_SUBSCRIBER_DEACTIVATION_FAILED', undefined],
  ['SIM_SWAP', 'SIM_SWAP', undefined],
  ['SIM_SWAP', 'ACTIVATED', ['ACTIVATION_COMPLETED', { isInAppp: true }]],
  ['SIM_SWAP', null, error({ isInAppp: true, orderType: 'SIM_SWAP' })],
] as const)('in %s the status %j', async (journey, status, opened) => {
  hold(journey, status);
  await pass(14_999);
  expect(servers.calls).toHaveLength(0);
  await pass(1);
  expect(servers.calls).toHaveLength(1);
  expect(navigate.mock.calls[0]).toEqual(opened);
});

test('neither a missing user, a failure nor a visit to another tab ends the wait', async () => {
  AppStorage.setUserId(' ');
  const { rerender } = hold('JOIN_QELO', 'INACTIVE');
  await pass(15_000);
  expect(servers.calls).toHaveLength(0);

  AppStorage.setUserId('newcomer');
  servers.gateway = () => [500];
  await pass(15_000);
  expect(servers.calls).toHaveLength(1);

  for (const [isInFront, calls] of [
    [false, 1],
    [true, 2],
  ] as const) {
    setInFront(isInFront);
    rerender({});
    await pass(15_000);
    expect(servers.calls).toHaveLength(calls);
  }
});
