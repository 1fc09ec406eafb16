import type { StyleProp, TextStyle } from 'react-native';

/** Makes "left" and "right" of a text style mean the start and the end of the line, as phones take them. */
export type WithTextSides = (style: StyleProp<TextStyle>) => StyleProp<TextStyle>;
