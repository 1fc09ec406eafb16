import { saveOrder } from '@/features/checkout/state/productOrder';
import { topUpOrder } from '@/features/topUp/state/topUpOrder';
import { MPGS_TEST_CHARGE_FEE as FEE, PAYMENT_API_OPERATIONS } from '@/services/constants/products';
import { failed, type Outcome } from '@/services/state/outcome';
import { type CardFailure, payByNewCard, type TypedCard } from '../state/cardChain';
import { newTransactionId } from '../state/cardIds';
import type { CardSession } from '../state/cardRecords';
import { initiateRefund } from '../state/cards';
import type { PayingScreen } from '../state/pageVisit';
import { getSubscriber } from '../state/subscriber';

export type NewCard = { card: TypedCard; preferred: boolean; session?: CardSession };

/** The service saves a card only with a payment: one dinar is paid, and given back. */
export async function proveCard(
  { card, preferred, session }: NewCard,
  screen: PayingScreen,
): Promise<Outcome<unknown, Partial<CardFailure>>> {
  const { msisdn, userId, customerId } = getSubscriber();
  const order = await saveOrder({ ...topUpOrder(FEE), externalId: customerId });
  if (order.is !== 'answer') return order.is === 'void' ? order : failed({ keptSession: session });

  const paid = await payByNewCard(
    {
      purpose: 'addCard',
      orderId: order.answer.orderId,
      orderNumber: order.answer.orderNumber,
      card,
      session,
      shouldSave: true,
      amounts: { session: FEE, orderAmount: FEE, orderTaxAmount: 0 },
      payer: { msisdn, customerId, preferred, activated: true },
      report: { amount: FEE, msisdn, userId, customerId, discount: 0 },
    },
    screen,
  );
  if (paid.is !== 'answer') return paid;

  initiateRefund({
    apiOperation: PAYMENT_API_OPERATIONS.REFUND,
    transactionAmount: FEE,
    transactionCurrency: 'IQD',
    orderId: paid.answer.order?.id,
    transactionId: newTransactionId(),
  });
  return paid;
}
