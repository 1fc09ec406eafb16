import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import {
  COLOR_TEXT,
  COLOR_WHITE,
  PAYMENT_OPTIONS_BORDER_COLOR,
  PRIMARY_COLOR,
  VIOLET_COLOR_V2,
} from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { ModalScreenHeader } from '@/ui/headers/ModalScreenHeader';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { CardDetails } from '../shared/CardDetails';
import { AmountBox } from './AmountBox';
import { MethodRow } from './MethodRow';
import { usePaymentOptions } from './usePaymentOptions';

/** The payment step of the way to a new line. */
export function PaymentOptions({ navigation, route }: ScreenProps<'PAYMENT_OPTIONS'>) {
  const { loginData } = useSlice('authReducer');
  const payment = usePaymentOptions(route.params ?? {});

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar bottomSafeAreaColor={COLOR_WHITE} />
      <ModalScreenHeader
        loginData={loginData}
        onClose={payment.isLocked ? undefined : () => navigation.goBack()}
        testId="confirmOwnMsisdnHelpIconId"
      />
      <KeyboardAwareScrollView contentContainerStyle={styles.scrolled} keyboardShouldPersistTaps="handled">
        <AppText role="heading" style={styles.title} testID="poHeaderTxtId">
          {strings('payment_settings_page_title_text')}
        </AppText>
        <AmountBox amount={payment.amountDue} showsTax={payment.showsTax} />
        <View style={styles.panel}>
          <AppText role="heading" style={styles.heading} testID="poPaymentmethodTxtId">
            {strings('checkout_payment_options_page_title')}
          </AppText>
          {payment.methods.map(method => (
            <View key={method} style={styles.method}>
              <MethodRow
                method={method}
                isChosen={method === payment.method}
                disabled={payment.isDisabled(method)}
                onPress={() => payment.choose(method)}
              />
              {method === payment.method && method === 'card' && (
                <CardDetails isNew style={styles.form} {...payment.form.fields} />
              )}
            </View>
          ))}
          <AppText style={styles.note} testID="paymentOptionInfoText">
            {strings('payemnt_option_info_text')}
          </AppText>
          <Button
            text={strings('payment_place_order')}
            isActive={payment.placeOrderEnabled}
            onPress={payment.placeOrder}
            testID="poPayPlaceOrderBtnId"
          />
        </View>
      </KeyboardAwareScrollView>
      <LoaderV2 loading={payment.isWaiting} />
      {payment.sheets}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: 12, backgroundColor: VIOLET_COLOR_V2 },
  scrolled: { flexGrow: 1 },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(30), color: COLOR_WHITE, textAlign: 'center' },
  panel: {
    flexGrow: 1,
    padding: normalize(24),
    borderTopStartRadius: 24,
    borderTopEndRadius: 24,
    backgroundColor: COLOR_WHITE,
  },
  heading: {
    marginBottom: 6,
    fontFamily: Gilroy.Bold,
    fontSize: normalize(20),
    color: PRIMARY_COLOR,
    textAlign: 'left',
  },
  method: { borderBottomWidth: 1, borderBottomColor: PAYMENT_OPTIONS_BORDER_COLOR },
  form: { marginTop: -12, marginBottom: 6 },
  note: {
    flexGrow: 1,
    marginTop: 16,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(15),
    color: COLOR_TEXT,
    textAlign: 'left',
  },
});
