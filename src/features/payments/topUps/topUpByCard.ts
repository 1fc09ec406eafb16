import { saveOrder } from '@/features/checkout/state/productOrder';
import { topUpOrder } from '@/features/topUp/state/topUpOrder';
import { PAYMENT_API_OPERATIONS } from '@/services/constants/products';
import { environment } from '@/services/environment';
import { dispatchAction } from '@/services/state/handle';
import { failed, type Outcome } from '@/services/state/outcome';
import { type CardFailure, concludePay, payByNewCard, type TypedCard } from '../state/cardChain';
import { newCharge, withFourDecimals } from '../state/cardIds';
import {
  actionCreditCardSessionClearReducer,
  type SavedCard,
  startPaymentWithSavedToken,
} from '../state/cards';
import type { PayingScreen } from '../state/pageVisit';
import { getSubscriber } from '../state/subscriber';
import { SERVICE_CHARGE } from './Total';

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
  const order = await saveOrder(topUpOrder(amount, { isFinalPriceInIqd: true }));
  if (order.is !== 'answer') return order.is === 'void' ? order : failed();

  const { orderId, orderNumber } = order.answer;
  const { msisdn, userId, customerId } = getSubscriber();
  const amounts = { orderAmount: withFourDecimals(amount), orderTaxAmount: withFourDecimals(SERVICE_CHARGE) };
  const report = { msisdn, userId, discount: 0, activated: true };

  if ('typed' in choice) {
    return payByNewCard(
      {
        purpose: 'topUp',
        orderId,
        orderNumber,
        card: choice.typed,
        shouldSave: choice.shouldSave,
        amounts: { ...amounts, session: withFourDecimals(Number(amount) + SERVICE_CHARGE) },
        payer: { msisdn, customerId, activated: true },
        report,
        onEnrollment: transactionId => (enrollment.current = transactionId),
      },
      screen,
    );
  }

  const sent = await startPaymentWithSavedToken({
    apiOperation: PAYMENT_API_OPERATIONS.PAY,
    ...newCharge(orderId),
    ...amounts,
    paymentMethodId: choice.saved.id,
    msisdn,
    transactionSource: environment() === 'PROD' ? 'MERCHANT' : 'MOTO',
    channel: { name: 'Web/App' },
    activated: true,
    targetTransactionId: enrollment.current,
  });
  dispatchAction(actionCreditCardSessionClearReducer());
  return concludePay(sent, { purpose: 'topUp', orderId, orderNumber, report });
}
