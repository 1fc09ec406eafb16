import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { saveOrder } from '@/features/checkout/state/productOrder';
import { strings } from '@/i18n/locale';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { PAYMENT_OPTIONS } from '@/services/constants/products';
import { getPrice } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { TOPUP_TAB_ROUTE } from '@/services/routes';
import { COLOR_BLACK, COLOR_ERROR_TEXT, COLOR_LIGHT_GREY, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { alertFailure } from '@/ui/alertFailure';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { useAppEvent } from '@/ui/hooks/events';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { amountOf } from '@/ui/inputs/cleaning';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { useErrorLine } from '@/ui/inputs/useErrorLine';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { InAppPage } from '@/ui/screens/InAppPage';
import { KeyboardCloser } from '../KeyboardCloser';
import { bonusFor } from '../state/rechargeBonus';
import { topUpOrder } from '../state/topUpOrder';
import { useBonusTable, useRequiredAmount } from '../state/useTopUpFacts';
import { offeredWays, WAYS } from '../ways';
import { checkValidAmount } from './amountField';
import { QuickAmounts } from './QuickAmounts';

/** One of the two, or neither while nothing has been entered. */
type Entry = { typed?: string; quick?: string };

/** Asks how much to top up, orders that, and leads to the payment. */
export function TopUpCredits({ navigation, route }: ScreenProps<'TOP_UP_CREDITS'>) {
  const paymentMode = route.params?.paymentMode ?? PAYMENT_OPTIONS.card;
  const required = useRequiredAmount();
  const bonusTable = useBonusTable();
  const [{ typed, quick }, setEntry] = useState<Entry>({});
  const error = typed === undefined ? undefined : checkValidAmount(typed, required);
  const amount = error ? undefined : (quick ?? typed);

  useOnChange(paymentMode, () => setEntry({}));
  useAppEvent(APP_EVENTS_ENUM.navigationBottomTabPressed, tab => {
    if (tab !== TOPUP_TAB_ROUTE) return;
    setEntry({});
    navigation.setParams({ paymentMode: PAYMENT_OPTIONS.card });
  });

  const order = useRequest((payable: string) => saveOrder(topUpOrder(payable)), {
    onAnswer: ({ orderId, orderNumber }, payableAmount) => {
      const way = offeredWays.find(name => PAYMENT_OPTIONS[name] === paymentMode);
      if (!way) return;
      const bonusAmount = bonusFor(bonusTable, payableAmount, way);
      navigation.navigate(WAYS[way].screen, { orderId, orderNumber, payableAmount, bonusAmount });
    },
    onError: alertFailure,
  });
  const onTopUpCheckout = () => {
    Keyboard.dismiss();
    if (amount) order.send(amount);
  };

  return (
    <InAppPage title={strings('top_up_header')} isBusy={order.isBusy}>
      <KeyboardAwareScrollView contentContainerStyle={styles.content}>
        <KeyboardCloser testID="TopupCreditsKeyboardDismissID">
          <AmountField digits={typed ?? ''} error={error} onChange={digits => setEntry({ typed: digits })} />
          <AppText style={[styles.heading, styles.second]} testID="TopUpCreditsQuickTopupTextID">
            {strings('top_up_credits_quick_topups_text')}
          </AppText>
        </KeyboardCloser>
        <QuickAmounts chosen={quick} required={required} onChoose={chosen => setEntry({ quick: chosen })} />
        <View style={styles.spacer} />
        <Button
          text={strings('top_up_credits_submit_button_text')}
          isActive={!!amount}
          isShadow={!!amount}
          onPress={onTopUpCheckout}
          testID="TopUpCreditsButtonID"
        />
      </KeyboardAwareScrollView>
    </InAppPage>
  );
}

type FieldProps = {
  digits: string;
  error: ReturnType<typeof checkValidAmount>;
  onChange: (digits: string) => void;
};

function AmountField({ digits, error, onChange }: FieldProps) {
  const [hasFocus, setHasFocus] = useState(false);
  const { field, line } = useErrorLine(error?.text, hasFocus);
  const label = strings('top_up_credits_enter_amount_placeholder_text');
  return (
    <>
      <AppText style={styles.heading} testID="TopUpCreditsAmountPlaceholderID">
        {label}
      </AppText>
      <View style={styles.fieldRow}>
        <TextInputField
          {...field}
          accessibilityLabel={label}
          value={hasFocus || !digits ? digits : getPrice(digits)}
          keyboardType="number-pad"
          returnKeyType="done"
          onChangeText={text => {
            const taken = amountOf(text);
            if (taken !== undefined) onChange(taken);
          }}
          onFocusHandler={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          textStyle={styles.field}
          testId="TopupCreditsInputAmountID"
        />
        <View style={styles.unit}>
          <AppText style={styles.heading}>{strings('top_up_IQD')}</AppText>
        </View>
      </View>
      {error && (
        <AppText {...line} style={styles.error} testID={error.testID}>
          {error.text}
        </AppText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: normalize(24), paddingTop: normalize(36) },
  heading: { fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_BLACK },
  second: { marginTop: normalize(28), marginBottom: normalize(14) },
  fieldRow: {
    flexDirection: 'row',
    marginTop: normalize(14),
    borderRadius: normalize(14),
    overflow: 'hidden',
    backgroundColor: COLOR_WHITE,
  },
  field: {
    fontFamily: Gilroy.Semibold,
    flex: 1,
    minWidth: 0,
    height: normalize(52),
    paddingHorizontal: normalize(16),
    borderBottomWidth: 0,
    fontSize: normalize(20),
    color: COLOR_BLACK,
  },
  unit: { justifyContent: 'center', paddingHorizontal: normalize(20), backgroundColor: COLOR_LIGHT_GREY },
  error: {
    marginTop: normalize(8),
    fontFamily: Gilroy.Medium,
    fontSize: normalize(13),
    color: COLOR_ERROR_TEXT,
  },
  spacer: { flex: 1 },
});
