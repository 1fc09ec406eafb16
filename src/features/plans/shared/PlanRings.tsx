import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_DARK_GREY } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { ItemScroller } from '@/ui/ItemScroller';
import type { Dial } from '@/ui/ItemScroller/dial';
import type { useTurning } from '@/ui/ItemScroller/useTurning';

type Look = {
  /** As `ItemScroller` takes them. */
  from?: string;
  isAnimated?: boolean;
  /** Grey and without function. */
  isDisabled?: boolean;
  /** Shows a choice that can no longer be changed. */
  isFixed?: boolean;
};
type Props = Look & {
  data: Dial;
  voice: Dial;
  titles: [string, string];
  titleTestIds: [string, string];
  dataUnit?: string;
  onTurning: ReturnType<typeof useTurning>['onTurning'];
};

/** The pickers for data and minutes, side by side. One is dragged at a time. */
export function PlanRings({
  data,
  voice,
  titles,
  titleTestIds,
  dataUnit = strings('plan_selection_gb'),
  onTurning,
  ...look
}: Props) {
  const [dragged, setDragged] = useState<number>();
  const units = [dataUnit, strings('plan_selection_mins')];
  return (
    <View style={styles.row}>
      {[data, voice].map((dial, place) => (
        <View key={place} role="group" accessibilityLabel={titles[place]}>
          <AppText style={styles.title} testID={titleTestIds[place]}>
            {titles[place]}
          </AppText>
          <Ring
            // A report that is still under way must not be read against other values.
            key={`${dial.itemArray} ${dial.currentIndex < 0}`}
            {...look}
            dial={dial}
            unit={units[place]}
            isBlocked={dragged !== undefined && dragged !== place}
            onTurning={onTurning(titles[place])}
            onDrag={isOn => setDragged(now => (isOn ? (now ?? place) : now === place ? undefined : now))}
          />
        </View>
      ))}
    </View>
  );
}

/** Stands before the values while none is chosen, so that the ring does not seem to show a choice. */
const NOTHING = '– ';

type RingProps = Look & {
  dial: Dial;
  unit: string;
  isBlocked: boolean;
  onTurning: (isTurning: boolean) => void;
  onDrag: (isOn: boolean) => void;
};

function Ring({
  dial: { itemArray, currentIndex, onIndexChange, ...arrows },
  unit,
  isDisabled,
  isFixed,
  isBlocked,
  onDrag,
  ...rest
}: RingProps) {
  const shift = currentIndex < 0 ? 1 : 0;
  const items = useMemo(() => (shift ? [NOTHING, ...itemArray] : itemArray), [shift, itemArray]);

  // eslint-disable-next-line react-hooks/exhaustive-deps -- A ring that goes tells of no end of its drag.
  useEffect(() => () => onDrag(false), []);

  return (
    <ItemScroller
      {...rest}
      {...(!isFixed && arrows)}
      itemArray={items}
      itemUnit={unit}
      progress={100}
      currentIndex={currentIndex + shift}
      onIndexChange={place => isFixed || onIndexChange(place - shift)}
      upButtonColor={isFixed ? COLOR_DARK_GREY : undefined}
      downButtonColor={isFixed ? COLOR_DARK_GREY : undefined}
      scrollEnabled={!isFixed && !isBlocked}
      isScrollerDisabled={isDisabled}
      onScrollBeginDrag={() => onDrag(true)}
      onScrollEndDrag={() => onDrag(false)}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    marginTop: normalize(18),
    marginBottom: normalize(38),
  },
  title: {
    marginBottom: normalize(30),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(18),
    textAlign: 'center',
  },
});
