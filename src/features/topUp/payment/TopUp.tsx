import { ScrollView, StyleSheet, View } from 'react-native';
import { Method, parts, PayButton } from '@/features/payments/shared/pageParts';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getPrice } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { COLOR_GOLD_INSUFF, COLOR_WHITE, VIOLET_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { InAppPage } from '@/ui/screens/InAppPage';
import { SERVICE_CHARGE } from '../state/topUpOrder';
import { Total } from './Total';
import { useWalletTopUp } from './useWalletTopUp';

const Logo = images.svgImages.kivoBonus;

const TOTAL_IDS = {
  label: 'MovraTotalAmountTextID',
  amount: 'MovraIQDTextID',
  charge: 'MovraServiceChargesTextID',
};

const STEPS = [
  { place: 1, text: 'checkout_payment_options_wallet_pay_info', testID: 'MovraWalletPayInfoTextID' },
  {
    place: 2,
    text: 'checkout_payment_options_wallet_pay_info_second',
    testID: 'MovraWalletPayInfoSecondTextID',
  },
] as const;

/** Tops the balance up from the Movra wallet. */
export function TopUp({ route }: ScreenProps<'TOP_UP_MOVRA'>) {
  const topUp = useWalletTopUp(route.params ?? {});

  return (
    <InAppPage title={strings('top_up_header')} isBusy={topUp.isWaiting}>
      <ScrollView contentContainerStyle={parts.page}>
        <Total price={getPrice(topUp.amount)} testIDs={TOTAL_IDS} />
        <View style={[parts.box, styles.wallet]}>
          <Method
            picture={<Logo width={22} height={22} />}
            text={strings('top_up_from_home_screen_option2')}
            testID="MovraHomeScreenOption2TextID"
          />
          {STEPS.map(({ place, text, testID }) => (
            <View key={place} style={parts.row}>
              <View style={styles.badge}>
                <AppText style={styles.place} testID={`Movra${place}TextID`}>
                  {place}
                </AppText>
              </View>
              <AppText style={[parts.text, parts.rest, styles.light]} testID={testID}>
                {strings(text)}
              </AppText>
            </View>
          ))}
          <PayButton
            text={strings('top_up_button_continue_movra')}
            isActive={topUp.canPay}
            onPress={topUp.pay}
            testID="MovraTopupButtonID"
          />
        </View>
        {topUp.isMinimum && (
          <AppText style={[parts.text, styles.minimum]} testID="MovraMinimumAmoountMessageTextID">
            {formate(strings('movra_minimum_topup_amount_message'), topUp.amount, SERVICE_CHARGE)}
          </AppText>
        )}
      </ScrollView>
      {topUp.sheets}
    </InAppPage>
  );
}

const styles = StyleSheet.create({
  wallet: { gap: normalize(18) },
  badge: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: VIOLET_COLOR,
  },
  place: { fontFamily: Gilroy.Bold, fontSize: 12, color: COLOR_WHITE },
  light: { fontFamily: Gilroy.Medium },
  minimum: { color: COLOR_GOLD_INSUFF },
});
