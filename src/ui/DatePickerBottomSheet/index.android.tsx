import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useImperativeHandle } from 'react';
import { logError } from '@/services/logger';
import { limitsOf, noonOf, withinLimits } from './days';
import type { DatePickerProps } from './types';

/** Android has a dialog of its own for dates, behind the same handle. */
export function DatePickerBottomSheet({ ref, date, onDateChange, ...given }: DatePickerProps) {
  const limits = limitsOf(given);
  useImperativeHandle(ref, () => ({
    open: () =>
      DateTimePickerAndroid.open({
        ...limits,
        mode: 'date',
        value: withinLimits(noonOf(date ?? new Date()), limits),
        onValueChange: (_, picked) => onDateChange(undefined, picked),
        onError: logError,
      }),
    close: () => void DateTimePickerAndroid.dismiss('date').catch(logError),
  }));
  return null;
}
