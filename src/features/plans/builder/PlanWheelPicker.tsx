import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_WHITE, DATA_SCROLLER_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { APP_WINDOW, normalize } from '@/theme/sizes';
import { adjustable } from '@/ui/adjustable';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { labelOf } from '@/ui/ItemScroller';
import { browserSnapping, SnapList } from '@/ui/ItemScroller/SnapList';
import { useSharedIndex } from '@/ui/ItemScroller/useSharedIndex';
import { useHint } from './useHint';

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

export const DISC = APP_WINDOW.width / 1.5;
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
  currentIndex: index = 0,
  onIndexChange,
  onTurning,
  scrollerColor = DATA_SCROLLER_COLOR,
  upArrowTestId = 'itemScrollerUpID',
  downArrowTestId = 'itemScrollerDownID',
  scrollerItemTestId = 'itemScrollerValueTextID',
  ...props
}: Props) {
  const count = itemArray.length;
  const [shown, setShown] = useState(index);
  const [isTurning, setIsTurning] = useState(false);
  const hint = useHint({ index, count, isTurning, isWanted: isDataScroller });
  const { list, hand, letGo } = useSharedIndex({
    currentIndex: hint ?? index,
    count,
    // What the hint shows is no choice.
    onIndexChange: hint === undefined ? onIndexChange : undefined,
    onTurning: isOn => {
      setIsTurning(isOn);
      onTurning?.(isOn);
    },
  });
  const isOutside = count > 0 && !(index in itemArray);
  useEffect(() => {
    if (isOutside) onIndexChange?.(0);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- Once for each such index.
  }, [isOutside, index]);

  const labels = itemArray.map(value => labelOf(value, itemUnit));
  const takesTouches = scrollEnabled && !isScrollerDisabled;
  const isAtEnd = (isUp: boolean) => isScrollerDisabled || index === (isUp ? labels.length - 1 : 0);
  const step = (isUp: boolean) => {
    if (!takesTouches) return;
    letGo();
    (isUp ? props.goToPreviousIndex : props.goToNextIndex)?.();
  };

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
        {...(takesTouches && hand)}
        accessibilityLabel={props.name}
        aria-disabled={!takesTouches}
        aria-valuemin={0}
        aria-valuemax={labels.length - 1}
        aria-valuenow={index}
        aria-valuetext={labels[index]}
        style={styles.window}
      >
        <SnapList
          {...list}
          itemHeight={ITEM}
          neighbours={NEIGHBOURS}
          canScroll={takesTouches}
          onIndex={place => {
            setShown(place);
            list.onIndex(place);
          }}
        >
          {labels.map((label, place) => {
            const distance = Math.min(Math.abs(place - shown), NEIGHBOURS);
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
