import { fireEvent, render, screen } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import { VoucherPinInput } from './VoucherPinInput';

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));

test('a PIN that was pasted does not stay on the clipboard, and typing leaves that alone', () => {
  const onAcceptance = jest.fn();
  render(<VoucherPinInput value="" editable onAcceptance={onAcceptance} />);
  const [first] = screen.getAllByTestId('VoucherInputBoxID');
  fireEvent.changeText(first, '1');
  expect(setStringAsync).not.toHaveBeenCalled();
  fireEvent.changeText(first, '11234-5678-1234-5678');
  expect(setStringAsync).toHaveBeenCalledWith('');
  expect(onAcceptance).toHaveBeenLastCalledWith('1234567812345678', true);
});
