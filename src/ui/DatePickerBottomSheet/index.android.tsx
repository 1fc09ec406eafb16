import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useImperativeHandle } from 'react';
import { logError } from '@/services/logger';
import type { DatePickerProps } from './types';
import { withinLimits } from './withinLimits';

/** Android has a dialog of its own for dates, behind the same handle. */
export function DatePickerBottomSheet({
  ref,
  date,
  onDateChange,
  minimumDate,
  maximumDate,
}: DatePickerProps) {
  const limits = { minimumDate, maximumDate };
  useImperativeHandle(ref, () => ({
    open: () =>
      DateTimePickerAndroid.open({
        ...limits,
        mode: 'date',
        value: withinLimits(date ?? new Date(), limits),
        onValueChange: (_, picked) => onDateChange(undefined, picked),
        onError: logError,
      }),
    close: () => void DateTimePickerAndroid.dismiss('date').catch(logError),
  }));
  return null;
}
