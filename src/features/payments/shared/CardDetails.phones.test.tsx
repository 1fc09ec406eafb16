import { fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { CardDetails } from './CardDetails';
import { useCardForm } from './useCardForm';

const Form = () => <CardDetails {...useCardForm().fields} />;

test('a screen reader says what is wrong with a card number when its field is left, not after the first key', () => {
  const say = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockImplementation();
  render(<Form />);
  const number = screen.getByTestId('cdCardNumberId');
  fireEvent(number, 'focus');
  fireEvent.changeText(number, '4');
  expect(screen.getByText(/16 digit/)).toBeTruthy();
  expect(say).not.toHaveBeenCalled();

  fireEvent(number, 'blur');
  expect(say).toHaveBeenCalledTimes(1);
});
