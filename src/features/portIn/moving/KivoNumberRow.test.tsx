import { fireEvent, render, screen } from '@testing-library/react-native';
import { KivoNumberRow } from './KivoNumberRow';
import { noNumber, split } from './typedNumber';

test("a phone's deletion in the empty field takes the digit before it", () => {
  const onChange = jest.fn();
  render(<KivoNumberRow number={split('7')} onChange={onChange} />);
  const event = { nativeEvent: { key: 'Backspace' }, preventDefault: jest.fn() };
  fireEvent(screen.getByTestId('kivoNumberDigitsId'), 'keyPress', event);
  expect(onChange).toHaveBeenCalledWith(noNumber);
});
