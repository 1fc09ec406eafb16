import type { Ref } from 'react';
import type { SheetHandle } from '../sheets/Sheet';

export type Limits = { minimumDate?: Date; maximumDate?: Date };

export type DatePickerProps = Limits & {
  ref?: Ref<SheetHandle>;
  /** Where the picker starts: today, or the nearest limit. */
  date?: Date;
  /** A spinner then reports each date that it shows, not only the one at "Done". */
  countsEachTurn?: boolean;
  /** Only for a date that was confirmed: a dismissal chooses nothing. */
  onDateChange: (event: undefined, date: Date) => void;
};

export type DateInputProps = {
  value: Date;
  minimumDate: Date;
  maximumDate?: Date;
  /** Gets nothing while what is typed is no date within the limits. */
  onChange: (date?: Date) => void;
  onSubmit: () => void;
};
