import { useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { needsSim } from '@/features/newLine/state/journey';
import { isRTL, strings } from '@/i18n/locale';
import { getFormattedPrice, inExactDinars } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { COLOR_ERROR_TEXT, COLOR_WHITE, DUE_BALACE_BG, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { Button } from '@/ui/buttons/Button';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/StepHeader';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { useErrorLine } from '@/ui/inputs/useErrorLine';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { Loader } from '@/ui/loaders/Loader';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { useAdditionalCredit } from './useAdditionalCredit';

const { checkout, checkoutAr } = images.svgImages;

const Tile = ({ amount, isChosen, onPress }: { amount: number; isChosen: boolean; onPress: () => void }) => (
  <AppTouchable
    style={[styles.tile, isChosen && styles.chosenTile]}
    onPress={onPress}
    accessibilityRole="radio"
    aria-checked={isChosen}
    testID={`creditTile${amount}`}
  >
    <Image source={images.topUpPhone} style={styles.picture} resizeMode="contain" />
    <AppText style={styles.label}>{strings('checkout_summary_topup')}</AppText>
    <AppText style={styles.amount}>{inExactDinars(amount)}</AppText>
    <View style={[styles.mark, isChosen && styles.chosenMark]} />
  </AppTouchable>
);

/** Prepaid credit that a newcomer adds to his order. */
export function AdditionalCredit(screen: ScreenProps<'ADDITIONAL_CREDIT'>) {
  const { journeyType } = useSlice('journeyReducer');
  const errorSheet = useRef<SheetHandle>(null);
  const credit = useAdditionalCredit(screen, () => errorSheet.current?.open());
  const { textInputValue, suggestedPlanIndex } = credit.choice;
  const [isTyping, setIsTyping] = useState(false);
  const { field, line } = useErrorLine(credit.error, isTyping);

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar />
      <Header
        navigation={screen.navigation}
        step={needsSim(journeyType) ? 5 : 4}
        StepTextSVG={isRTL() ? checkoutAr : checkout}
        homeVisible={false}
      />
      <Loader loading={credit.isBusy} />
      <Panel>
        <KeyboardAwareScrollView contentContainerStyle={styles.body}>
          <AppText style={styles.title} accessibilityRole="header">
            {strings('checkout_summary_Top_ups_heading')}
          </AppText>
          <AppText style={styles.label}>{strings('checkout_summary_Top_ups_label1')}</AppText>
          <View style={styles.row}>
            <TextInputField
              {...field}
              value={isTyping ? textInputValue : getFormattedPrice(textInputValue)}
              onChangeText={credit.onChangeCreditAmt}
              onFocus={() => setIsTyping(true)}
              onBlur={() => setIsTyping(false)}
              keyboardType="number-pad"
              accessibilityLabel={strings('checkout_summary_Top_ups_label1')}
              textStyle={styles.input}
              testId="additionalCreditInputId"
            />
            <AppText style={styles.label}>{strings('checkout_summary_iqd')}</AppText>
          </View>
          {!!credit.error && (
            <AppText {...line} style={styles.error}>
              {credit.error}
            </AppText>
          )}
          {credit.bands.length > 0 && (
            <AppText style={styles.label}>{strings('checkout_summary_Top_ups_label2')}</AppText>
          )}
          <View style={styles.tiles}>
            {credit.bands.map(({ label, bound }, index) => (
              <Tile
                key={label}
                amount={bound}
                isChosen={index === suggestedPlanIndex}
                onPress={() => credit.toggleTile(index)}
              />
            ))}
          </View>
        </KeyboardAwareScrollView>
        <View style={styles.footer}>
          <View style={styles.row}>
            <AppText style={styles.amount}>{strings('checkout_summary_Top_ups_total_amt')}</AppText>
            <AppText style={styles.amount} testID="additionalCreditTotalId">
              {inExactDinars(credit.total)}
            </AppText>
          </View>
          <Button
            text={strings('checkout_summary_checkout')}
            isActive={!credit.error}
            onPress={credit.onTopUpCheckout}
            testID="additionalCreditCheckoutBtnId"
          />
        </View>
      </Panel>
      <ErrorBottomSheet ref={errorSheet} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: VIOLET_COLOR },
  body: { gap: normalize(14), padding: normalize(24) },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(24) },
  label: { fontFamily: Gilroy.Medium, fontSize: normalize(16) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: normalize(10) },
  input: { flex: 1 },
  error: { fontFamily: Gilroy.Medium, fontSize: normalize(14), color: COLOR_ERROR_TEXT },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: normalize(14) },
  tile: {
    width: '48%',
    alignItems: 'center',
    gap: 6,
    padding: normalize(14),
    borderWidth: 2,
    borderColor: COLOR_WHITE,
    borderRadius: normalize(12),
    backgroundColor: COLOR_WHITE,
  },
  chosenTile: { borderColor: VIOLET_COLOR },
  picture: { width: normalize(44), height: normalize(44) },
  amount: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: VIOLET_COLOR },
  mark: { width: 18, height: 18, borderWidth: 2, borderColor: DUE_BALACE_BG, borderRadius: 9 },
  chosenMark: { borderColor: VIOLET_COLOR, backgroundColor: VIOLET_COLOR },
  footer: { padding: normalize(24), paddingTop: normalize(12) },
});
