import { type ChangeEvent, createElement, type KeyboardEvent, useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { dateLibrary } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import { BOX_BORDER_COLOR, COLOR_ERROR_TEXT } from '@/theme/colors';
import { cssFont } from '@/theme/cssFont';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';
import type { DateInputProps } from './types';

export const SHEET_HEIGHT = 180;

const LATEST = new Date(9999, 11, 31);

const asValue = (date: Date) => dateLibrary(date).locale('en').format('YYYY-MM-DD');

/** The browser's own field. Its limits hold in its calendar only: any date can be typed. */
export function DateInput({ value, minimumDate, maximumDate = LATEST, ...on }: DateInputProps) {
  const [error, setError] = useState('');
  const errorId = useId();

  const change = ({ target: { validity, value: typed } }: ChangeEvent<HTMLInputElement>) => {
    const tell = (key: 'date_picker_too_late' | 'date_picker_too_early', limit: Date) =>
      setError(formate(strings(key), dateLibrary(limit).format('DD MMM YYYY')));
    if (validity.rangeOverflow) tell('date_picker_too_late', maximumDate);
    else if (validity.rangeUnderflow) tell('date_picker_too_early', minimumDate);
    else setError('');
    on.onChange(validity.valid ? dateLibrary(typed).toDate() : undefined);
  };

  return (
    <View style={styles.box}>
      {createElement('input', {
        type: 'date',
        required: true,
        defaultValue: asValue(value),
        min: asValue(minimumDate),
        max: asValue(maximumDate),
        'data-testid': 'datePickerInput',
        'aria-label': strings('date_picker_title'),
        'aria-invalid': !!error,
        'aria-describedby': errorId,
        onChange: change,
        onKeyDown: ({ key }: KeyboardEvent) => key === 'Enter' && on.onSubmit(),
        style: { ...field, font: cssFont(18) },
      })}
      <AppText id={errorId} aria-live="polite" style={styles.error}>
        {error}
      </AppText>
    </View>
  );
}

const field = {
  padding: 12,
  border: `1px solid ${BOX_BORDER_COLOR}`,
  borderRadius: 8,
};

const styles = StyleSheet.create({
  box: { padding: normalize(20), gap: 8 },
  error: { fontFamily: Gilroy.Semibold, fontSize: normalize(13), color: COLOR_ERROR_TEXT, textAlign: 'left' },
});
