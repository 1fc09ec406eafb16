import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { normalize } from '@/theme/sizes';
import { LeftToRight } from '../LeftToRight';
import { clamp, type Scale } from './scale';

/** The last value that a touch or the handle produced, and the centre of its thumb. */
export type Last = { value: number; position: number };

export type FollowersHandle = { setValue: (value: number) => void };

type Render = (value: number) => ReactNode;

type Props = {
  ref: Ref<FollowersHandle>;
  renderLabel?: Render;
  renderNotch?: Render;
  isFloating: boolean;
  canOverflow: boolean;
  last: SharedValue<Last>;
  scale: SharedValue<Scale>;
};

/** The notch and the label, which follow the thumb below the controls. */
export function Followers({ ref, renderLabel, renderNotch, isFloating, ...place }: Props) {
  const [value, setValue] = useState(0);
  useImperativeHandle(ref, () => ({ setValue }), []);
  return (
    <LeftToRight style={isFloating ? styles.floating : undefined} pointerEvents="none">
      {renderNotch && <Follower {...place}>{renderNotch(value)}</Follower>}
      {renderLabel && <Follower {...place}>{renderLabel(value)}</Follower>}
    </LeftToRight>
  );
}

type FollowerProps = Pick<Props, 'canOverflow' | 'last' | 'scale'> & { children: ReactNode };

function Follower({ canOverflow, last, scale, children }: FollowerProps) {
  const width = useSharedValue(0);
  const style = useAnimatedStyle(() => {
    const { value, position } = last.value;
    // Before the first touch, and at nothing, it stands near the left end.
    const offset = (value === 0 ? START : position) - width.value / 2;
    const farthest = value === 0 ? offset : Math.max(0, scale.value.width - width.value);
    return { transform: [{ translateX: canOverflow ? offset : clamp(offset, 0, Math.max(0, farthest)) }] };
  });
  return (
    <Animated.View style={[styles.follower, style]}>
      <View
        onLayout={({ nativeEvent }) => {
          width.value = nativeEvent.layout.width;
        }}
      >
        {children}
      </View>
    </Animated.View>
  );
}

const START = normalize(12);

const styles = StyleSheet.create({
  floating: { position: 'absolute', top: normalize(28), left: 0, right: 0 },
  follower: { alignSelf: 'flex-start' },
});
