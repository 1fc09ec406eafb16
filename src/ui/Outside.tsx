import { StyleSheet, View } from 'react-native';

/** Takes the presses beside an open sheet or list. Keyboards and screen readers have other ways to close it. */
export const Outside = ({ onPress }: { onPress: () => void }) => (
  <View
    testID="Outside"
    style={StyleSheet.absoluteFill}
    onStartShouldSetResponder={() => true}
    onResponderRelease={onPress}
  />
);
