import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { DialogHost } from '../dialogs/DialogHost';
import { Sheet, type SheetHandle } from './Sheet';

test.each(['onAccessibilityAction', 'onAccessibilityTap', 'onAccessibilityEscape'])(
  'a sheet that a screen reader closes by %s hands on no answer',
  async way => {
    jest.useFakeTimers();
    const sheet = createRef<SheetHandle>();
    const onClose = jest.fn();
    render(
      <GestureHandlerRootView>
        <DialogHost>
          <Sheet ref={sheet} closeOnDragDown onClose={onClose} />
        </DialogHost>
      </GestureHandlerRootView>,
    );
    await act(async () => sheet.current!.open());
    const [view] = screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && props[way]);
    await act(async () => view.props[way]({ nativeEvent: {} }));
    await act(async () => jest.advanceTimersByTime(1000));
    expect(onClose.mock.calls).toEqual([[undefined]]);
  },
);
