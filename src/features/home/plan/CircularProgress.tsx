import { StyleSheet, View } from 'react-native';
import { isPlanUnlimitedBasedOnDataValue } from '@/features/catalogue/state/plans';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { UNLIMITED_DATA_VALUE } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { getMBFromGBText } from '@/services/format/prices';
import { COLOR_FONT_GREY, LIGHT_GREY_SHADE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { CircularSlider } from '@/ui/progress/CircularSlider';
import { getMinsAndSeconds, getMinutes, getShare } from './amounts';
import { BoostButton } from './BoostButton';
import { useFillColors } from './useFillColors';

/** GB: 512 KB. Less is drawn as nothing. */
const LEAST_DATA = 512 / 1024 / 1024;
/** Radians of one per cent: a hundred of them end just before the full turn, which would draw as none. */
const PER_CENT = 0.06283;

type Props = {
  /** GB or minutes; data may be unlimited. */
  totalValue?: number | string;
  /** What is left. */
  consumedValue?: number;
  isData?: boolean;
  onBoostPress?: () => void;
  consumedTestId?: string;
  totalTestId?: string;
  buttTestId?: string;
};

const getTexts = (total: number | string, left: number, isData: boolean) => {
  if (!isData) return [getMinsAndSeconds(left), getMinutes(Number(total))];
  if (total === UNLIMITED_DATA_VALUE) return [strings('unlimited')];
  if (isPlanUnlimitedBasedOnDataValue(total)) return [strings('plan_selection_unlimited_plus_text')];
  return [getMBFromGBText(left), formate(strings('home_screen_booster_data_in_gb'), total)];
};

/** The ring with what is left of the plan's data or minutes. */
export const CircularProgress = ({
  totalValue = 0,
  consumedValue = 0,
  isData = true,
  onBoostPress,
  consumedTestId,
  totalTestId,
  buttTestId,
}: Props) => {
  const [firstColor, lastColor] = useFillColors();
  const isUnlimited = isData && isPlanUnlimitedBasedOnDataValue(totalValue);
  const isNothing = isData && consumedValue < LEAST_DATA;
  const share = isUnlimited ? 100 : isNothing ? 0 : getShare(consumedValue, Number(totalValue));
  const [amount, total] = getTexts(totalValue, consumedValue, isData);

  const drawCentre = () => (
    <View style={styles.centre}>
      <AppText style={[styles.amount, isAppLangKurdish() && styles.kurdishAmount]} testID={consumedTestId}>
        {amount}
      </AppText>
      <AppText style={[styles.total, isAppLangKurdish() && styles.kurdishTotal]} testID={totalTestId}>
        {isUnlimited ? strings('data') : formate(strings('home_screen_out_of_balance_text'), total)}
      </AppText>
      {!isUnlimited && (
        <BoostButton allowance={isData ? 'data' : 'voice'} onPress={onBoostPress} testID={buttTestId} />
      )}
    </View>
  );

  return (
    <View style={styles.ring}>
      <CircularSlider
        startAngle={0}
        angleLength={share * PER_CENT}
        segments={25}
        strokeWidth={11}
        radius={normalize(70)}
        gradientColorFrom={firstColor}
        gradientColorTo={lastColor}
        bgCircleColor={LIGHT_GREY_SHADE}
        hasChild
        childView={drawCentre}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  ring: { height: normalize(175) },
  centre: { alignItems: 'center' },
  amount: { fontFamily: Gilroy.Bold, fontSize: normalize(18), textAlign: 'center' },
  kurdishAmount: { fontSize: normalize(15) },
  total: {
    marginTop: normalize(2),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    color: COLOR_FONT_GREY,
    textAlign: 'center',
  },
  kurdishTotal: { fontSize: normalize(12) },
});
