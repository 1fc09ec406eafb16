import { useState } from 'react';
import type { PlanUsage } from '@/features/addons/state/activeAddons';
import { goHomeAfterPurchase } from '@/features/home/shared/afterPurchase';
import { isUnconfirmed } from '@/features/home/state/askUsage';
import { reloadLine } from '@/features/home/state/reloadLine';
import {
  isUserPlanValidBasedOnUsageData,
  lackingFor,
  selectLastUsage,
  useSpendable,
} from '@/features/home/state/usage';
import { alertNotBought } from '@/features/topUp/shared/alertNotBought';
import { useTopUpAndPay } from '@/features/topUp/shared/useTopUpAndPay';
import { registerAttributes } from '@/services/analytics';
import { getDiscountedProductAmount, getUserDiscount } from '@/services/format/prices';
import type { HttpFailure } from '@/services/gateway/failure';
import { useAppNavigation } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useRequest } from '@/ui/hooks/useRequest';
import type { PlanCombination } from '../state/catalogue';
import { buyNowOrder, NEVER } from '../state/orderBodies';
import { getLongTermPrice } from '../state/planHelpers';
import { isRefused, type Purchase, subscribeToPlan } from '../state/planPurchase';

type Terms = { isLongTerm: boolean; renewsByItself?: boolean; byop?: PlanUsage | null };
type Order = { purchase: Purchase; amountDue: number; combinationId: string; isToppedUp?: true };

type Host = {
  /** Opens the sheet whose button is `onPayHandler`. */
  askToPay: () => void;
  /** Called, like `tellFailure`, only with the screen in front. After a top-up the one that took the money tells. */
  tellSuccess: () => void;
  tellFailure: (isShort: boolean) => void;
  /** Once a plan is bought and the catalogue has been read again, in front or not. */
  onBought?: () => void;
};

const orderOf = (plan: PlanCombination, { isLongTerm, renewsByItself, byop }: Terms): Order => {
  const { subscriptionReducer, profileReducer, usageReducer } = getState();
  const msisdn = profileReducer.profile?.phoneNo;
  const price = isLongTerm ? getLongTermPrice(plan) : Number(plan.price);
  const discount = getUserDiscount(subscriptionReducer.subscriptionData?.purchasedOfferArray);
  const amountDue = getDiscountedProductAmount(price, discount) || 0;
  const { combinationId } = plan;
  const request = buyNowOrder(
    { combinationId, fee: isLongTerm ? amountDue : undefined },
    {
      msisdn,
      planItem: byop?.data?.parentCatalogItemId,
      endTime: renewsByItself ? NEVER : usageReducer.lastUsage?.transformedExpiryDate,
    },
  );
  return { purchase: { request, userId: msisdn }, amountDue, combinationId };
};

/**
 * Buys a plan from the balance, as the user has confirmed it. Whoever was found short of money is led to the top-up
 * at the next attempt, and after that the purchase goes on by itself.
 */
export function useBuyNow({ askToPay, tellSuccess, tellFailure, onBought }: Host) {
  const navigation = useAppNavigation();
  const [order, setOrder] = useState<Order>();
  const [hasFailed, setHasFailed] = useState(false);
  const spendable = useSpendable();
  const isShort = ({ amountDue }: Order) => lackingFor(amountDue, spendable) > 0;

  const finish = async (sent: Order, result: 'bought' | 'refused' | 'unsent' | 'unconfirmed') => {
    const isInFront = navigation.isFocused();
    if (result === 'bought') {
      setHasFailed(false);
      const signupPlanId = sent.combinationId;
      if (Number(signupPlanId) > 0)
        registerAttributes(getState().profileReducer.profile?.user, { signupPlanId });
      if (isInFront) tellSuccess();
    } else {
      // Nobody has refused what was not sent, and the money of a top-up may not show yet: it is not asked for again.
      setHasFailed(result !== 'unsent');
      if (isInFront && result === 'unconfirmed') alertUnconfirmed('payment');
      else if (isInFront && sent.isToppedUp) alertNotBought();
      else if (isInFront) tellFailure(result === 'refused' && isShort(sent));
    }
    // After an error too: an order without an answer may have been carried out.
    await reloadLine();
    if (result === 'bought') onBought?.();
  };

  const { send, isBusy } = useRequest(({ purchase }: Order) => subscribeToPlan(purchase), {
    actsCovered: true,
    onAnswer: (answer, sent) => finish(sent, isRefused(answer) ? 'refused' : 'bought'),
    onError: (failure, sent) => {
      if (isUnconfirmed(failure)) return finish(sent, 'unconfirmed');
      return finish(sent, (failure as HttpFailure | undefined)?.response ? 'refused' : 'unsent');
    },
  });
  const topUpFor = useTopUpAndPay('subscribeToPlan', (paid: Order) => send({ ...paid, isToppedUp: true }));

  const confirmHandler = (plan: PlanCombination, terms: Terms) => {
    // The last one has been renewed since the page was opened, or another was bought elsewhere: Home shows it.
    if (isUserPlanValidBasedOnUsageData(selectLastUsage(getState()))) return goHomeAfterPurchase(navigation);
    const confirmed = orderOf(plan, terms);
    setOrder(confirmed);
    if (hasFailed && isShort(confirmed)) {
      topUpFor(confirmed, { amount: lackingFor(confirmed.amountDue, spendable) });
    } else askToPay();
  };

  return {
    confirmHandler,
    onPayHandler: () => order && send(order),
    amountDue: order?.amountDue ?? 0,
    hasFailed,
    isBusy,
  };
}
