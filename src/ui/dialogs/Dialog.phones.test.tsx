import { act, render, screen } from '@testing-library/react-native';
import { type ReactNode, useEffect, useState } from 'react';
import { type ModalProps, Text } from 'react-native';
import { isIos } from '@/services/device/platform';
import { Dialog } from './Dialog';

let isPickerOpen = false;

/** An iPhone refuses our window while it shows one of its own, and never presents a refused one again. */
const MockWindow = ({ visible, onShow, onDismiss, children }: ModalProps & { children?: ReactNode }) => {
  const [isPresented, setIsPresented] = useState(false);
  useEffect(() => {
    if (!visible || (isIos && isPickerOpen)) return;
    setIsPresented(true);
    onShow?.({} as never);
    return () => {
      setIsPresented(false);
      if (isIos) onDismiss?.();
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps -- Later properties change no window.
  }, [visible]);
  return isPresented && children;
};
jest.mock('react-native/Libraries/Modal/Modal', () => ({ __esModule: true, default: MockWindow }));

const Screen = ({ asked }: { asked: string[] }) =>
  ['invitation', 'warning'].map(name => (
    <Dialog key={name} visible={asked.includes(name)}>
      <Text>{name}</Text>
    </Dialog>
  ));

const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

beforeEach(() => {
  jest.useFakeTimers();
  isPickerOpen = true;
});

test('a dialog that the phone refuses comes once the phone has room for it, and the next one after it', () => {
  const { rerender } = render(<Screen asked={['invitation']} />);
  wait(20);
  isPickerOpen = false;
  wait(3);
  screen.getByText('invitation');
  rerender(<Screen asked={['warning']} />);
  wait(3);
  screen.getByText('warning');
});

test('one that is given up before it could come keeps no other out', () => {
  const { rerender } = render(<Screen asked={['invitation']} />);
  rerender(<Screen asked={['warning']} />);
  isPickerOpen = false;
  wait(3);
  screen.getByText('warning');
  expect(screen.queryByText('invitation')).toBeNull();
});
