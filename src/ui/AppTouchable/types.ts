import type { TouchableOpacityProps } from 'react-native';

export type AppTouchableProps = TouchableOpacityProps;
