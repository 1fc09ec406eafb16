export const clamp = (value: number, lowest: number, highest: number) => {
  'worklet';
  return Math.min(Math.max(value, lowest), highest);
};

/** The value under a point of the controls: `min` plus the nearest whole number of steps, within the bounds. */
export const getValueForPosition = (
  position: number,
  containerWidth: number,
  thumbWidth: number,
  min: number,
  max: number,
  step: number,
) => {
  'worklet';
  if (max === min) return min;
  const share = (position - thumbWidth / 2) / (containerWidth - thumbWidth);
  // Halves go up, also where the division comes out a hair below.
  const steps = Math.round((share * (max - min)) / step + 1e-9);
  return clamp(steps * step + min, min, max);
};

export const isLowCloser = (position: number, lowCentre: number, highCentre: number) => {
  'worklet';
  return Math.abs(position - lowCentre) <= Math.abs(position - highCentre);
};

export type Scale = {
  min: number;
  max: number;
  step: number;
  /** Of the controls row, 0 until measured. */
  width: number;
  thumbWidth: number;
};

/** Points from the left end at which the thumb of a value begins. */
export const getOffset = (value: number, { min, max, width, thumbWidth }: Scale) => {
  'worklet';
  return max === min ? 0 : ((value - min) / (max - min)) * (width - thumbWidth);
};
