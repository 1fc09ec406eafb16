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
  /** As `ItemScroller` takes it. */
  from?: string;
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
  onTurning: ReturnType<typeof useTurning>['onTurning'];
};

/** The pickers for data and minutes, side by side. One is dragged at a time. */
export function PlanRings({ data, voice, titles, titleTestIds, onTurning, ...look }: Props) {
  const [dragged, setDragged] = useState<number>();
  const units = [strings('plan_selection_gb'), strings('plan_selection_mins')];
  return (
    <View style={styles.row}>
      {[data, voice].map((dial, place) => (
        <View key={place} role="group" accessibilityLabel={titles[place]}>
          <AppText style={styles.title} testID={titleTestIds[place]}>
            {titles[place]}
          </AppText>
          <Ring
            // A report that is still under way must not be read against other values.
            key={`${dial.values} ${dial.index < 0}`}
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
  dial: { values, index, moveTo, moveBy },
  unit,
  from,
  isDisabled,
  isFixed,
  isBlocked,
  onTurning,
  onDrag,
}: RingProps) {
  const shift = index < 0 ? 1 : 0;
  const items = useMemo(() => (shift ? [NOTHING, ...values] : values), [shift, values]);
  const move = (to: number) => isFixed || moveTo(to);

  // eslint-disable-next-line react-hooks/exhaustive-deps -- A ring that goes tells of no end of its drag.
  useEffect(() => () => onDrag(false), []);

  return (
    <ItemScroller
      itemArray={items}
      itemUnit={unit}
      from={from}
      progress={100}
      currentIndex={index + shift}
      onTurning={onTurning}
      onIndexChange={place => move(place - shift)}
      goToPreviousIndex={() => isFixed || moveBy(1)}
      goToNextIndex={() => isFixed || moveBy(-1)}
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
