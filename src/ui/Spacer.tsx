import { View } from 'react-native';
import { normalize } from '@/theme/sizes';

type Props = { size?: number; isHorizontal?: boolean };

/** A gap, downwards unless told otherwise. */
export const Spacer = ({ size = 10, isHorizontal = false }: Props) => (
  <View style={isHorizontal ? { width: normalize(size) } : { height: normalize(size) }} />
);
