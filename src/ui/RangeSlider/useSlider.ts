import { type Ref, useImperativeHandle, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { FollowersHandle, Last } from './Followers';
import { clamp, getOffset, getValueForPosition, isLowCloser, type Scale } from './scale';

/** Points that a finger may stray before it means to go somewhere. */
const STRAY = 6;
const LONGEST_TAP = 5000;

export type RangeSliderHandle = {
  /** Moves the low value by one step, up unless told otherwise. */
  step: (up?: boolean) => void;
  /** Sets the low value, also beyond the present bounds: the next drawing brings it into its own. */
  reset: (value?: number) => void;
};

type Options = {
  ref?: Ref<RangeSliderHandle>;
  min: number;
  max: number;
  step: number;
  low?: number;
  high?: number;
  isRange: boolean;
  isEnabled: boolean;
  onValueChanged: (low: number, high: number) => void;
};

/**
 * The slider's values. They live outside the drawing state: a finger moves the thumbs without a redraw,
 * and each new value is reported once. Every drawing ends in a report, on which callers rely.
 */
export function useSlider({ ref, min, max, step, isRange, isEnabled, onValueChanged, ...given }: Options) {
  const values = useRef({ low: given.low ?? min, high: given.high ?? max });
  const widths = useRef({ width: 0, thumbWidth: 0 });
  const isTouched = useRef(false);
  const followers = useRef<FollowersHandle>(null);
  const [, drawAgain] = useState(0);

  const low = useSharedValue(min);
  const high = useSharedValue(max);
  const scale = useSharedValue<Scale>({ min, max, step, width: 0, thumbWidth: 0 });
  const last = useSharedValue<Last>({ value: 0, position: 0 });
  const isLow = useSharedValue(true);

  const placeThumbs = () => {
    if (!widths.current.width || !widths.current.thumbWidth) return;
    scale.value = { min, max, step, ...widths.current };
    // During a touch the thumb is already further than the reports.
    if (!isTouched.current) {
      low.value = values.current.low;
      high.value = values.current.high;
    }
    onValueChanged(values.current.low, values.current.high);
  };

  useLayoutEffect(() => {
    values.current = {
      low: clamp(given.low ?? values.current.low, min, max),
      high: clamp(isRange ? (given.high ?? values.current.high) : max, min, max),
    };
    placeThumbs();
  });

  const measure = (part: 'width' | 'thumbWidth', points: number) => {
    if (widths.current[part] === points) return;
    widths.current[part] = points;
    if (part === 'thumbWidth') drawAgain(points);
    else placeThumbs();
  };

  const set = (thumb: 'low' | 'high', value: number, offset: number) => {
    values.current[thumb] = value;
    placeThumbs();
    last.value = { value, position: offset + widths.current.thumbWidth / 2 };
    followers.current?.setValue(value);
  };
  const stepThumb = (thumb: 'low' | 'high', up = true) => {
    if (!isEnabled || max === min) return;
    const { low, high } = values.current;
    const wanted = values.current[thumb] + (up ? step : -step);
    const value = thumb === 'low' ? clamp(wanted, min, high) : clamp(wanted, low, max);
    set(thumb, value, getOffset(value, { min, max, step, ...widths.current }));
  };
  useImperativeHandle(ref, () => ({
    step: up => stepThumb('low', up),
    reset: (value = 0) => set('low', value, value),
  }));

  // The gesture outlives many drawings and always reports to the latest.
  const latest = useRef({ onValueChanged });
  useLayoutEffect(() => {
    latest.current = { onValueChanged };
  });

  const gesture = useMemo(() => {
    const touched = (isDown: boolean) => {
      isTouched.current = isDown;
    };
    const moved = (value: number, isLowThumb: boolean) => {
      values.current[isLowThumb ? 'low' : 'high'] = value;
      latest.current.onValueChanged(values.current.low, values.current.high);
      followers.current?.setValue(value);
    };
    const moveTo = (x: number) => {
      'worklet';
      const { min, max, step, width, thumbWidth } = scale.value;
      const wanted = getValueForPosition(x, width, thumbWidth, min, max, step);
      const thumb = isLow.value ? low : high;
      const value = isLow.value ? clamp(wanted, min, high.value) : clamp(wanted, low.value, max);
      if (value === last.value.value && value === thumb.value) return;
      thumb.value = value;
      last.value = { value, position: getOffset(value, scale.value) + thumbWidth / 2 };
      scheduleOnRN(moved, value, isLow.value);
    };
    const chooseThumb = (x: number) => {
      'worklet';
      const half = scale.value.thumbWidth / 2;
      const lowCentre = getOffset(low.value, scale.value) + half;
      const highCentre = getOffset(high.value, scale.value) + half;
      isLow.value = !isRange || isLowCloser(x, lowCentre, highCentre);
    };
    // A finger that goes up or down scrolls the page.
    const drag = Gesture.Pan()
      .activeOffsetX([-STRAY, STRAY])
      .failOffsetY([-STRAY, STRAY])
      .maxPointers(1)
      .onBegin(({ x }) => chooseThumb(x))
      .onStart(() => scheduleOnRN(touched, true))
      .onUpdate(({ x }) => moveTo(x))
      .onFinalize(() => scheduleOnRN(touched, false));
    const tap = Gesture.Tap()
      .maxDistance(STRAY)
      .maxDuration(LONGEST_TAP)
      .onEnd(({ x }) => moveTo(x));
    return Gesture.Race(drag, tap);
  }, [isRange, high, isLow, last, low, scale]);

  return { gesture, followers, measure, step: stepThumb, values: values.current, low, high, scale, last };
}
