import type { Ref } from 'react';
import { Platform, StyleSheet, View, type ViewInstance, type ViewProps } from 'react-native';

/** A box that lays out from left to right in every language: for numbers and scales. */
export const LeftToRight = ({ style, ...rest }: ViewProps & { ref?: Ref<ViewInstance> }) => (
  <View {...rest} {...browserDirection} style={[phoneDirection, style]} />
);

// Phones take the direction from the style, browsers from the element.
const phoneDirection =
  Platform.OS === 'web' ? undefined : StyleSheet.create({ box: { direction: 'ltr' } }).box;
const browserDirection = Platform.OS === 'web' ? ({ dir: 'ltr' } as const) : undefined;
