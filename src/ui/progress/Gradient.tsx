import type { ComponentType, ReactNode } from 'react';
import { Defs, LinearGradient, Stop } from 'react-native-svg';

type Point = { x: number | string; y: number | string };

type Props = {
  /** Taken from `useId`: in a browser all drawings of the page share their ids. */
  id: string;
  /** First to last, at equal distances. */
  colors: string[];
  /** In the drawing's own units. Without them the gradient runs from the left edge of a shape to its right. */
  from?: Point;
  to?: Point;
};

// The browser's types of this element leave out that it has children.
const Definitions = Defs as unknown as ComponentType<{ children: ReactNode }>;

/** Colours for the line or the filling of a shape, which names them as `url(#id)`. */
export const Gradient = ({ id, colors, from, to }: Props) => (
  <Definitions>
    <LinearGradient
      id={id}
      {...(from && to && { gradientUnits: 'userSpaceOnUse', x1: from.x, y1: from.y, x2: to.x, y2: to.y })}
    >
      {colors.map((color, index) => (
        <Stop key={index} offset={index / Math.max(1, colors.length - 1)} stopColor={color} stopOpacity={1} />
      ))}
    </LinearGradient>
  </Definitions>
);
