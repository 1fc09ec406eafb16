import { useRef, useState } from 'react';
import { reloadAfterTopUp } from '@/features/line/state/reloadLine';
import { getUsageDetails } from '@/features/line/state/usage';
import { mayTopUp } from '@/features/payments/shared/earlierPayments';
import { VoucherBottomSheet, type VoucherSheetHandle } from '@/features/payments/shared/VoucherBottomSheet';
import { VoucherPaymentStatusView } from '@/features/payments/shared/VoucherPaymentStatusView';
import { closeEarlierPayments } from '@/features/payments/state/unconfirmed';
import { redeemVouchers, sumOfPrices, type VoucherListItem } from '@/features/payments/state/vouchers';
import { getOwnNumber } from '@/features/profile/state/profile';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { getPrice } from '@/services/format/prices';
import { logError } from '@/services/logger';
import { useAppNavigation } from '@/services/navigation';
import { HOME_SCREEN_ROUTE, HOME_TAB_ROUTE } from '@/services/routes';
import { logEventInUXCam } from '@/services/sessionRecording';
import { dispatchAction, getState } from '@/services/state/handle';
import { failed, VOID } from '@/services/state/outcome';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useRequest } from '@/ui/hooks/useRequest';
import { RatioBottomSheet } from '@/ui/sheets/RatioBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { bonusForVouchers, type RechargeBonusTable } from '../state/rechargeBonus';
import { actionChangeTopupAmount, type TopupOrigin } from '../state/topUpAndPay';
import { WAYS } from '../ways';
import { onTopUpGenerateOrderId } from './useHandOffOrder';

type Due = { orderId: number; lacking: number; bonusTable: RechargeBonusTable };

/** Redeems the vouchers. Without an order it makes one for what they are worth. */
async function onPayWithVouchers({
  vouchers,
  orderId,
  lacking,
  bonusTable,
}: Due & { vouchers: VoucherListItem[] }) {
  const { phoneNo = '', emailId = '' } = getState().profileReducer.profile ?? {};
  // Without a purchase, whatever vouchers are worth is the user's in any case.
  if (lacking && !(await mayTopUp())) return VOID;
  if (!orderId) {
    const order = await onTopUpGenerateOrderId(
      sumOfPrices(vouchers) + bonusForVouchers(bonusTable, vouchers),
    );
    if (order.is !== 'answer') return order.is === 'void' ? order : failed();
    orderId = order.answer.orderId;
  }
  const redemption = await redeemVouchers({
    msisdn: phoneNo,
    listOfValidVouchers: vouchers,
    userId: emailId,
    orderId,
    need: lacking,
    journeyType: 'IN_APP',
  });
  // However the user leaves from here, he finds the new balance.
  if (redemption.is !== 'void') getUsageDetails(phoneNo);
  return redemption;
}

type Options = Due & { handBack: () => TopupOrigin | undefined };

/** Topping up with vouchers: their sheet, the redemption, and what follows it. The screen places `sheets`. */
export function useVoucherTopUp({ handBack, ...due }: Options) {
  const navigation = useAppNavigation();
  const voucherSheet = useRef<VoucherSheetHandle>(null);
  const successSheet = useRef<SheetHandle>(null);
  const failureSheet = useRef<SheetHandle>(null);
  const [last, setLast] = useState({ bonus: 0, isPlain: true });
  const [isCovered, setIsCovered] = useState(false);
  const stillDue = isCovered ? 0 : due.lacking;

  const showFailure = () => {
    voucherSheet.current?.close();
    failureSheet.current?.open();
  };

  /** The page of a purchase reckons with the new balance. Here more would be asked for than is due. */
  const leaveInDoubt = () => {
    voucherSheet.current?.close();
    alertUnconfirmed('payment', () => due.lacking && navigation.popTo(HOME_SCREEN_ROUTE));
  };

  const payment = useRequest(onPayWithVouchers, {
    onAnswer: ({ paid, unpaid, isInDoubt }, { lacking, bonusTable }) => {
      const sum = sumOfPrices(paid);
      const bonus = bonusForVouchers(bonusTable, paid);
      trackEvent(strings('event_voucher_top-up'), {
        voucher_top_up_amount: getPrice(sum),
        voucher_top_up_bonusAmount: getPrice(bonus),
      });
      const isPlain = !getState().topupAndPayActionReducer.topupAndPayActionFrom;
      setLast({ bonus, isPlain });
      if (sum < lacking) dispatchAction(actionChangeTopupAmount(lacking - sum));
      else setIsCovered(!isPlain);

      if (isInDoubt && sum < lacking) return leaveInDoubt();
      if (isInDoubt) alertUnconfirmed('payment');
      if (unpaid.length) return voucherSheet.current?.showUnredeemed(unpaid, lacking - sum);
      appEventBus.emit(APP_EVENTS_ENUM.startGamificationApiPoll);
      voucherSheet.current?.close();
      successSheet.current?.open();
    },
    onError: reason => (reason === 'unconfirmed' ? leaveInDoubt() : showFailure()),
  });

  const goHome = () => {
    navigation.navigate(HOME_TAB_ROUTE);
    reloadAfterTopUp();
  };

  /** Whichever sheet closes first lets the purchase go on. The screen that asked for a plan shows the result itself. */
  const completeIfCovered = () => {
    if (!isCovered) return;
    setIsCovered(false);
    closeEarlierPayments().catch(logError);
    if (handBack() === 'subscribeToPlan') goHome();
  };

  const sheets = (
    <>
      <VoucherBottomSheet
        ref={voucherSheet}
        sourceMsisdn={getOwnNumber()}
        requiredAmount={stillDue}
        simpleTopUp={!due.lacking}
        onUseVoucher={() => logEventInUXCam(WAYS.voucher.event)}
        onPayWithVouchers={vouchers => payment.send({ ...due, vouchers })}
        onSheetClose={completeIfCovered}
      />
      <RatioBottomSheet
        ref={successSheet}
        name={strings('checkout_payment_options_card_payment_success_messgae')}
        heightRatio={0.35}
        RenderComponent={() => <VoucherPaymentStatusView success credited={last.bonus} stillDue={stillDue} />}
        onClose={last.isPlain ? goHome : completeIfCovered}
      />
      <RatioBottomSheet
        ref={failureSheet}
        name={strings('voucher_failed_message')}
        heightRatio={0.35}
        RenderComponent={() => <VoucherPaymentStatusView success={false} />}
      />
    </>
  );

  return {
    open: () => voucherSheet.current?.open(),
    showFailure,
    isBusy: payment.isBusy,
    sheets,
  };
}
