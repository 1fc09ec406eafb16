// What a phone does by itself, and the toolkit's stand-ins for tests don't.

/** Whoever listens is told at once that there is a network. */
jest.mock('@react-native-community/netinfo', () => ({
  ...require('@react-native-community/netinfo/jest/netinfo-mock'),
  addEventListener: jest.fn((listener: (state: object) => void) => {
    listener({ isConnected: true });
    return () => {};
  }),
}));

/** An empty address book that may be read. */
jest.mock('expo-contacts', () => {
  const granted = async () => ({ granted: true, status: 'granted' });
  return {
    getPermissionsAsync: granted,
    requestPermissionsAsync: granted,
    ContactField: {},
    Contact: { getAllDetails: async () => [] },
  };
});

jest.mock('expo-tracking-transparency', () => {
  const granted = async () => ({ granted: true, status: 'granted' });
  return {
    getTrackingPermissionsAsync: granted,
    requestTrackingPermissionsAsync: granted,
    getAdvertisingIdAsync: async () => null,
  };
});

// Android's side of the date picker looks for its native module as soon as it is loaded.
jest.mock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: 'DateTimePicker',
  DateTimePickerAndroid: { open: () => {}, dismiss: async () => true },
}));

jest.mock('expo-location', () => {
  const granted = async () => ({ granted: true, status: 'granted', canAskAgain: true });
  return {
    Accuracy: {},
    hasServicesEnabledAsync: async () => true,
    getForegroundPermissionsAsync: granted,
    requestForegroundPermissionsAsync: granted,
    getCurrentPositionAsync: async () => ({ coords: { latitude: 33.3139, longitude: 44.3779 } }),
    watchPositionAsync: async () => ({ remove: () => {} }),
  };
});

jest.mock('expo-camera', () => {
  const granted = async () => ({ granted: true, status: 'granted' });
  return {
    CameraView: 'CameraView',
    Camera: { getCameraPermissionsAsync: granted, requestCameraPermissionsAsync: granted },
  };
});

jest.mock('expo-notifications', () => ({
  requestPermissionsAsync: async () => ({ granted: true }),
  getDevicePushTokenAsync: async () => ({ data: 'push-token' }),
}));
