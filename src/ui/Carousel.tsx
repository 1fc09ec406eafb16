import { Children, type ComponentProps, type ReactNode, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  Platform,
  Pressable,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { isRTL } from '@/i18n/locale';
import { COLOR_WHITE, INACTIVE_DOT_COLOR } from '@/theme/colors';
import { AnimatedComponent } from './AnimatedComponent';

type Props = {
  /** The cards, the first where reading starts. */
  children: ReactNode;
  width: number;
  itemWidth: number;
  gap: number;
  /** The place of the card with which it opens. */
  firstShown?: number;
  /** Of the cards within the list. From right to left, Android loses the place of one that is made wider for it. */
  slide?: Omit<ComponentProps<typeof AnimatedComponent>, 'children' | 'style'>;
  testID?: string;
};

const CARDS_PER_DOT = 2;

const isBrowser = Platform.OS === 'web';

/** From right to left a browser counts its offset down from the start, and a phone up from the far end. */
const turned = (offset: number, range: number) => {
  if (!isRTL()) return offset;
  return isBrowser ? -offset : range - offset;
};

/** A row of cards that snaps to their starts. Its dots lead there too, for those who cannot swipe. */
export function Carousel({ children, width, itemWidth, gap, firstShown = 0, slide, testID }: Props) {
  const list = useRef<ScrollViewInstance>(null);
  const [index, setIndex] = useState(0);
  const cards = Children.toArray(children);
  const step = itemWidth + gap;
  const range = Math.max(0, cards.length * step - gap - width);
  const dots = Math.ceil(cards.length / CARDS_PER_DOT);
  const activeDot = Math.min(dots - 1, Math.ceil(index / CARDS_PER_DOT));

  const follow = ({ contentOffset }: NativeScrollEvent) =>
    setIndex(Math.round(turned(contentOffset.x, range) / step));
  // The list can be moved only once its cards have been laid out.
  const isOpened = useRef(false);
  const open = () => {
    if (isOpened.current) return;
    isOpened.current = true;
    list.current?.scrollTo({ x: turned(Math.min(firstShown * step, range), range), animated: false });
  };
  const goTo = (dot: number) => {
    const offset = dot === dots - 1 ? range : dot * CARDS_PER_DOT * step;
    list.current?.scrollTo({ x: turned(offset, range) });
  };

  return (
    <View>
      <ScrollView
        ref={list}
        horizontal
        snapToInterval={step}
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => follow(nativeEvent)}
        onContentSizeChange={open}
        style={[{ width }, snapping.list]}
        testID={testID}
      >
        <AnimatedComponent disableAnimation {...slide} style={{ flexDirection: 'row', gap }}>
          {cards.map((card, place) => (
            <View key={place} style={[{ width: itemWidth }, snapping.item]}>
              {card}
            </View>
          ))}
        </AnimatedComponent>
      </ScrollView>
      <View style={styles.dots} accessibilityRole="tablist">
        {Array.from({ length: dots }, (_, dot) => (
          <Pressable
            key={dot}
            accessibilityRole="tab"
            accessibilityLabel={`${dot + 1} / ${dots}`}
            aria-selected={dot === activeDot}
            onPress={() => goTo(dot)}
            style={styles.dotPlace}
          >
            <View style={[styles.dot, dot !== activeDot && styles.inactiveDot]} />
          </Pressable>
        ))}
      </View>
    </View>
  );
}

const snapping = (
  isBrowser ? { list: { scrollSnapType: 'x mandatory' }, item: { scrollSnapAlign: 'start' } } : {}
) as {
  list?: ViewStyle;
  item?: ViewStyle;
};

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', justifyContent: 'center' },
  dotPlace: { padding: 10 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: COLOR_WHITE },
  inactiveDot: { opacity: 0.6, transform: [{ scale: 0.6 }], backgroundColor: INACTIVE_DOT_COLOR },
});
