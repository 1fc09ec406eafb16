import { fireEvent, render, screen } from '@testing-library/react-native';
import { KivoNumberRow } from './KivoNumberRow';
import { noNumber, split } from './typedNumber';

const onChange = jest.fn();
const drawn = (digits: string) => <KivoNumberRow number={split(digits)} onChange={onChange} />;
const deleteIn = (field: 'Prefix' | 'Digits') => {
  const event = { nativeEvent: { key: 'Backspace' }, preventDefault: jest.fn() };
  fireEvent(screen.getByTestId(`kivoNumber${field}Id`), 'keyPress', event);
};

test("a phone's deletion in the empty field takes the digit before it", () => {
  render(drawn('7'));
  deleteIn('Digits');
  expect(onChange).toHaveBeenLastCalledWith(noNumber);
});

test('a keyboard that tells of a deletion whenever an empty field gets the cursor deletes nothing', () => {
  const row = render(drawn(''));
  deleteIn('Prefix');
  fireEvent.changeText(screen.getByTestId('kivoNumberPrefixId'), '7');
  row.rerender(drawn('7'));
  deleteIn('Digits');
  expect(onChange).toHaveBeenLastCalledWith(split('7'));
});
