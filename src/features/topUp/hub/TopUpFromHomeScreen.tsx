import { ScrollView, StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { PAYMENT_OPTIONS } from '@/services/constants/products';
import { formate } from '@/services/format/formate';
import { getPrice, inExactDinars } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { TOP_UP_CREDITS } from '@/services/routes';
import { logEventInUXCam } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import { COLOR_BLACK, COLOR_GOLD_INSUFF, COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { InAppPage } from '@/ui/screens/InAppPage';
import { bonusFor, type TopUpWay } from '../state/rechargeBonus';
import { useBonusTable } from '../state/useTopUpFacts';
import { usePurchaseAfterTopUp } from '../usePurchaseAfterTopUp';
import { offeredWays, WAYS } from '../ways';
import { BonusSliderSheet } from './BonusSliderSheet';
import { BonusTableSheet } from './BonusTableSheet';
import { useHandOffOrder } from './useHandOffOrder';
import { useVoucherTopUp } from './useVoucherTopUp';

/** Asks how to top up: by card, wallet or vouchers. For a pending purchase the amount is what that lacks. */
export function TopUpFromHomeScreen({ navigation, route }: ScreenProps<'TOP_UP_MAIN'>) {
  const bonusTable = useBonusTable();
  const purchase = usePurchaseAfterTopUp();
  const { lacking, orderId, orderNumber, isBusy } = useHandOffOrder((): void => vouchers.showFailure());
  const vouchers = useVoucherTopUp({ orderId, lacking, bonusTable, handBack: purchase.handBack });

  const { isChangePaymentMode, payableAmount: broughtAmount } = route.params ?? {};
  // The amount that the card screen brought is not asked for again once vouchers have paid it.
  const payableAmount =
    lacking || (isChangePaymentMode && !purchase.isHandedBack && Number(broughtAmount)) || 0;

  const payBy = (way: TopUpWay) => {
    if (way === 'voucher') return vouchers.open();
    logEventInUXCam(WAYS[way].event);
    if (!payableAmount) return navigation.navigate(TOP_UP_CREDITS, { paymentMode: PAYMENT_OPTIONS[way] });

    const bonusAmount = bonusFor(bonusTable, payableAmount, way);
    if (way === 'card') {
      trackEvent(strings('event_card_top-up'), {
        card_top_up_amount: getPrice(payableAmount),
        card_top_up_bonusAmount: getPrice(bonusAmount),
      });
    }
    const isSimSwap = Boolean(lacking && getState().simSwapPhaseReducer.savedOrderId);
    // The card's screen takes the place of this one: the way back from it leads to whoever asked for the money.
    const open = way === 'card' ? navigation.popTo : navigation.navigate;
    open(WAYS[way].screen, {
      orderId,
      orderNumber,
      // The card's screen reads what a purchase lacks: vouchers may lower that while it lies below this one.
      payableAmount: way === 'card' && lacking ? undefined : payableAmount,
      bonusAmount,
      isSimSwap,
    });
  };

  return (
    <InAppPage title={strings('top_up_header')} isBusy={isBusy || vouchers.isBusy}>
      <ScrollView contentContainerStyle={styles.content}>
        <AppText style={styles.question} accessibilityRole="header" testID="TopUpHomeScreenSubtextID">
          {strings('top_up_from_home_screen_sub_text')}
        </AppText>
        {lacking > 0 && (
          <AppText style={styles.lacking} testID="TopUpHomeScreenTopUpMsgID">
            {formate(strings('topup_required_amount_to_topup_message'), inExactDinars(lacking))}
          </AppText>
        )}
        {offeredWays.map(way => {
          const { picture: Icon, text, testID } = WAYS[way];
          return (
            <AppTouchable key={way} style={styles.option} onPress={() => payBy(way)} testID={`${testID}ID`}>
              <Icon width={normalize(36)} height={normalize(36)} />
              <AppText style={styles.optionText} testID={`${testID}TextID`}>
                {strings(text)}
              </AppText>
            </AppTouchable>
          );
        })}
      </ScrollView>
      {vouchers.sheets}
      {purchase.sheets}
      {/* No control opens these two. */}
      <BonusTableSheet />
      <BonusSliderSheet table={bonusTable} />
    </InAppPage>
  );
}

const styles = StyleSheet.create({
  content: { gap: normalize(14), padding: normalize(24), paddingTop: normalize(36) },
  question: {
    marginBottom: normalize(6),
    fontFamily: Gilroy.Bold,
    fontSize: normalize(20),
    color: COLOR_BLACK,
  },
  lacking: {
    marginBottom: normalize(6),
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(15),
    color: COLOR_GOLD_INSUFF,
  },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: normalize(16),
    padding: normalize(18),
    borderRadius: normalize(16),
    backgroundColor: COLOR_WHITE,
  },
  optionText: { flexShrink: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(16), color: COLOR_BLACK },
});
