import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, View, type ViewInstance } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

const tell = (event: string) =>
  act(() => DeviceEventEmitter.emit(event, { endCoordinates: { screenY: 500, height: 300 } }));

test.each([
  ['down to the foot of the window', 100, 700, 300],
  ['above a tab bar', 100, 620, 220],
  ['clear of the keyboard', 100, 300, 0],
  ['of a screen that is still sliding up', 900, 700, 300],
])('a box %s gives way to what the keyboard covers', (_where, y, height, covered) => {
  jest
    .mocked((View as unknown as { prototype: ViewInstance }).prototype.measureInWindow)
    .mockImplementation(tellPlace => tellPlace(0, y, 375, height));
  render(<AboveKeyboard>{null}</AboveKeyboard>);

  tell('keyboardDidShow');
  expect(screen.getByTestId('KeyboardRoom')).toHaveStyle({ height: covered });
  tell('keyboardDidHide');
  expect(screen.getByTestId('KeyboardRoom')).toHaveStyle({ height: 0 });
});
