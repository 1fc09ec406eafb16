import { Keyboard, View, type ViewProps } from 'react-native';

/** An area in which a tap beside the fields closes the keyboard. It is no control for a screen reader. */
export const KeyboardCloser = (props: ViewProps) => (
  <View
    {...props}
    onStartShouldSetResponder={() => Keyboard.isVisible()}
    onResponderRelease={Keyboard.dismiss}
  />
);
