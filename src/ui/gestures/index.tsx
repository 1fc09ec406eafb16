import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { DRAG_BEGINS, type DragDownProps } from './types';

export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';

export function DragDown({ children, style, isEnabled, reach, onMove, onEnd }: DragDownProps) {
  const drag = Gesture.Pan()
    .runOnJS(true)
    .enabled(isEnabled)
    .activeOffsetY(DRAG_BEGINS)
    .hitSlop(reach ? { top: 0, height: reach } : undefined)
    .onUpdate(({ translationY }) => onMove(translationY))
    .onEnd(({ translationY, velocityY }) => onEnd(translationY, velocityY));
  return (
    <GestureDetector gesture={drag}>
      <View collapsable={false} style={style}>
        {children}
      </View>
    </GestureDetector>
  );
}
