import { type RefObject, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { AccessibilityInfo, Keyboard, StyleSheet, TextInput, View, type ViewInstance } from 'react-native';
import { observable } from '@/services/state/observable';
import { outOfReach } from '../../outOfReach';
import { type LevelProps, levelStyles } from './types';

/** Android gives a button the focus for keys only, and a touch takes it away. */
let areKeysUsed = false;

/** Counts how often keys have led out of the level on top. Android has no way to keep them in. */
const escapes = observable(0);

/** The screens or a dialog. Screen readers and keys enter the one on top. */
export function Level({ isReachable, dialog, onBack, children }: LevelProps) {
  const lastPressed = useRef<ViewInstance>(null);

  useLayoutEffect(() => {
    if (!isReachable) Keyboard.dismiss();
  }, [isReachable]);

  const remember = ({ target }: { target: unknown }) => {
    lastPressed.current = target as ViewInstance;
  };
  const followFocus = ({ target }: { target: unknown }) => {
    const isField = target === TextInput.State.currentlyFocusedInput();
    if (!isField) areKeysUsed = true;
    if (isReachable) return;
    if (isField) Keyboard.dismiss();
    else escapes.set(escapes.get() + 1);
  };

  return (
    <View
      collapsable={false}
      style={dialog ? levelStyles.dialog : levelStyles.screens}
      testID={dialog?.testID}
      accessibilityViewIsModal={!!dialog && isReachable}
      onAccessibilityEscape={onBack}
      onTouchStartCapture={event => {
        areKeysUsed = false;
        remember(event);
      }}
      // Presses of screen readers and keys on Android.
      onClickCapture={remember}
      onFocus={followFocus}
      {...(!isReachable && outOfReach)}
    >
      {isReachable && <Entry dialog={dialog} lastPressed={lastPressed} />}
      {children}
    </View>
  );
}

type EntryProps = Pick<LevelProps, 'dialog'> & { lastPressed: RefObject<ViewInstance | null> };

/** Where screen readers and keys enter: the name of a dialog, or what was pressed before another one covered the level. */
function Entry({ dialog, lastPressed }: EntryProps) {
  const view = useRef<ViewInstance>(null);
  const turn = useSyncExternalStore(escapes.subscribe, escapes.get);

  // A phone tells of the layout once it draws the level as it is now. A reader that is sent there sooner finds nothing.
  const callReader = () => {
    const goal = lastPressed.current?.isConnected ? lastPressed.current : dialog && view.current;
    if (goal) AccessibilityInfo.sendAccessibilityEvent(goal, 'focus');
  };

  const needsKeys = !!dialog && areKeysUsed;
  return (
    <>
      <View
        ref={view}
        collapsable={false}
        accessible={!!dialog}
        accessibilityLabel={dialog?.name}
        hasTVPreferredFocus={needsKeys && turn % 2 === 0}
        style={styles.entry}
        onLayout={callReader}
      />
      {/* A view gets the focus when this turns true, so two take turns. Were the one that has it replaced, Android would
          give it to what lies below, and that would be the next escape. */}
      <View
        collapsable={false}
        importantForAccessibility="no"
        hasTVPreferredFocus={needsKeys && turn % 2 === 1}
        style={styles.entry}
      />
    </>
  );
}

const styles = StyleSheet.create({ entry: { position: 'absolute', width: 1, height: 1 } });
