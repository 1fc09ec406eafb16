import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Keyboard, Text } from 'react-native';
import { Dialog } from './Dialog';
import { DialogHost } from './DialogHost';

const App = ({ isOpen }: { isOpen: boolean }) => (
  <DialogHost>
    <Text>open</Text>
    <Dialog visible={isOpen} name="Form">
      <Text>content</Text>
    </Dialog>
  </DialogHost>
);

const opener = () => screen.getByText('open', { includeHiddenElements: true });
const layOut = () =>
  screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && props.onLayout).forEach(view =>
    view.props.onLayout(),
  );

test('screen readers enter a dialog, and return to what was pressed before', () => {
  const send = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockImplementation();
  const pressed = { isConnected: true };
  const drawn = render(<App isOpen={false} />);
  layOut();
  expect(send).not.toHaveBeenCalled();

  fireEvent(opener(), 'touchStartCapture', { target: pressed });
  drawn.rerender(<App isOpen />);
  expect(screen.queryByText('open')).toBeNull();
  expect(screen.getByLabelText('Form')).toBeTruthy();
  layOut();
  expect(send).toHaveBeenCalledTimes(1);
  expect(send).not.toHaveBeenCalledWith(pressed, 'focus');

  drawn.rerender(<App isOpen={false} />);
  layOut();
  expect(send).toHaveBeenLastCalledWith(pressed, 'focus');
});

test('keys that lead out of a dialog are led back, and no keyboard opens under it', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  render(<App isOpen />);
  const eager = () =>
    screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && props.hasTVPreferredFocus);
  expect(eager()).toHaveLength(0);
  act(() => fireEvent(opener(), 'focus', { target: {} }));
  const [first] = eager();
  expect(first).toBeTruthy();
  act(() => fireEvent(opener(), 'focus', { target: {} }));
  expect(eager()).toHaveLength(1);
  expect(eager()[0]).not.toBe(first);

  dismiss.mockClear();
  fireEvent(opener(), 'focus', { target: null });
  expect(dismiss).toHaveBeenCalledTimes(1);
});
