import { Fragment, type ReactNode, useRef, useState } from 'react';
import { Animated, type LayoutRectangle, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useScrollLock } from './useScrollLock';

type Props<Item> = {
  items: Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  /** What stands below a row and is no place to drop on. */
  renderAfter?: (index: number) => ReactNode;
  canLift?: (index: number) => boolean;
  /** Also when the row comes down where it was. */
  onDrop: (from: number, to: number) => void;
};

const LONG_PRESS = 350;

/** The farthest place that the middle of a lifted row has entered. */
const placeOf = (rows: LayoutRectangle[], from: number, distance: number) => {
  const middle = rows[from].y + rows[from].height / 2 + distance;
  return distance < 0
    ? rows.findIndex(({ y, height }) => middle <= y + height)
    : rows.findLastIndex(({ y }) => middle >= y);
};

/** A short list whose rows are lifted by a long press and dropped on another's place, which pales meanwhile. */
export function DraggedList<Item>({ items, renderItem, renderAfter, canLift, onDrop }: Props<Item>) {
  const rows = useRef<LayoutRectangle[]>([]);
  const [distance] = useState(() => new Animated.Value(0));
  const [from, setFrom] = useState<number>();
  const [to, setTo] = useState<number>();
  useScrollLock(from !== undefined);

  const dragOf = (index: number) => {
    const placeAt = (moved: number) => placeOf(rows.current.slice(0, items.length), index, moved);
    return Gesture.Pan()
      .runOnJS(true)
      .enabled(canLift?.(index) ?? true)
      .activateAfterLongPress(LONG_PRESS)
      .onStart(() => {
        distance.setValue(0);
        setFrom(index);
      })
      .onUpdate(({ translationY }) => {
        distance.setValue(translationY);
        setTo(placeAt(translationY));
      })
      .onEnd(({ translationY }, isDropped) => {
        setFrom(undefined);
        setTo(undefined);
        if (isDropped) onDrop(index, placeAt(translationY));
      });
  };
  const lifted = { zIndex: 1, transform: [{ translateY: distance }, { scale: 1.04 }] };

  return (
    <View>
      {items.map((item, index) => (
        // The places stay and the items move through them: a browser tells of no row that has only moved.
        <Fragment key={index}>
          <Animated.View
            style={index === from ? lifted : index === to && styles.pale}
            onLayout={({ nativeEvent }) => (rows.current[index] = nativeEvent.layout)}
          >
            <GestureDetector gesture={dragOf(index)} touchAction="pan-y">
              <View collapsable={false}>{renderItem(item, index)}</View>
            </GestureDetector>
          </Animated.View>
          {renderAfter?.(index)}
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ pale: { opacity: 0.4 } });
