import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Keyboard, Text } from 'react-native';
import { Dialog } from './Dialog';
import { DialogHost } from './DialogHost';

const App = ({ isOpen, isBusy = false }: { isOpen: boolean; isBusy?: boolean }) => (
  <DialogHost>
    <Text>open</Text>
    <Dialog visible={isOpen} name="Form">
      <Text>content</Text>
    </Dialog>
    <Dialog visible={isBusy} kind="loader" />
  </DialogHost>
);

const opener = () => screen.getByText('open', { includeHiddenElements: true });
const views = () => screen.UNSAFE_root.findAll(({ type }) => typeof type === 'string');
const layOut = () => views().forEach(({ props }) => props.onLayout?.());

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

const leadKeysOut = () => act(() => fireEvent(opener(), 'focus', { target: {} }));

/**
 * Android gives the focus to the view that begins to ask for it. When that is taken away, the first button gets it,
 * which lies under the dialog.
 */
const asAndroidDoes = () => {
  let asking: ReturnType<typeof views> = [];
  let focused: (typeof asking)[number] | undefined;
  return () => {
    const asked = asking;
    asking = views().filter(({ props }) => props.hasTVPreferredFocus);
    const isLost = !!focused && !views().includes(focused);
    focused = asking.find(view => !asked.includes(view)) ?? focused;
    if (isLost) leadKeysOut();
    return { focused, isLost };
  };
};

test('keys that lead out of a dialog are led back, and rest there when a loader over it has gone', () => {
  const drawn = render(<App isOpen isBusy />);
  const moveFocus = asAndroidDoes();
  expect(moveFocus().focused).toBeUndefined();
  leadKeysOut();
  const inLoader = moveFocus().focused;
  leadKeysOut();
  expect(moveFocus().focused).not.toBe(inLoader);

  drawn.rerender(<App isOpen />);
  expect([moveFocus(), moveFocus(), moveFocus()].map(({ isLost }) => isLost)).toEqual([true, false, false]);
});

test('no keyboard opens under a dialog', () => {
  render(<App isOpen />);
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  fireEvent(opener(), 'focus', { target: null });
  expect(dismiss).toHaveBeenCalledTimes(1);
});

test("VoiceOver's gesture for back is heard from the name of a dialog, where the reader begins", () => {
  const onBack = jest.fn();
  render(
    <DialogHost>
      <Dialog name="Form" onRequestClose={onBack} />
    </DialogHost>,
  );
  fireEvent(screen.getByLabelText('Form'), 'accessibilityEscape');
  expect(onBack).toHaveBeenCalledTimes(1);
});
