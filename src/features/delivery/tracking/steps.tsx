import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import {
  COLOR_BLACK,
  COLOR_DARK_GREY,
  COLOR_SHEET_HEADER_BG,
  COLOR_SKY_BLUE_LIGHT,
  COLOR_WHITE,
  STEP_AHEAD_COLOR,
  VIOLET_COLOR,
  VOICE_SCROLLER_COLOR,
  WARM_GREY_2_COLOR,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { extraImages, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import type { OrderTime } from './progress';

type Props = { activeIndex: number; orderTime: OrderTime };

const { check: Tick, SandGlass, 'order-track-step-shadow': Shadow } = extraImages;
const { orderStep: StepReached } = images.svgImages;

const stepsOf = ({ activeIndex, orderTime }: Props) => {
  const isExpected = activeIndex < 2 && !!orderTime.arrival;
  return [
    { label: strings('delivery_tracking_screen_order_received'), time: orderTime.receival },
    { label: strings('delivery_tracking_screen_driver_enroute'), time: '' },
    {
      label: strings(`delivery_tracking_screen_driver_${isExpected ? 'expected' : 'arrived'}`),
      time: orderTime.arrival,
    },
  ].map((step, index) => ({ ...step, isReached: index <= activeIndex, isPassed: index < activeIndex }));
};

/** The three steps side by side. */
export const StepperDeliveryTrack = (props: Props) => (
  <View style={across.steps}>
    {stepsOf(props).map(({ label, time, isReached, isPassed }, index) => (
      <View key={label} style={across.step}>
        <AppText style={across.time} testID="trackingOrderTimeId">
          {time}
        </AppText>
        <View style={across.track}>
          <View style={[across.line, isReached && across.done, index === 0 && across.none]} />
          <View style={[across.halo, isReached && across.done]}>
            {isReached && <Shadow width={HALO} height={HALO} style={across.shadow} />}
            <View style={[across.dot, isReached && across.reached]}>
              {isReached ? <Tick width={14} height={14} /> : <SandGlass width={18} height={18} />}
            </View>
          </View>
          <View style={[across.line, isPassed && across.done, index === 2 && across.none]} />
        </View>
        <AppText style={[across.label, !isReached && across.dimmed]} testID="trackingOrderStatusId">
          {label}
        </AppText>
      </View>
    ))}
  </View>
);

/** The three steps one below the other, on violet. */
export const MapProgress = (props: Props) => (
  <View>
    {stepsOf(props).map(({ label, time, isReached, isPassed }, index) => (
      <View key={label} style={[down.step, index < 2 && down.tall]}>
        <View style={down.track}>
          {index < 2 && <View style={[down.line, isPassed && down.done]} />}
          <View style={down.disc}>
            {isReached ? <StepReached width={DISC} height={DISC} /> : <SandGlass width={20} height={20} />}
          </View>
        </View>
        <View style={down.words}>
          <AppText style={down.text} testID={`step${index + 1}Text`}>
            {label}
          </AppText>
          {!!time && (
            <AppText style={down.text} testID={`step${index + 1}Sub`}>
              {time}
            </AppText>
          )}
        </View>
      </View>
    ))}
  </View>
);

const disc = (size: number) =>
  ({
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
  }) as const;

const HALO = normalize(36);
const DISC = normalize(40);
const small = { fontFamily: Gilroy.Semibold, fontSize: normalize(12), color: COLOR_BLACK };

const across = StyleSheet.create({
  steps: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center', gap: normalize(6) },
  time: { ...small, height: normalize(20) },
  track: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  line: { flex: 1, height: 2.7, backgroundColor: COLOR_SHEET_HEADER_BG },
  done: { backgroundColor: COLOR_SKY_BLUE_LIGHT },
  none: { opacity: 0 },
  halo: { ...disc(HALO), backgroundColor: COLOR_SHEET_HEADER_BG },
  shadow: { position: 'absolute', top: normalize(4) },
  dot: { ...disc(normalize(26)), backgroundColor: COLOR_DARK_GREY },
  reached: { backgroundColor: VIOLET_COLOR },
  label: { ...small, maxWidth: normalize(90), textAlign: 'center' },
  dimmed: { color: WARM_GREY_2_COLOR },
});

const down = StyleSheet.create({
  step: { flexDirection: 'row', alignItems: 'flex-start' },
  tall: { height: normalize(100) },
  track: { width: normalize(60), alignItems: 'center', alignSelf: 'stretch' },
  line: { position: 'absolute', top: 0, bottom: 0, width: 2, backgroundColor: STEP_AHEAD_COLOR },
  done: { backgroundColor: VOICE_SCROLLER_COLOR },
  disc: { ...disc(DISC), backgroundColor: STEP_AHEAD_COLOR },
  words: { flex: 1, minHeight: DISC, justifyContent: 'center', gap: 2 },
  text: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_WHITE, textAlign: 'left' },
});
