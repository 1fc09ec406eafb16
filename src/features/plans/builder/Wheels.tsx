import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import {
  COLOR_WHITE,
  DATA_SCROLLER_COLOR,
  SCROLLER_OUTER_RING_COLOR,
  VOICE_SCROLLER_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import type { Dial } from '@/ui/ItemScroller/dial';
import type { useTurning } from '@/ui/ItemScroller/useTurning';
import { DISC, PlanWheelPicker } from './PlanWheelPicker';

type Kind = 'data' | 'voice';
type Props = Record<Kind, Dial> & Pick<ReturnType<typeof useTurning>, 'onTurning'>;

const BAND = 45;
const RING = DISC + 2 * BAND;
/** Each disc reaches over its edge of the screen, and a little over the other one. */
const OVERHANG = DISC * 0.16;

/** The two wheels, each before its ring. */
export function Wheels({ data, voice, onTurning }: Props) {
  const wheel = (kind: Kind, dial: Dial) => {
    const isData = kind === 'data';
    const title = strings(isData ? 'plan_selection_data' : 'plan_selection_local_minutes');
    const number = isData ? 1 : 2;
    return (
      <View style={[styles.wheel, isData ? styles.first : styles.second]}>
        <AppText style={styles.title} testID={isData ? 'planSelectionDataID' : 'planSelectionMinutesID'}>
          {title}
        </AppText>
        <PlanWheelPicker
          // A turn that is still under way must not be read against other values.
          key={String(dial.itemArray)}
          {...dial}
          name={title}
          itemUnit={strings(isData ? 'plan_selection_short_gb' : 'plan_selection_mins')}
          onTurning={onTurning(kind)}
          isDataScroller={isData}
          scrollerColor={isData ? DATA_SCROLLER_COLOR : VOICE_SCROLLER_COLOR}
          upArrowTestId={`itemScrollerUp${number}ID`}
          downArrowTestId={`itemScrollerDown${number}ID`}
          scrollerItemTestId={`itemScrollerValueTextID${number}`}
        />
      </View>
    );
  };

  return (
    <View style={styles.stage}>
      <View style={[styles.ring, { start: -OVERHANG - BAND }]} />
      <View style={[styles.ring, { end: -OVERHANG - BAND }]} />
      {wheel('data', data)}
      {wheel('voice', voice)}
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { height: RING, marginVertical: normalize(12), overflow: 'hidden' },
  ring: {
    position: 'absolute',
    width: RING,
    height: RING,
    borderRadius: RING / 2,
    backgroundColor: SCROLLER_OUTER_RING_COLOR,
  },
  wheel: { position: 'absolute', pointerEvents: 'box-none' },
  first: { start: -OVERHANG, zIndex: 1 },
  second: { end: -OVERHANG },
  title: {
    fontFamily: Gilroy.Bold,
    fontSize: normalize(20),
    lineHeight: BAND,
    color: COLOR_WHITE,
    textAlign: 'center',
  },
});
