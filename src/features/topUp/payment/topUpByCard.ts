import { saveOrder } from '@/features/checkout/state/productOrder';
import { mayTopUp } from '@/features/payments/shared/earlierPayments';
import { type CardFailure, charge, payByNewCard, type TypedCard } from '@/features/payments/state/cardChain';
import { newCharge, withFourDecimals } from '@/features/payments/state/cardIds';
import { type SavedCard, startPaymentWithSavedToken } from '@/features/payments/state/cards';
import type { PayingScreen } from '@/features/payments/state/pageVisit';
import { getSubscriber } from '@/features/payments/state/subscriber';
import { PAYMENT_API_OPERATIONS } from '@/services/constants/products';
import { environment } from '@/services/environment';
import { failed, type Outcome, VOID } from '@/services/state/outcome';
import { SERVICE_CHARGE, topUpOrder } from '../state/topUpOrder';

export type CardChoice = { saved: SavedCard } | { typed: TypedCard; shouldSave: boolean };

/** The screen's last enrollment, which a payment with a saved card names too. */
type Enrollment = { current: string };

/** Every attempt makes an order of its own, and pays that. */
export async function topUpByCard(
  amount: number | string,
  choice: CardChoice,
  enrollment: Enrollment,
  screen: PayingScreen,
): Promise<Outcome<unknown, CardFailure>> {
  const { msisdn, userId, customerId } = getSubscriber();
  if (!(await mayTopUp())) return VOID;

  const order = await saveOrder(topUpOrder(amount, { isFinalPriceInIqd: true }));
  if (order.is !== 'answer') return order.is === 'void' ? order : failed();

  const { orderId, orderNumber } = order.answer;
  const charged = {
    purpose: 'topUp',
    orderId,
    orderNumber,
    amounts: { orderAmount: withFourDecimals(amount), orderTaxAmount: withFourDecimals(SERVICE_CHARGE) },
    report: { msisdn, userId, discount: 0, activated: true },
  } as const;

  if ('typed' in choice) {
    return payByNewCard(
      {
        ...charged,
        card: choice.typed,
        shouldSave: choice.shouldSave,
        amounts: { ...charged.amounts, session: withFourDecimals(Number(amount) + SERVICE_CHARGE) },
        payer: { msisdn, customerId, activated: true },
        onEnrollment: transactionId => (enrollment.current = transactionId),
      },
      screen,
    );
  }

  const { saved } = choice;
  return charge(charged, () =>
    startPaymentWithSavedToken({
      apiOperation: PAYMENT_API_OPERATIONS.PAY,
      ...newCharge(orderId),
      ...charged.amounts,
      paymentMethodId: saved.id,
      msisdn,
      transactionSource: environment() === 'PROD' ? 'MERCHANT' : 'MOTO',
      channel: { name: 'Web/App' },
      activated: true,
      targetTransactionId: enrollment.current,
    }),
  );
}
