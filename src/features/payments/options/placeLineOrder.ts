import { type Obstacle, obstacleInJourney } from '@/features/checkout/state/obstacles';
import { saveLineOrder } from '@/features/checkout/state/productOrder';
import { clearDeliveryDetails, readDeliveryDetails } from '@/features/delivery/state/delivery';
import type { Id } from '@/features/delivery/state/records';
import { holdsStoreSim, JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { getCheckoutUserSessionClear, readCheckoutSession } from '@/features/newLine/state/userSession';
import { strings } from '@/i18n/locale';
import { USER_NOT_FOUND } from '@/services/constants/resultCodes';
import { dispatchAction } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { checkLineOrder } from '../shared/earlierPayments';
import type { PayingScreen } from '../state/pageVisit';
import { METHODS } from './methods';
import { type Attempt, type PaymentFailure, readPayer } from './methodStarts';

/** Why an order was not paid. */
export type PaymentObstacle = PaymentFailure | { is: Obstacle | 'alreadyPaid'; storeId?: Id };

type Order = Pick<Attempt, 'journeyType' | 'params'>;
type Check = Promise<Outcome<never, PaymentObstacle> | undefined>;

const stop = failed<PaymentObstacle>;

async function checkEarlierPayment(): Check {
  const stopped = await checkLineOrder('pay');
  return stopped?.is === 'error' ? stop({ is: 'alreadyPaid' }) : stopped;
}

async function checkDelivery({ journeyType, params }: Order): Check {
  if (holdsStoreSim(journeyType) || params.deliveryType === 'STORE_PICKUP') return undefined;
  const delivery = await readDeliveryDetails({});
  if (delivery.is === 'void') return delivery;
  dispatchAction(clearDeliveryDetails());

  if (delivery.is === 'error') {
    const isUnknown = delivery.error?.response?.data?.error === USER_NOT_FOUND;
    return stop({ is: isUnknown && journeyType === JOURNEY_TYPE.KIVO_MNP ? 'accountGone' : 'failure' });
  }
  const { storeId, deliveryAllowed } = delivery.answer;
  if (!storeId) return stop({ is: 'failure', message: strings('bottom_sheet_something_went_wrong') });
  return deliveryAllowed === true ? undefined : stop({ is: 'slotGone', storeId });
}

async function checkStage(email: string): Check {
  const stage = await readCheckoutSession({ userId: email });
  if (stage.is === 'void') return stage;
  dispatchAction(getCheckoutUserSessionClear());

  if (stage.is === 'error') return stop({ is: 'failure' });
  const obstacle = obstacleInJourney(stage.answer);
  return obstacle && stop({ is: obstacle });
}

/** What forbids to take money for an order at this moment, by whichever way. */
export const findObstacle = async (order: Order, payer: Awaited<ReturnType<typeof readPayer>>): Check =>
  (await checkEarlierPayment()) ?? (await checkDelivery(order)) ?? (await checkStage(payer.email));

/** Looks once more at the delivery and the journey, saves the order again, and pays it. */
export async function placeLineOrder(
  attempt: Attempt,
  screen: PayingScreen,
): Promise<Outcome<unknown, PaymentObstacle>> {
  const payer = await readPayer();
  const stopped = await findObstacle(attempt, payer);
  if (stopped) return stopped;

  const order = attempt.params.productOrderRequestPayload;
  if (!order) return stop({ is: 'failure' });
  const saved = await saveLineOrder({ ...order, userCancelled: false });
  if (saved.is !== 'answer') return saved.is === 'void' ? saved : stop({ is: 'failure' });

  const { orderId, orderNumber } = saved.answer;
  const { start, isPaidOnDelivery } = METHODS[attempt.method];
  const paid = await start({ ...attempt, payer, orderId, orderNumber }, screen);
  if (paid.is !== 'error' || !paid.error?.isInDoubt) return paid;
  const stage = await checkStage(payer.email);
  if (stage?.is === 'error' && stage.error?.is === 'alreadyPaid') return answered(null);
  // Cash that may have been promised can be promised again.
  return isPaidOnDelivery ? stop({ is: 'failure' }) : paid;
}
