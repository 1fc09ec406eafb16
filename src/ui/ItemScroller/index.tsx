import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isRTL, strings } from '@/i18n/locale';
import { UNLIMITED_DATA_VALUE, UNLIMITED_PLUS_DATA_VALUE } from '@/services/constants/products';
import { setTestIdParams } from '@/services/format/testIds';
import type { AppState } from '@/services/state/appState';
import {
  CIRCLE_GRADIENT_LIGHT_COLOR,
  COLOR_DARK_GREY,
  COLOR_YELLOWISH_GREEN,
  DISABLE_HOME_CONTROL_COLOR,
  GREYISH_BROWN,
  LIGHT_GREY_SHADE,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { adjustable } from '../adjustable';
import { AppText } from '../AppText';
import { AppTouchable } from '../AppTouchable';
import { GradientRing } from '../progress/GradientRing';
import { browserSnapping, SnapList } from './SnapList';
import { useSharedIndex } from './useSharedIndex';
import { useTouchReports } from './useTouchReports';

type Value = string | number;

type Props = {
  itemArray?: readonly Value[];
  itemUnit?: string;
  /** "byop" puts the unit under the value, anything else right after it. */
  from?: string;
  /** The list follows it, unless the user is turning it. */
  currentIndex?: number;
  /** Whether it is seen to move there. */
  isAnimated?: boolean;
  /** The index at which the list has rested for 600 ms. */
  onIndexChange?: (index: number) => void;
  /** From the first move of the user's hand until the list has rested. */
  onTurning?: (isTurning: boolean) => void;
  /** The upper arrow, which leads to higher indexes. */
  goToPreviousIndex?: () => void;
  /** The lower arrow, which leads to index 0. */
  goToNextIndex?: () => void;
  upButtonColor?: string;
  downButtonColor?: string;
  /** Percent of the ring. */
  progress?: number;
  scrollEnabled?: boolean;
  isScrollerDisabled?: boolean;
  onScrollBeginDrag?: () => void;
  onScrollEndDrag?: () => void;
  /** A new value draws the items again. */
  planListDataChange?: unknown;
};

const { upButton: UpButton, downButton: DownButton } = images.svgImages;

/** A round picker: one value in a ring, flicked up and down or moved by the arrows. */
export function ItemScroller({
  itemArray = [],
  itemUnit = strings('plan_selection_gb'),
  from = 'byop',
  currentIndex = 0,
  goToPreviousIndex,
  goToNextIndex,
  progress = 0,
  scrollEnabled = true,
  isScrollerDisabled = false,
  planListDataChange,
  ...rest
}: Props) {
  const { list, hand, letGo } = useSharedIndex({ ...rest, currentIndex, count: itemArray.length });
  const touches = useTouchReports(rest);
  const labels = useMemo(
    () => itemArray.map(value => labelOf(value, itemUnit, from)),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- The host says with it that the labels are due again.
    [itemArray, itemUnit, from, planListDataChange],
  );
  const canScroll = scrollEnabled && !isScrollerDisabled;
  const isUpDisabled = currentIndex === itemArray.length - 1 || isScrollerDisabled;
  const isDownDisabled = currentIndex === 0 || isScrollerDisabled;
  const step = (isUp: boolean) => {
    if (isScrollerDisabled) return;
    letGo();
    (isUp ? goToPreviousIndex : goToNextIndex)?.();
  };

  return (
    <View style={styles.box}>
      <Ring progress={progress} isDisabled={isScrollerDisabled} />
      <View
        {...adjustable(step)}
        {...(canScroll && hand)}
        accessibilityLabel={itemUnit}
        aria-disabled={isScrollerDisabled}
        aria-valuemin={0}
        aria-valuemax={labels.length - 1}
        aria-valuenow={currentIndex}
        aria-valuetext={labels[currentIndex]?.replace('\n', ' ')}
        style={styles.window}
      >
        {labels.length > 0 && (
          <SnapList
            {...list}
            itemHeight={ITEM}
            canScroll={canScroll}
            onDragBegin={() => {
              list.onDragBegin();
              touches.dragBegan();
            }}
            onDragEnd={() => {
              list.onDragEnd();
              touches.dragEnded();
            }}
          >
            <Values labels={labels} onFingerDown={touches.fingerDown} onFingerUp={touches.fingerUp} />
          </SnapList>
        )}
      </View>
      <AppTouchable
        {...setTestIdParams('itemScrollerUpID')}
        accessibilityLabel={strings('spoken_more')}
        disabled={isUpDisabled}
        onPress={() => step(true)}
        style={[styles.arrow, styles.up]}
      >
        <UpButton {...arrowSize} color={rest.upButtonColor ?? arrowColor(isUpDisabled)} />
      </AppTouchable>
      <AppTouchable
        {...setTestIdParams('itemScrollerDownID')}
        accessibilityLabel={strings('spoken_less')}
        disabled={isDownDisabled}
        onPress={() => step(false)}
        style={[styles.arrow, styles.down]}
      >
        <DownButton {...arrowSize} color={rest.downButtonColor ?? arrowColor(isDownDisabled)} />
      </AppTouchable>
    </View>
  );
}

export const labelOf = (value: Value, unit: string, from?: string) => {
  if (value === UNLIMITED_DATA_VALUE) return strings('plan_selection_unlimited_text');
  if (value === UNLIMITED_PLUS_DATA_VALUE) return strings('plan_selection_unlimited_plus_text');
  const gap = isRTL() ? ' ' : '';
  return `${value}${from === 'byop' ? '\n' : gap}${unit.trim()}`;
};

function Ring({ progress, isDisabled }: { progress: number; isDisabled: boolean }) {
  const areControlsDisabled = useSelector((state: AppState) => !!state.kycReducer.disableControls);
  const grey = (isDisabled || areControlsDisabled) && DISABLE_HOME_CONTROL_COLOR;
  return (
    <GradientRing
      size={normalize(145)}
      strokeWidth={4}
      trackColor={LIGHT_GREY_SHADE}
      progress={progress}
      startColor={grey || CIRCLE_GRADIENT_LIGHT_COLOR}
      middleColor={grey || COLOR_YELLOWISH_GREEN}
      endColor={grey || COLOR_YELLOWISH_GREEN}
    />
  );
}

type ValuesProps = { labels: string[]; onFingerDown: () => void; onFingerUp: () => void };

const Values = memo(function Values({ labels, onFingerDown, onFingerUp }: ValuesProps) {
  return labels.map((label, index) => (
    <View
      key={index}
      style={[styles.item, browserSnapping.item]}
      onTouchStart={onFingerDown}
      onTouchEnd={onFingerUp}
      onTouchCancel={onFingerUp}
    >
      <AppText style={styles.value} testID={`itemScrollerValueTextID${index}`}>
        {label}
      </AppText>
    </View>
  ));
});

const ITEM = normalize(120);
const arrowSize = { width: normalize(50), height: normalize(50) };
const arrowColor = (isDisabled: boolean) => (isDisabled ? COLOR_DARK_GREY : GREYISH_BROWN);

const styles = StyleSheet.create({
  box: { width: normalize(150), height: normalize(150), alignItems: 'center', justifyContent: 'center' },
  window: { position: 'absolute', width: ITEM, height: ITEM, borderRadius: ITEM / 2, overflow: 'hidden' },
  item: { width: ITEM, height: ITEM, alignItems: 'center', justifyContent: 'center' },
  value: {
    fontFamily: Gilroy.Extrabold,
    fontSize: normalize(21),
    lineHeight: normalize(21),
    color: GREYISH_BROWN,
    textAlign: 'center',
  },
  arrow: { position: 'absolute', borderRadius: normalize(25), boxShadow: '0 0 3px #00000026' },
  up: { top: -normalize(20) },
  down: { bottom: -normalize(20) },
});
