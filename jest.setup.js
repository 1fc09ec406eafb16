/* global jest */
// What only a phone has.
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
// The map is a box with the props of its kit: `fireEvent(screen.getByTestId('mapKit'), 'rest', point)` drags it.
jest.mock('./src/ui/map/Kit', () => ({
  Kit: props => require('react').createElement('View', { ...props, testID: 'mapKit' }),
}));

// Animations need the phone's own threads: in tests a value simply takes its end.
jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('react-native-reanimated', () => ({
  ...require('react-native-reanimated/mock'),
  // The gesture kit would listen to these values, which tell of no change.
  isSharedValue: () => false,
}));

// These kits look for their part of the phone as soon as they are loaded.
jest.mock('react-native-webview', () => ({ WebView: () => null }));
