import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { isIos } from '@/services/device/platform';
import { Dialog } from '../dialogs/Dialog';
import { TextInputField } from './TextInputField';

test('a search field in a dialog gets the keyboard', () => {
  jest.useFakeTimers();
  const field = createRef<TextInputInstance>();
  render(
    <Dialog>
      <TextInputField ref={field} autoFocus testId="search" />
    </Dialog>,
  );
  expect(screen.getByTestId('search').props.autoFocus).toBe(isIos);
  act(() => jest.advanceTimersByTime(1000));
  // Android's dialog has no focus yet when the field is drawn.
  expect(field.current?.focus).toHaveBeenCalledTimes(isIos ? 0 : 1);
});
