import type { AccessibilityActionEvent, KeyDownEvent } from 'react-native';

/** For what is dragged or flicked: screen readers and keyboards move it by steps. */
export const adjustable = (step: (up: boolean) => void) => ({
  accessible: true,
  accessibilityRole: 'adjustable' as const,
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
    step(nativeEvent.actionName === 'increment'),
  tabIndex: 0 as const,
  onKeyDown: (event: KeyDownEvent) => {
    const { key } = event.nativeEvent;
    const isUp = ['ArrowUp', 'ArrowRight'].includes(key);
    if (!isUp && !['ArrowDown', 'ArrowLeft'].includes(key)) return;
    event.preventDefault();
    step(isUp);
  },
});
