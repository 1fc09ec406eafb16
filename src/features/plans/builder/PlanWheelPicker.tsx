import { Dimensions, StyleSheet, View } from 'react-native';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE, DATA_SCROLLER_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { adjustable } from '@/ui/adjustable';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { labelOf } from '@/ui/ItemScroller';
import { browserSnapping, SnapList } from '@/ui/ItemScroller/SnapList';
import { useWheel } from './useWheel';

type Props = {
  name: string;
  itemArray?: readonly string[];
  itemUnit?: string;
  /** None until there is one: an index outside the list is repaired to 0. */
  currentIndex?: number;
  /** Where the wheel has rested for 600 ms. */
  onIndexChange?: (index: number) => void;
  onTurning?: (isTurning: boolean) => void;
  /** The upper arrow, which leads to higher indexes. */
  goToPreviousIndex?: () => void;
  goToNextIndex?: () => void;
  scrollEnabled?: boolean;
  isScrollerDisabled?: boolean;
  /** Shows once that it can be turned. */
  isDataScroller?: boolean;
  scrollerColor?: string;
  upArrowTestId?: string;
  downArrowTestId?: string;
  scrollerItemTestId?: string;
};

export const DISC = Dimensions.get('window').width / 1.5;
const ITEM = Math.round(DISC / 7.4);
/** By the distance from the middle. */
const OPACITIES = [1, 0.55, 0.25];
const NEIGHBOURS = OPACITIES.length - 1;

const { UpArrow, DownArrow } = images.svgImages;

/** A disc with a wheel of values, turned by finger, mouse wheel, keys or its arrows. */
export function PlanWheelPicker({
  itemArray = [],
  itemUnit = strings('plan_selection_gb'),
  scrollEnabled = true,
  isScrollerDisabled = false,
  isDataScroller = false,
  scrollerColor = DATA_SCROLLER_COLOR,
  upArrowTestId = 'itemScrollerUpID',
  downArrowTestId = 'itemScrollerDownID',
  scrollerItemTestId = 'itemScrollerValueTextID',
  ...props
}: Props) {
  const wheel = useWheel({ ...props, count: itemArray.length, hasHint: isDataScroller });
  const labels = itemArray.map(value => labelOf(value, itemUnit));
  const index = props.currentIndex ?? 0;
  const takesTouches = scrollEnabled && !isScrollerDisabled;
  const isAtEnd = (isUp: boolean) => isScrollerDisabled || index === (isUp ? labels.length - 1 : 0);
  const step = (isUp: boolean) => {
    if (takesTouches && !isAtEnd(isUp)) (isUp ? props.goToPreviousIndex : props.goToNextIndex)?.();
  };
  const inBrowsers = { onWheel: wheel.takeOver, onKeyDownCapture: wheel.takeOver };

  const arrow = (isUp: boolean) => {
    const Picture = isUp ? UpArrow : DownArrow;
    return (
      <AppTouchable
        {...setTestIdParams(isUp ? upArrowTestId : downArrowTestId)}
        accessibilityLabel={`${props.name}: ${strings(isUp ? 'spoken_more' : 'spoken_less')}`}
        disabled={isAtEnd(isUp)}
        onPress={() => step(isUp)}
        style={styles.arrow}
      >
        <Picture width={22} height={22} color={COLOR_WHITE} opacity={isAtEnd(isUp) ? 0.4 : 1} />
      </AppTouchable>
    );
  };

  return (
    <View style={styles.picker}>
      <View style={[styles.disc, { backgroundColor: scrollerColor }]} />
      {arrow(true)}
      <View
        {...adjustable(step)}
        {...inBrowsers}
        accessibilityLabel={props.name}
        aria-disabled={!takesTouches}
        aria-valuemin={0}
        aria-valuemax={labels.length - 1}
        aria-valuenow={index}
        aria-valuetext={labels[index]}
        onTouchMove={wheel.takeOver}
        style={styles.window}
      >
        <SnapList
          ref={wheel.list}
          itemHeight={ITEM}
          neighbours={NEIGHBOURS}
          canScroll={takesTouches}
          onIndex={wheel.onIndex}
          onDragBegin={wheel.takeOver}
        >
          {labels.map((label, place) => {
            const distance = Math.min(Math.abs(place - wheel.shown), NEIGHBOURS);
            const look = { opacity: OPACITIES[distance], transform: [{ scale: 1 - distance * 0.15 }] };
            return (
              <View key={label} style={[styles.item, browserSnapping.item]}>
                <AppText
                  style={[styles.value, isAppLangKurdish() && styles.kurdish, look]}
                  testID={scrollerItemTestId}
                >
                  {label}
                </AppText>
              </View>
            );
          })}
        </SnapList>
      </View>
      {arrow(false)}
    </View>
  );
}

const styles = StyleSheet.create({
  // The two discs overlap: only the wheel and the arrows take touches.
  picker: { width: DISC, height: DISC, alignItems: 'center', pointerEvents: 'box-none' },
  disc: {
    position: 'absolute',
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    opacity: 0.9,
    pointerEvents: 'none',
  },
  arrow: { flex: 1, width: 64, alignItems: 'center', justifyContent: 'center' },
  window: { width: DISC * 0.62, height: ITEM * (2 * NEIGHBOURS + 1) },
  item: { height: ITEM, alignItems: 'center', justifyContent: 'center' },
  value: {
    fontFamily: Gilroy.Extrabold,
    fontSize: normalize(25),
    lineHeight: ITEM,
    color: COLOR_WHITE,
    textAlign: 'center',
  },
  kurdish: { fontSize: normalize(20) },
});
