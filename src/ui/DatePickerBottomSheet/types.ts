import type { Ref } from 'react';
import type { SheetHandle } from '../sheets/Sheet';

export type Limits = { minimumDate?: Date; maximumDate?: Date };

export type DatePickerProps = Limits & {
  ref?: Ref<SheetHandle>;
  /** Where the picker starts: today, or the nearest limit. */
  date?: Date;
  /** Only for a date that was confirmed: a dismissal chooses nothing. */
  onDateChange: (event: undefined, date: Date) => void;
};

export type DateInputProps = Limits & {
  value: Date;
  /** Gets nothing while what is typed is no date within the limits. */
  onChange: (date?: Date) => void;
  onSubmit: () => void;
};
