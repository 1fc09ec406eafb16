import { StyleSheet, View } from 'react-native';
import { UNLIMITED_DATA_VALUE } from '@/features/catalogue/state/plans';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { setTestIdParams } from '@/services/format/testIds';
import { COLOR_DARK_GREY, COLOR_LIGHT_BLUE, COLOR_TEXT, PRICE_SMS_TEXT_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { adjustable } from '@/ui/adjustable';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import type { Dial } from '@/ui/ItemScroller/dial';
import { browserSnapping, SnapList } from '@/ui/ItemScroller/SnapList';
import { useSharedIndex } from '@/ui/ItemScroller/useSharedIndex';
import { LeftToRight } from '@/ui/LeftToRight';
import { LinearGradientProgress } from '@/ui/progress/LinearGradientProgress';

const { upButton, downButton, minusIcon, plusIcon } = images.svgImages;

type StepProps = { picture: Drawing; isUp?: boolean; isAtEnd: boolean; onPress?: () => void; testID: string };

const Step = ({ picture: Picture, isUp, isAtEnd, onPress, testID }: StepProps) => (
  <AppTouchable
    {...setTestIdParams(testID)}
    accessibilityLabel={strings(isUp ? 'spoken_more' : 'spoken_less')}
    activeOpacity={1}
    disabled={isAtEnd}
    onPress={onPress}
  >
    <Picture width={BUTTON} height={BUTTON} color={isAtEnd ? COLOR_DARK_GREY : COLOR_TEXT} />
  </AppTouchable>
);

/** One value in a ring. Only its two buttons move it. */
export function ItemScrollerWithButtons({
  itemArray,
  itemUnit,
  currentIndex,
  goToPreviousIndex,
  goToNextIndex,
}: Dial & { itemUnit: string }) {
  const { list } = useSharedIndex({ currentIndex, count: itemArray.length });

  return (
    <View style={styles.scroller}>
      <View
        {...adjustable(isUp => (isUp ? goToPreviousIndex() : goToNextIndex()))}
        accessibilityLabel={itemUnit}
        aria-valuemin={0}
        aria-valuemax={itemArray.length - 1}
        aria-valuenow={currentIndex}
        aria-valuetext={itemArray[currentIndex]}
        style={styles.ring}
      >
        <SnapList {...list} itemHeight={PAGE} canScroll={false}>
          {itemArray.map((value, index) => (
            <Page key={index} value={value} unit={itemUnit} />
          ))}
        </SnapList>
      </View>
      <Step
        isUp
        picture={upButton}
        isAtEnd={currentIndex >= itemArray.length - 1}
        onPress={goToPreviousIndex}
        testID=" itemScrollerWithButtonsUpButtonID"
      />
      <Step
        picture={downButton}
        isAtEnd={currentIndex === 0}
        onPress={goToNextIndex}
        testID=" itemScrollerWithButtonsDownButtonID"
      />
    </View>
  );
}

const Page = ({ value, unit }: { value: string; unit: string }) => (
  <View style={[styles.page, browserSnapping.item]}>
    {value === UNLIMITED_DATA_VALUE ? (
      <AppText style={styles.unit} testID="itemScrollerWithButtonsUnlimitedTextID">
        {strings('plan_selection_unlimited_text')}
      </AppText>
    ) : (
      <>
        <AppText style={styles.value} testID="itemScrollerWithButtonItemTextID">
          {value}
        </AppText>
        <AppText style={styles.unit} testID="itemScrollerWithButtonsItemUnitTextID">
          {unit}
        </AppText>
      </>
    )}
  </View>
);

/** Minus, bar and plus, from left to right in every language. */
export const SmsBar = ({
  itemArray: values,
  currentIndex: index,
  goToPreviousIndex: more,
  goToNextIndex: less,
}: Dial) => (
  <View style={styles.sms}>
    <AppText style={styles.value} aria-live="polite" testID="PlanBoosterSMSBoosterInnerTextID">
      {formate(strings('plan_booster_sms_text'), values[index] ?? 0)}
    </AppText>
    <LeftToRight style={styles.row}>
      <Step picture={minusIcon} isAtEnd={index === 0} onPress={less} testID="PlanBoosterSMSBoosterMinusID" />
      <View style={styles.bar}>
        <LinearGradientProgress
          progress={values.length && ((index + 1) / values.length) * 100}
          startGradientColor={COLOR_LIGHT_BLUE}
          endGradientColor={COLOR_LIGHT_BLUE}
          height={normalize(13)}
        />
      </View>
      <Step
        isUp
        picture={plusIcon}
        isAtEnd={index >= values.length - 1}
        onPress={more}
        testID="PlanBoosterSMSBoosterPlusID"
      />
    </LeftToRight>
  </View>
);

const BUTTON = normalize(46);
const RING = normalize(130);
const RING_LINE = 10;
const PAGE = RING - 2 * RING_LINE;
const OVERHANG = BUTTON / 2;

const styles = StyleSheet.create({
  scroller: {
    height: RING + 2 * OVERHANG,
    alignItems: 'center',
    justifyContent: 'space-between',
    marginVertical: normalize(10),
  },
  ring: {
    position: 'absolute',
    top: OVERHANG,
    width: RING,
    height: RING,
    borderWidth: RING_LINE,
    borderColor: COLOR_LIGHT_BLUE,
    borderRadius: RING / 2,
    overflow: 'hidden',
  },
  page: { height: PAGE, justifyContent: 'center' },
  value: {
    fontFamily: Gilroy.Black,
    fontSize: normalize(30),
    lineHeight: normalize(36),
    textAlign: 'center',
  },
  unit: {
    fontFamily: Gilroy.Black,
    fontSize: normalize(20),
    lineHeight: normalize(25),
    color: PRICE_SMS_TEXT_COLOR,
    textAlign: 'center',
  },
  sms: { gap: 6, margin: normalize(16) },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  bar: { flex: 1 },
});
