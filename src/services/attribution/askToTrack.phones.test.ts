import { AppState } from 'react-native';
import { getContext } from '../analytics/client';
import { isIos } from '../device/platform';
import { settings } from '../settings';
import { askToTrack, startAttribution } from '.';

const mockAsk = jest.fn();
jest.mock('expo-tracking-transparency', () => ({
  requestTrackingPermissionsAsync: mockAsk,
  getAdvertisingIdAsync: async () => null,
}));

test('an iPhone that was busy when the app asked whether it may track is asked again', async () => {
  settings.attribution.address = 'https://attribution.example.com';
  globalThis.fetch = async () => ({ ok: true, json: async () => ({ adid: 'adid-1' }) }) as Response;
  const follow = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove: () => {} });
  mockAsk.mockResolvedValueOnce({ status: 'undetermined', granted: false });
  mockAsk.mockResolvedValue({ status: 'granted', granted: true });

  startAttribution();
  const asking = askToTrack();
  await jest.requireActual('node:timers/promises').setImmediate();
  follow.mock.calls.forEach(([, tell]) => tell('active'));
  await asking;
  expect(mockAsk).toHaveBeenCalledTimes(isIos ? 2 : 0);
  expect((await getContext()).device.advertisingId).toBe(isIos ? 'adid-1' : undefined);
});
