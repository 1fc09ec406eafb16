import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { Platform, ScrollView, type ScrollViewInstance, type ViewStyle } from 'react-native';

export type SnapListHandle = {
  /** Brings an item into the window, once it has been laid out. */
  snapToItem: (index: number, animated: boolean) => void;
};

type Props = {
  ref?: Ref<SnapListHandle>;
  itemHeight: number;
  /** How many more items show on each side. With some it turns freely, like a wheel. */
  neighbours?: number;
  canScroll: boolean;
  /** While the list moves, and when it has come to rest. */
  onIndex?: (index: number) => void;
  onDragBegin?: () => void;
  onDragEnd?: () => void;
  /** The items are in place, the first time and after each change of their number. */
  onLaidOut?: () => void;
  children: ReactNode;
};

const isPhone = Platform.OS !== 'web';

/** A vertical list that shows one item at a time and moves by one with each flick. */
export function SnapList({ ref, itemHeight, neighbours = 0, canScroll, children, ...reports }: Props) {
  const { onIndex, onDragBegin, onDragEnd, onLaidOut } = reports;
  const list = useRef<ScrollViewInstance>(null);
  useImperativeHandle(ref, () => ({
    snapToItem: (index, animated) => list.current?.scrollTo({ y: index * itemHeight, animated }),
  }));

  // One notch of a mouse wheel would pass several small items.
  useEffect(() => {
    if (isPhone || !neighbours) return;
    const element = list.current?.getScrollableNode() as unknown as HTMLElement;
    const turnByOne = (event: WheelEvent) => {
      if (!canScroll || Math.abs(event.deltaY) <= itemHeight) return;
      event.preventDefault();
      element.scrollBy({ top: Math.sign(event.deltaY) * itemHeight });
    };
    element.addEventListener('wheel', turnByOne, { passive: false });
    return () => element.removeEventListener('wheel', turnByOne);
  }, [neighbours, canScroll, itemHeight]);

  return (
    <ScrollView
      ref={list}
      pagingEnabled={isPhone && !neighbours}
      snapToInterval={isPhone && neighbours ? itemHeight : undefined}
      decelerationRate={neighbours ? 'fast' : undefined}
      contentContainerStyle={{ paddingVertical: neighbours * itemHeight }}
      nestedScrollEnabled
      bounces={false}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      // Whoever hands it a wheel speaks for it. TalkBack would scroll it on to read each value, and so choose the last.
      importantForAccessibility="no-hide-descendants"
      scrollEnabled={canScroll}
      scrollEventThrottle={16}
      style={browserSnapping.list}
      // A browser tells of a scroll once more when it has ended. Of a list that is gone or hidden by then it says 0.
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
        layoutMeasurement.height && onIndex?.(Math.round(contentOffset.y / itemHeight))
      }
      onScrollBeginDrag={onDragBegin}
      onScrollEndDrag={onDragEnd}
      onContentSizeChange={onLaidOut}
    >
      {children}
    </ScrollView>
  );
}

/** Browsers snap by style, which the toolkit's own paging does not limit to one item for each flick. */
export const browserSnapping = (
  Platform.OS === 'web'
    ? {
        list: { scrollSnapType: 'y mandatory' },
        item: { scrollSnapAlign: 'center', scrollSnapStop: 'always' },
      }
    : {}
) as { list?: ViewStyle; item?: ViewStyle };
