import mockStorage from '@react-native-async-storage/async-storage/jest/async-storage-mock';
import { showAlert } from '@/services/device/alert';
import { choosePhoto } from './choosePhoto';

jest.mock('@react-native-async-storage/async-storage', () => mockStorage);
jest.mock('@/services/device/alert', () => ({ showAlert: jest.fn() }));

const mockAsk = jest.fn(async () => ({ granted: false, status: 'denied', canAskAgain: false }));
jest.mock('expo-camera', () => ({
  Camera: { getCameraPermissionsAsync: mockAsk, requestCameraPermissionsAsync: mockAsk },
}));
jest.mock('expo-image-picker', () => ({ requestCameraPermissionsAsync: mockAsk }));

test('whoever has refused the camera is told the next time where to allow it', async () => {
  await choosePhoto('camera');
  expect(showAlert).not.toHaveBeenCalled();
  await choosePhoto('camera');
  expect(showAlert).toHaveBeenCalledWith('Allow access to camera', expect.anything(), expect.anything());
});
