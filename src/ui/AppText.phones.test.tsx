import { render } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { LabelledTextInput } from './inputs/LabelledTextInput';

test('a screen reader says an error when it appears, and when it changes', () => {
  const say = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockImplementation();
  const { rerender } = render(<LabelledTextInput label="Name" error="Too short" />);
  expect(say).not.toHaveBeenCalled();

  rerender(<LabelledTextInput label="Name" error="Too short" isError />);
  rerender(<LabelledTextInput label="Name" error="Too short" isError value="A" />);
  rerender(<LabelledTextInput label="Name" error="Only letters" isError />);
  expect(say.mock.calls.map(([text]) => text)).toEqual(['Too short', 'Only letters']);
});
