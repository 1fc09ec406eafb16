import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { Button } from './buttons/Button';
import { TouchableUnderlineText } from './buttons/UnderlinedLinks';
import { isPressAccepted } from './usePressGuard';

test.each([
  ['the first press', 1_700_000_000_000, 0, true],
  ['too soon', 1300, 1000, false],
  ['exactly after the pause', 3000, 1000, false],
  ['after the pause', 3001, 1000, true],
  ['after the clock was set back', 500, 1000, true],
])('%s', (_, now, lastAccepted, isAccepted) => {
  expect(isPressAccepted(now, lastAccepted)).toBe(isAccepted);
});

test('nothing is sent from what was closed or locked, though a busy phone tells of both taps at once', async () => {
  const send = jest.fn();
  const Page = () => {
    const [isOpen, setIsOpen] = useState(true);
    return (
      <>
        <Text onPress={() => setIsOpen(false)}>Close</Text>
        {isOpen && <Button text="Send" onPress={send} />}
        <TouchableUnderlineText textMessage="Change" disabled={!isOpen} onTap={send} />
      </>
    );
  };
  render(<Page />);
  act(() => {
    fireEvent.press(screen.getByText('Close'));
    fireEvent.press(screen.getByText('Send'));
    fireEvent.press(screen.getByText('Change'));
  });
  await act(async () => {});
  expect(send).not.toHaveBeenCalled();
});
