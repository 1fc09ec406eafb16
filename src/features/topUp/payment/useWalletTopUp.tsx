import { useRef } from 'react';
import { saveOrder } from '@/features/checkout/state/productOrder';
import { mayTopUp } from '@/features/payments/shared/earlierPayments';
import { usePayingScreen } from '@/features/payments/shared/usePayingScreen';
import { getSubscriber } from '@/features/payments/state/subscriber';
import { isOrderInDoubt } from '@/features/payments/state/unconfirmed';
import { payByWallet, type WalletFailure } from '@/features/payments/state/walletChain';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { getPrice } from '@/services/format/prices';
import { failed, type Outcome, VOID } from '@/services/state/outcome';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useRequest } from '@/ui/hooks/useRequest';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { bonusFor } from '../state/rechargeBonus';
import type { TopUpPaymentParams } from '../state/topUpOrder';
import { topUpOrder } from '../state/topUpOrder';
import { useBonusTable } from '../state/useTopUpFacts';
import { useTopUpResult } from './useTopUpResult';

/** The least that the wallet takes, in IQD. */
const MINIMUM = 250;

export function useWalletTopUp({
  orderId,
  orderNumber,
  payableAmount = 0,
  bonusAmount = 0,
}: TopUpPaymentParams) {
  const screen = usePayingScreen();
  const bonusTable = useBonusTable();
  const result = useTopUpResult(strings('top_up_movra_payment_failure_message'));
  const errorSheet = useRef<SheetHandle>(null);
  const order = useRef(orderId && orderNumber ? { orderId, orderNumber } : undefined);

  const isMinimum = !(Number(payableAmount) > MINIMUM);
  const charged = isMinimum ? MINIMUM : payableAmount;
  const amount = Number(charged);
  const bonus = isMinimum ? bonusFor(bonusTable, MINIMUM, 'wallet') : bonusAmount;

  const topUp = async (): Promise<Outcome<null, WalletFailure>> => {
    if (!(await mayTopUp())) return VOID;
    const { msisdn, userId } = getSubscriber();

    // Under the minimum, the caller's order is for too little. One that may be paid already is not paid again.
    if (!order.current || isMinimum || isOrderInDoubt(order.current.orderNumber)) {
      const saved = await saveOrder(topUpOrder(charged));
      if (saved.is !== 'answer') return saved.is === 'void' ? saved : failed();
      order.current = saved.answer;
    }
    const paid = await payByWallet(
      {
        page: 'TOP_UP_MOVRA_WEBVIEW',
        orderNumber: order.current.orderNumber,
        start: { amount, msisdn, orderId: order.current.orderId, userId },
        confirmation: { amount: charged, activated: true },
      },
      screen,
    );
    // Each payment that may be open has an order of its own.
    if (paid.is === 'error' && paid.error?.isInDoubt) order.current = undefined;
    return paid;
  };

  const payment = useRequest<void, null, WalletFailure>(topUp, {
    onAnswer: () => {
      trackEvent(strings('event_movra_top-up'), {
        movra_top_up_amount: getPrice(amount),
        movra_payment_amount: getPrice(amount),
        movra_top_up_bonusAmount: getPrice(bonus),
      });
      const isPlain = result.succeed({ amount, bonus });
      if (isPlain) trackEvent(strings('event_movra_attempted'), { status: 'success' });
    },
    onError: failure => {
      if (!failure || failure.step === 'start') errorSheet.current?.open();
      else if (failure.isInDoubt) alertUnconfirmed('payment');
      else if (failure.step !== 'pageLeft') result.fail(failure);
    },
  });

  return {
    amount,
    isMinimum,
    canPay: !result.paid,
    pay: () => payment.send(),
    isWaiting: payment.isBusy && !screen.isPageOpen,
    sheets: (
      <>
        {result.sheets}
        <ErrorBottomSheet ref={errorSheet} message={strings('bottom_sheet_something_went_wrong')} />
      </>
    ),
  };
}
