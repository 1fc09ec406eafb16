import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DigitGroups } from './DigitGroups';

const onChange = jest.fn();
const groups = (value: string) => (
  <DigitGroups value={value} length={16} onChange={onChange} fieldProps={() => ({ testId: 'box' })} />
);
const draw = (value: string) => {
  render(groups(value));
  return screen.getAllByTestId('box');
};

test('two keys that come before the next drawing both count', () => {
  const [first] = draw('123');
  act(() => {
    fireEvent.changeText(first, '1234');
    fireEvent.changeText(first, '12345');
  });
  expect(onChange).toHaveBeenLastCalledWith('12345', false);
  expect(screen.getByDisplayValue('5')).toBeTruthy();
});

test('a key that comes before the emptied boxes are drawn begins a new code', () => {
  const [first] = draw('1234567812345678');
  screen.rerender(groups(''));
  fireEvent.changeText(first, '12349');
  expect(onChange).toHaveBeenLastCalledWith('9', false);
});

const backspace = { nativeEvent: { key: 'Backspace' }, preventDefault: jest.fn() };

test("a phone's deletion in an empty box takes the digit before it", () => {
  const [first, second] = draw('1234');
  fireEvent(second, 'keyPress', backspace);
  expect(onChange).toHaveBeenLastCalledWith('123', false);
  fireEvent.changeText(first, '1235');
  expect(onChange).toHaveBeenLastCalledWith('1235', false);
});

test('a keyboard that tells of a deletion whenever an empty box gets the cursor deletes nothing', () => {
  const [first, second] = draw('');
  fireEvent(first, 'keyPress', backspace);
  fireEvent.changeText(first, '1234');
  fireEvent(second, 'keyPress', backspace);
  expect(onChange).toHaveBeenLastCalledWith('1234', true);

  // The code was refused, and its boxes come back.
  screen.unmount();
  const [, refused] = draw('12345');
  fireEvent.changeText(refused, '');
  fireEvent(refused, 'keyPress', backspace);
  expect(onChange).toHaveBeenLastCalledWith('1234', false);
});

test('after a paste, a key over the selected digits of another box takes their place', () => {
  const [first, , third, last] = draw('');
  fireEvent.changeText(first, '1111222233334444');
  fireEvent.changeText(third, '5');
  expect(onChange).toHaveBeenLastCalledWith('1111222254444', false);
  fireEvent.changeText(third, '5555');
  fireEvent.changeText(last, '6');
  expect(onChange).toHaveBeenLastCalledWith('1111222255556', false);
});
