import type { ComponentProps } from 'react';
import { Label, RangeSlider, usualParts } from '@/ui/RangeSlider';

type Props = Pick<ComponentProps<typeof RangeSlider>, 'min' | 'max' | 'isEnabled' | 'style' | 'testID'> & {
  name: string;
  /** The amount at the thumb, with its unit. */
  label: string;
  onPosition: (position: number) => void;
};

/** A slider with one thumb that moves by whole positions, and says the amount beneath it. */
export const AmountSlider = ({ name, label, onPosition, ...slider }: Props) => (
  <RangeSlider
    {...slider}
    step={1}
    disableRange
    floatingLabel
    accessibilityLabel={name}
    aria-valuetext={label}
    onValueChanged={onPosition}
    {...usualParts}
    renderLabel={() => <Label text={label} />}
  />
);
