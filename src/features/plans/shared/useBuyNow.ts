import { useState } from 'react';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getLongTermPrice } from '@/features/catalogue/state/plans';
import { goHomeAfterPurchase } from '@/features/home/shared/afterPurchase';
import { selectPlanInForce } from '@/features/line/state/planValidity';
import { reloadLine } from '@/features/line/state/reloadLine';
import { readSubscription } from '@/features/line/state/subscription';
import {
  getSpendable,
  isUserPlanValidBasedOnUsageData as hasPlan,
  lackingFor,
  selectLastUsage,
  type UsageData,
  useSpendable,
} from '@/features/line/state/usage';
import { getOwnNumber } from '@/features/profile/state/profile';
import { useBalanceOrder } from '@/features/topUp/shared/useBalanceOrder';
import { registerAttributes } from '@/services/analytics';
import { getDiscountedProductAmount, getUserDiscount } from '@/services/format/prices';
import { useAppNavigation } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { useRequest } from '@/ui/hooks/useRequest';
import { buyNowOrder, NEVER } from '../state/orderBodies';
import { isRefused, type Purchase, subscribeToPlan } from '../state/planPurchase';

type Terms = { isLongTerm: boolean; renewsByItself?: boolean };
type Wish = { plan: PlanCombination; terms: Terms };
type Order = { purchase: Purchase; amountDue: number; combinationId: string };

type Host = {
  /** Opens the sheet whose button is `onPayHandler`. */
  askToPay: () => void;
  /** Called, like `tellFailure`, only with the screen in front. After a top-up the one that took the money tells. */
  tellSuccess: () => void;
  tellFailure: (isShort: boolean) => void;
  /** Once a plan is bought and the line has been read again, in front or not. */
  onBought?: () => void;
};

const hasNoPlan = (usage: UsageData) => !hasPlan(usage);

const orderOf = (plan: PlanCombination, { isLongTerm, renewsByItself }: Terms): Order => {
  const { msisdn, byop, transformedExpiryDate } = selectPlanInForce(getState());
  const price = isLongTerm ? getLongTermPrice(plan) : Number(plan.price);
  const discount = getUserDiscount(getState().subscriptionReducer.subscriptionData?.purchasedOfferArray);
  const amountDue = getDiscountedProductAmount(price, discount) || 0;
  const { combinationId } = plan;
  const request = buyNowOrder(
    { combinationId, fee: isLongTerm ? amountDue : undefined },
    {
      msisdn,
      planItem: byop.data?.parentCatalogItemId,
      endTime: renewsByItself ? NEVER : transformedExpiryDate,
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
  const amountDue = order?.amountDue ?? 0;
  const [hasFailed, setHasFailed] = useState(false);
  const spendable = useSpendable();

  const placeOrder = async ({ purchase, combinationId }: Order) => {
    const sent = await subscribeToPlan(purchase);
    const outcome = sent.is === 'answer' && isRefused(sent.answer) ? failed() : sent;
    setHasFailed(outcome.is === 'error');
    if (outcome.is !== 'answer') return outcome;
    if (Number(combinationId) > 0)
      registerAttributes(getState().profileReducer.profile?.user, { signupPlanId: combinationId });
    reloadLine().then(onBought);
    return outcome;
  };
  const { sell, isBusy } = useBalanceOrder('subscribeToPlan', placeOrder, {
    onBought: tellSuccess,
    onFailed: () => {
      // Empty when it could not be read: the money of a top-up may not show yet.
      const { usageData } = getState().usageReducer;
      tellFailure(Boolean(usageData && lackingFor(amountDue, getSpendable(usageData))));
    },
  });

  const askForPrice = ({ plan, terms }: Wish) => {
    // The last one has been renewed since the page was opened, or another was bought elsewhere: Home shows it.
    if (hasPlan(selectLastUsage(getState()))) return goHomeAfterPurchase(navigation);
    const confirmed = orderOf(plan, terms);
    setOrder(confirmed);
    const price = confirmed.amountDue;
    if (hasFailed && lackingFor(price, spendable)) sell({ order: confirmed, price, suits: hasNoPlan });
    else askToPay();
  };
  // Home reads the discount with the line's record. That may have failed, or not be there yet.
  const discount = useRequest((_wish: Wish) => readSubscription({ msisdn: getOwnNumber() }), {
    onAnswer: (_, wish) => askForPrice(wish),
    // Most people have none, and need their plan.
    onError: (_, wish) => askForPrice(wish),
  });

  return {
    confirmHandler: (plan: PlanCombination, terms: Terms) => {
      const wish = { plan, terms };
      if (getState().subscriptionReducer.subscriptionData) askForPrice(wish);
      else discount.send(wish);
    },
    onPayHandler: () => order && sell({ order, price: 0, suits: hasNoPlan }),
    amountDue,
    hasFailed,
    isBusy: isBusy || discount.isBusy,
  };
}
