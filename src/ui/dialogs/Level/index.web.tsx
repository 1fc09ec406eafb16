import { useLayoutEffect, useRef } from 'react';
import { View, type ViewInstance, type ViewStyle } from 'react-native';
import { outOfReach } from '../../outOfReach';
import { type LevelProps, levelStyles } from './types';

/** The screens or a dialog. The focus enters the one on top, and comes back to where it was when that has gone. */
export function Level({ isReachable, dialog, children }: LevelProps) {
  const view = useRef<ViewInstance>(null);
  const lastFocused = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    const level = view.current as unknown as HTMLElement;
    const focused = document.activeElement as HTMLElement | null;
    const hasFocus = level.contains(focused);
    if (!isReachable) lastFocused.current = hasFocus ? focused : null;
    else if (!hasFocus) (lastFocused.current ?? (dialog && entryOf(level)))?.focus();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- Only this moves the focus.
  }, [isReachable]);

  return (
    <View
      ref={view}
      style={dialog ? [levelStyles.dialog, fixed] : levelStyles.screens}
      testID={dialog?.testID}
      {...(dialog && dialog.kind !== 'loader' && { ...asDialog, 'aria-label': dialog.name })}
      {...(!isReachable && outOfReach)}
    >
      {children}
    </View>
  );
}

const asDialog = { role: 'dialog', 'aria-modal': true, tabIndex: -1 } as const;

/** The dialog itself, so that a screen reader begins with its name. A loader's ring says that for the loader. */
const entryOf = (level: HTMLElement) =>
  level.matches('[tabindex]') ? level : level.querySelector<HTMLElement>('[tabindex]');

// A browser scrolls the page to a field that has the focus, even to one of a sheet that is still below it. And it would
// frame the whole dialog.
const fixed = { position: 'fixed', outlineStyle: 'none' } as unknown as ViewStyle;
