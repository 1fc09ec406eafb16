import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Rect } from 'react-native-svg';
import {
  HOME_BACKGROUND_COLOR,
  HOME_SCREEN_GRADIENT_END_COLOR,
  HOME_SCREEN_GRADIENT_START_COLOR,
} from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Gradient } from './Gradient';

type Props = {
  /** Percent. Above 100 is cut, below 0 or not a number is none. */
  progress: number;
  startGradientColor?: string;
  endGradientColor?: string;
  height?: number;
};

/** A bar that fills in the reading direction; inside `LeftToRight` always from the left. */
export function LinearGradientProgress({
  progress,
  startGradientColor = HOME_SCREEN_GRADIENT_END_COLOR,
  endGradientColor = HOME_SCREEN_GRADIENT_START_COLOR,
  height = normalize(12),
}: Props) {
  const gradient = `${useId()}Gradient`;
  const filled = progress > 0 ? progress : 0;
  return (
    <View style={[styles.track, { height, borderRadius: height / 2 }]}>
      <View style={{ width: `${filled}%` }}>
        <Svg width="100%" height={height} aria-hidden>
          <Gradient id={gradient} colors={[startGradientColor, endGradientColor]} />
          <Rect width="100%" height={height} rx={height / 2} ry={height / 2} fill={`url(#${gradient})`} />
        </Svg>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    alignSelf: 'stretch',
    alignItems: 'flex-start',
    overflow: 'hidden',
    backgroundColor: HOME_BACKGROUND_COLOR,
  },
});
