import type { AccessibilityActionEvent } from 'react-native';

type Key = { key: string; preventDefault: () => void };

/** For what is dragged or flicked: screen readers and keyboards move it by steps. */
export const adjustable = (step: (up: boolean) => void) => ({
  accessible: true,
  accessibilityRole: 'adjustable' as const,
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
    step(nativeEvent.actionName === 'increment'),
  tabIndex: 0 as const,
  onKeyDown: (event: Key) => {
    const isUp = ['ArrowUp', 'ArrowRight'].includes(event.key);
    if (!isUp && !['ArrowDown', 'ArrowLeft'].includes(event.key)) return;
    event.preventDefault();
    step(isUp);
  },
});
