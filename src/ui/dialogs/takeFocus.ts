import { AccessibilityInfo, Keyboard, type ViewInstance } from 'react-native';

/** A screen reader begins with the dialog, and the keyboard of what it covers goes. */
export const takeFocus = (layer: ViewInstance) => {
  Keyboard.dismiss();
  // The phone draws the dialog only after this.
  const timer = setTimeout(() => AccessibilityInfo.sendAccessibilityEvent(layer, 'focus'), 100);
  return () => clearTimeout(timer);
};
