import { StyleSheet, View } from 'react-native';
import { isRTL, strings } from '@/i18n/locale';
import {
  BRIGHT_LIGHT_BLUE52_V2,
  BRIGHT_LIGHT_BLUE82_V2,
  BRIGHT_LIGHT_BLUE_V2,
  COLOR_WHITE,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';

type Step = { id: number | string; name: string; testId?: string };
type Props = {
  /** Counted from 0. */
  activeIndex?: number;
  stepperOptions?: Step[];
};

const WhiteTick = images.svgImages.planSelection.whiteTick;

const journeySteps = (): Step[] => [
  { id: 1, name: strings('stepper_number'), testId: 'numberandplanMsgTextID' },
  { id: 2, name: strings('stepper_account'), testId: 'accountStepperTextId' },
  { id: 3, name: strings('stepper_delivery'), testId: 'checkoutStepperTextId' },
];

/** Where the user stands in the new-line journey. */
export const stepper = ({ activeIndex = 0, stepperOptions = journeySteps() }: Props) => (
  <View>
    <View style={styles.bullets}>
      {stepperOptions.map(({ id }, index) => (
        <View key={id} style={[styles.stretch, index > 0 && styles.share]}>
          {index > 0 && <View style={[styles.line, index > activeIndex && styles.lineAhead]} />}
          <Bullet isDone={index < activeIndex} isActive={index === activeIndex} />
        </View>
      ))}
    </View>
    <View style={styles.labels}>
      {stepperOptions.map(({ id, name, testId }, index) => (
        <View key={id} style={[styles.label, { alignItems: labelSides[index] ?? 'flex-start' }]}>
          <AppText
            testID={testId}
            style={[
              styles.name,
              index < activeIndex && styles.doneName,
              index > activeIndex && styles.nameAhead,
            ]}
          >
            {name}
          </AppText>
        </View>
      ))}
    </View>
  </View>
);

const labelSides = ['flex-start', 'center', 'flex-end'] as const;

const Bullet = ({ isDone, isActive }: { isDone: boolean; isActive: boolean }) => (
  <View style={[styles.bullet, isActive && styles.activeBullet, !isDone && !isActive && styles.bulletAhead]}>
    {isDone && <WhiteTick />}
    {isActive && <View style={styles.dot} />}
  </View>
);

const circle = (size: number) => ({
  width: normalize(size),
  height: normalize(size),
  borderRadius: normalize(size) / 2,
});

const styles = StyleSheet.create({
  bullets: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: normalize(isRTL() ? 8 : 16) },
  stretch: { flexDirection: 'row', alignItems: 'center' },
  share: { flex: 1 },
  // Not scaled: Android would take the whole line away.
  line: { flex: 1, height: 2, backgroundColor: BRIGHT_LIGHT_BLUE_V2 },
  lineAhead: { backgroundColor: BRIGHT_LIGHT_BLUE82_V2 },
  bullet: {
    ...circle(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: BRIGHT_LIGHT_BLUE_V2,
  },
  activeBullet: circle(24),
  bulletAhead: { backgroundColor: BRIGHT_LIGHT_BLUE52_V2 },
  dot: { ...circle(10), backgroundColor: COLOR_WHITE },
  labels: { flexDirection: 'row', marginTop: normalize(4) },
  label: { flex: 1 },
  name: {
    fontFamily: Gilroy.Bold,
    fontSize: normalize(12),
    color: BRIGHT_LIGHT_BLUE_V2,
    textAlign: 'center',
  },
  doneName: { fontFamily: Gilroy.Extrabold },
  nameAhead: { fontFamily: Gilroy.Medium, color: BRIGHT_LIGHT_BLUE82_V2 },
});
