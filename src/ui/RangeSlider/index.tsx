import { memo, type ReactNode, type Ref } from 'react';
import { type LayoutChangeEvent, StyleSheet, View, type ViewProps } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { adjustable } from '../adjustable';
import { LeftToRight } from '../LeftToRight';
import { Followers } from './Followers';
import { getOffset } from './scale';
import { type RangeSliderHandle, useSlider } from './useSlider';

export { Label, Notch, Rail, RailSelected, Thumb, usualParts } from './parts';
export type { RangeSliderHandle };

type Props = ViewProps & {
  ref?: Ref<RangeSliderHandle>;
  min: number;
  max: number;
  /** Above 0; may be a fraction. */
  step: number;
  low?: number;
  high?: number;
  /** One thumb only. */
  disableRange?: boolean;
  /** The label floats below the controls without taking room. */
  floatingLabel?: boolean;
  allowLabelOverflow?: boolean;
  /** At every change, and after every drawing. With one thumb `high` is `max`. */
  onValueChanged?: (low: number, high: number) => void;
  renderThumb: () => ReactNode;
  renderRail: () => ReactNode;
  renderRailSelected: () => ReactNode;
  renderLabel?: (value: number) => ReactNode;
  renderNotch?: (value: number) => ReactNode;
  isEnabled?: boolean;
  /** Not needed: the slider measures itself, and its scale runs from the left in every language. */
  rltDistance?: number;
};

const nothing = () => {};

export const RangeSlider = memo(function RangeSlider({
  ref,
  min,
  max,
  step,
  low: givenLow,
  high: givenHigh,
  disableRange = false,
  floatingLabel = false,
  allowLabelOverflow = false,
  onValueChanged = nothing,
  renderThumb,
  renderRail,
  renderRailSelected,
  renderLabel,
  renderNotch,
  isEnabled = true,
  rltDistance: _rltDistance,
  accessibilityLabel,
  'aria-valuetext': valueText,
  ...rest
}: Props) {
  const slider = useSlider({
    ref,
    min,
    max,
    step,
    low: givenLow,
    high: givenHigh,
    isRange: !disableRange,
    isEnabled,
    onValueChanged,
  });
  const { low, high, scale } = slider;

  const lowStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: getOffset(low.value, scale.value) }],
  }));
  const highStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: getOffset(high.value, scale.value) }],
  }));
  const selectedStyle = useAnimatedStyle(() => {
    const track = scale.value.width - scale.value.thumbWidth;
    const lowOffset = getOffset(low.value, scale.value);
    return disableRange
      ? { left: 0, right: track - lowOffset }
      : { left: lowOffset, right: track - getOffset(high.value, scale.value) };
  });
  const railStyle = useAnimatedStyle(() => ({ marginHorizontal: scale.value.thumbWidth / 2 }));

  const spokenThumb = (thumb: 'low' | 'high') => ({
    ...adjustable(up => slider.step(thumb, up)),
    accessibilityLabel,
    'aria-disabled': !isEnabled,
    'aria-valuemin': min,
    'aria-valuemax': max,
    'aria-valuenow': slider.values[thumb],
    'aria-valuetext': valueText,
  });

  return (
    // Pages dim a slider until they know its limits: see `outOfReach`.
    <View collapsable={false} {...rest}>
      <LeftToRight style={styles.controls} onLayout={event => slider.measure('width', widthOf(event))}>
        <Animated.View style={[styles.rail, railStyle]}>
          {renderRail()}
          <Animated.View style={[styles.selected, selectedStyle]}>{renderRailSelected()}</Animated.View>
        </Animated.View>
        <Animated.View
          {...spokenThumb('low')}
          style={lowStyle}
          onLayout={event => slider.measure('thumbWidth', widthOf(event))}
        >
          {renderThumb()}
        </Animated.View>
        {!disableRange && (
          <Animated.View {...spokenThumb('high')} style={[styles.highThumb, highStyle]}>
            {renderThumb()}
          </Animated.View>
        )}
        {isEnabled && (
          <GestureDetector gesture={slider.gesture} touchAction="pan-y">
            <View collapsable={false} style={StyleSheet.absoluteFill} />
          </GestureDetector>
        )}
      </LeftToRight>
      <Followers
        ref={slider.followers}
        renderLabel={renderLabel}
        renderNotch={renderNotch}
        isFloating={floatingLabel}
        canOverflow={allowLabelOverflow}
        last={slider.last}
        scale={scale}
      />
    </View>
  );
});

const widthOf = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.width;

const styles = StyleSheet.create({
  controls: { flexDirection: 'row', alignItems: 'center' },
  rail: { ...StyleSheet.absoluteFill, flexDirection: 'row', alignItems: 'center' },
  selected: { position: 'absolute' },
  highThumb: { position: 'absolute' },
});
