import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { dateLibrary } from '@/services/format/dates';
import { DialogHost } from '../dialogs/DialogHost';
import { GestureRoot } from '../gestures';
import type { SheetHandle } from '../sheets/Sheet';
import { DatePickerBottomSheet as AndroidDialog } from './index.android';
import { DatePickerBottomSheet as Wheels } from '.';

const LIMIT = new Date(2005, 2, 21);
const BIRTHDAY = new Date(1990, 6, 1);

/** The day that a phone's picker shows for a date, whether its clock is behind that of the scripts or ahead. */
const inPicker = (date?: Date) => {
  const days = [-2, 2].map(hours => dateLibrary(date).add(hours, 'hours').format('YYYY-MM-DD'));
  return [...new Set(days)].join(' or ');
};

// The sheet's motion would end between two steps of a test.
jest.useFakeTimers();

const open = (Picker: typeof Wheels | typeof AndroidDialog) => {
  const [picker, onDateChange] = [createRef<SheetHandle>(), jest.fn()];
  render(
    <DialogHost>
      <Picker ref={picker} maximumDate={LIMIT} onDateChange={onDateChange} />
    </DialogHost>,
    { wrapper: GestureRoot },
  );
  act(() => picker.current?.open());
  return onDateChange;
};

test('the wheels start within the limit, and hand their date over only on "Done"', async () => {
  const onDateChange = open(Wheels);
  const wheels = screen.UNSAFE_getByType(DateTimePicker);
  expect(inPicker(wheels.props.value)).toBe('2005-03-21');
  fireEvent(wheels, 'valueChange', {}, BIRTHDAY);
  expect(onDateChange).not.toHaveBeenCalled();
  await act(async () => fireEvent.press(screen.getByTestId('datePickerDone')));
  expect(onDateChange).toHaveBeenCalledWith(undefined, BIRTHDAY);
});

test("Android's dialog starts within the limit, and hands over what is set", () => {
  const dialog = jest.spyOn(DateTimePickerAndroid, 'open').mockImplementation();
  const onDateChange = open(AndroidDialog);
  const [{ value, minimumDate, maximumDate, onValueChange }] = dialog.mock.calls[0];
  expect([value, minimumDate, maximumDate].map(inPicker)).toEqual(['2005-03-21', '1900-01-01', '2005-03-21']);
  onValueChange?.({} as never, BIRTHDAY);
  expect(onDateChange).toHaveBeenCalledWith(undefined, BIRTHDAY);
});
