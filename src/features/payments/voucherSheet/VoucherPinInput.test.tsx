import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { VoucherPinInput } from './VoucherPinInput';

test('two keys that come before the next drawing both count', () => {
  const onAcceptance = jest.fn();
  render(<VoucherPinInput value="123" editable onAcceptance={onAcceptance} />);
  const [first] = screen.getAllByTestId('VoucherInputBoxID');
  act(() => {
    fireEvent.changeText(first, '1234');
    fireEvent.changeText(first, '12345');
  });
  expect(onAcceptance).toHaveBeenLastCalledWith('12345', false);
  expect(screen.getByDisplayValue('5')).toBeTruthy();
});

const backspace = { nativeEvent: { key: 'Backspace' }, preventDefault: jest.fn() };

test("a phone's deletion in an empty box takes the digit before it", () => {
  const onAcceptance = jest.fn();
  render(<VoucherPinInput value="1234" editable onAcceptance={onAcceptance} />);
  const [first, second] = screen.getAllByTestId('VoucherInputBoxID');
  fireEvent(second, 'keyPress', backspace);
  expect(onAcceptance).toHaveBeenLastCalledWith('123', false);
  fireEvent.changeText(first, '1235');
  expect(onAcceptance).toHaveBeenLastCalledWith('1235', false);
});

test('a keyboard that tells of a deletion whenever an empty box gets the cursor deletes nothing', () => {
  const onAcceptance = jest.fn();
  render(<VoucherPinInput value="" editable onAcceptance={onAcceptance} />);
  const [first, second] = screen.getAllByTestId('VoucherInputBoxID');
  fireEvent(first, 'keyPress', backspace);
  fireEvent.changeText(first, '1234');
  fireEvent(second, 'keyPress', backspace);
  expect(onAcceptance).toHaveBeenLastCalledWith('1234', false);
});
