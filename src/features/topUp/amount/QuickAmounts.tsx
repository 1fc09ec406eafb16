import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { inExactDinars } from '@/services/format/prices';
import {
  BORDER_COLOR,
  COLOR_BLACK,
  COLOR_LIGHT_GREY,
  COLOR_TEXT,
  COLOR_WHITE,
  COLOR_YELLOWISH_GREEN,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';

const QUICK_AMOUNTS = ['2000', '5000', '10000', '15000', '20000', '25000'];

type Props = { chosen?: string; required: number; onChoose: (amount: string) => void };

/** The usual amounts, two in a row. One below what a pending purchase lacks cannot be chosen. */
export const QuickAmounts = ({ chosen, required, onChoose }: Props) => (
  <View style={styles.grid} role="radiogroup">
    {QUICK_AMOUNTS.map(amount => {
      const isChosen = amount === chosen;
      const isTooLittle = Number(amount) < required;
      return (
        <AppTouchable
          key={amount}
          accessibilityRole="radio"
          aria-checked={isChosen}
          disabled={isTooLittle}
          style={[styles.card, isChosen && styles.chosenCard, isTooLittle && styles.faded]}
          onPress={() => onChoose(amount)}
          testID="TopupCreditsAmountSelectedID"
        >
          <View style={styles.head}>
            <View style={[styles.circle, isChosen && styles.lit]} />
            <AppText style={styles.name} testID="TopUpCreditsAddCreditID">
              {strings('top_up_add_credit')}
            </AppText>
          </View>
          <View style={[styles.strip, isChosen && styles.lit]}>
            <AppText style={styles.amount} testID="TopUpCreditsAddCreditIQDID">
              {inExactDinars(amount)}
            </AppText>
          </View>
        </AppTouchable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: normalize(14) },
  card: {
    width: '48%',
    borderRadius: normalize(14),
    borderWidth: 2,
    borderColor: COLOR_WHITE,
    overflow: 'hidden',
    backgroundColor: COLOR_WHITE,
  },
  chosenCard: { borderColor: COLOR_YELLOWISH_GREEN },
  faded: { opacity: 0.3 },
  head: { flexDirection: 'row', alignItems: 'center', gap: normalize(10), padding: normalize(14) },
  circle: {
    width: normalize(20),
    height: normalize(20),
    borderRadius: normalize(10),
    borderWidth: 1,
    borderColor: BORDER_COLOR,
  },
  name: { flexShrink: 1, fontFamily: Gilroy.Medium, fontSize: normalize(14), color: COLOR_TEXT },
  strip: { paddingVertical: normalize(9), backgroundColor: COLOR_LIGHT_GREY },
  lit: { backgroundColor: COLOR_YELLOWISH_GREEN },
  amount: { fontFamily: Gilroy.Bold, fontSize: normalize(16), color: COLOR_BLACK, textAlign: 'center' },
});
