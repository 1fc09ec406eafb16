import mockStorage from '@react-native-async-storage/async-storage/jest/async-storage-mock';
import { showAlert } from '@/services/device/alert';
import { choosePhoto } from './choosePhoto';

jest.mock('@react-native-async-storage/async-storage', () => mockStorage);
// Whoever is asked presses "Cancel", the first button.
jest.mock('@/services/device/alert', () => ({ showAlert: jest.fn((_, __, [cancel]) => cancel.onPress?.()) }));

const mockAsk = jest.fn();
jest.mock('expo-camera', () => ({
  Camera: { getCameraPermissionsAsync: mockAsk, requestCameraPermissionsAsync: mockAsk },
}));
jest.mock('expo-image-picker', () => ({
  getCameraPermissionsAsync: mockAsk,
  requestCameraPermissionsAsync: mockAsk,
}));

test('whoever has refused the camera is told where to allow it once the phone asks no more', async () => {
  const titles = () => jest.mocked(showAlert).mock.calls.map(([title]) => title);
  const refuse = (canAskAgain: boolean) => {
    mockAsk.mockResolvedValue({ granted: false, status: 'denied', canAskAgain });
    return choosePhoto('camera');
  };
  // The first time the phone has just asked, the second time the app has.
  await refuse(false);
  await refuse(true);
  expect(titles()).not.toContain('Allow access to camera');
  await refuse(false);
  expect(titles()).toContain('Allow access to camera');
});
