import { useRef, useState } from 'react';
import { PanResponder, View } from 'react-native';
import { DRAG_BEGINS, type DragDownProps } from './types';

// The gesture kit would be a quarter of the script that the first screen waits for. Browsers need no root for it.
export { View as GestureRoot } from 'react-native';

export function DragDown({ children, style, ...props }: DragDownProps) {
  const latest = useRef(props);
  latest.current = props;

  const [{ panHandlers }] = useState(() => {
    let isInReach = false;
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: ({ nativeEvent }) => {
        isInReach = nativeEvent.locationY <= (latest.current.reach ?? Infinity);
        return false;
      },
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        latest.current.isEnabled && isInReach && dy > Math.max(DRAG_BEGINS, Math.abs(dx)),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { dy }) => latest.current.onMove(dy),
      onPanResponderRelease: (_, { dy, vy }) => latest.current.onEnd(dy, vy * 1000),
      onPanResponderTerminate: () => latest.current.onEnd(0, 0),
    });
  });

  return (
    <View style={style} {...panHandlers}>
      {children}
    </View>
  );
}
