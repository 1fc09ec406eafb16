import DateTimePicker from '@react-native-community/datetimepicker';
import { StyleSheet } from 'react-native';
import { getCustomLocale } from '@/i18n/locale';
import type { DateInputProps } from './types';

/** The buttons, the wheels, and room for the bar at the foot of the phone. */
export const SHEET_HEIGHT = 290;

export const DateInput = ({ value, minimumDate, maximumDate, onChange }: DateInputProps) => (
  <DateTimePicker
    mode="date"
    display="spinner"
    themeVariant="light"
    locale={getCustomLocale()}
    value={value}
    minimumDate={minimumDate}
    maximumDate={maximumDate}
    onValueChange={(_, picked) => onChange(picked)}
    style={styles.wheels}
  />
);

const styles = StyleSheet.create({ wheels: { alignSelf: 'center' } });
