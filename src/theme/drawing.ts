import { createElement, type ComponentType } from 'react';
import { Platform, type ColorValue, type ViewProps } from 'react-native';

type DrawingProps = ViewProps & {
  /** Without a width and a height a drawing has its natural size. */
  width?: number | string;
  height?: number | string;
  opacity?: number;
  /** For the drawings that are of one colour. */
  color?: ColorValue;
  stroke?: ColorValue;
  fill?: ColorValue;
};
export type Drawing = ComponentType<DrawingProps>;

// The drawing layer hands these on as they are, and a browser knows other names for them.
const spoken = Platform.select<ViewProps>({ web: { role: 'img' }, default: { accessible: true } });
const silent = Platform.select<ViewProps>({
  web: { 'aria-hidden': true },
  default: { accessibilityElementsHidden: true, importantForAccessibility: 'no-hide-descendants' },
});

/** `normalize` can answer less than nothing for a very small size. */
const length = (value: number | string) => (typeof value === 'number' ? Math.max(0, value) : value);

/**
 * The file is loaded when it is first drawn, so that start-up does not pay for 250 of them.
 * Screen readers pass over a drawing unless it is `accessible`.
 */
export function drawing(load: () => { default: Drawing }): Drawing {
  return function Drawing({ accessible, width, height, ...props }) {
    return createElement(load().default, {
      ...props,
      ...(width !== undefined && { width: length(width) }),
      ...(height !== undefined && { height: length(height) }),
      ...(accessible ? spoken : silent),
    });
  };
}
