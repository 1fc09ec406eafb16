import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import type { PlanCombination } from '@/features/plans/catalogue';
import { getLongTermPrice } from '@/features/plans/planHelpers';
import {
  planRenewalClearSubscribeData,
  subscribeToPlan,
  type MyPlanOfferRequest,
  type OfferRequestEntry,
  type OrderAnswer,
} from '@/features/plans/planPurchase';
import type { UserProfile } from '@/features/profile/profile';
import { actionTopAndPayClearReducer, TOPUP_AND_PAY_SCREEN_ENUM } from '@/features/topUp/topUpAndPay';
import { registerAttributes } from '@/services/analytics';
import { POPUPS } from '@/services/constants/app';
import { PLAN_CATEGORY_META } from '@/services/constants/products';
import { getDiscountedProductAmount, getUserDiscount } from '@/services/format/prices';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import type { HomeContent } from '../content';
import { fetchCatalogue } from '../loading/loaders';
import type { HomeActions } from '../navigation/useHomeActions';
import type { Popups } from '../offers/usePromotions';
import { useBalance } from '../usage';
import { MAIN_PLAN_ITEM, NEVER, type PreviousPlan } from './usePreviousPlan';

type Bought = { combinationId: string; fee: number };

const getFee = (plan: PlanCombination, { isLongTerm }: PreviousPlan) => {
  const basePrice = isLongTerm ? getLongTermPrice(plan) : Number(plan.price);
  const discount = getUserDiscount(getState().subscriptionReducer.subscriptionData?.purchasedOfferArray);
  return getDiscountedProductAmount(basePrice, discount) || 0;
};

const getOrderLines = (
  { combinationId, fee }: Bought,
  planItem: string,
  { isLongTerm, wasRenewedByItself }: PreviousPlan,
  endTime?: string,
): OfferRequestEntry[] => {
  const line = { planType: 'PLAN', CatalogItemId: planItem } as const;
  if (!isLongTerm) {
    const Attr = { CombinationId: combinationId, addlInfo1: PLAN_CATEGORY_META.MONTHLY };
    return [{ ...line, endTime: wasRenewedByItself ? NEVER : endTime, Attr }];
  }
  return [
    { CatalogItemId: '547', Attr: { ServiceFee: fee } },
    {
      ...line,
      EndTimeRelativeOffset: '90',
      EndTimeRelativeOffsetUnit: '2',
      Attr: { CombinationId: combinationId, addlInfo1: PLAN_CATEGORY_META.LONGTERM },
    },
  ];
};

const hasFailed = ({ status }: OrderAnswer) => Object.values(status ?? {}).includes('FAIL');

/**
 * Buys the plan that ended once more, from the balance. Whoever was found short of money is led to the top-up at the
 * next attempt, and after that the purchase goes on by itself.
 */
export const useResubscription = (
  { usageData, byop }: HomeContent,
  profile: UserProfile | null,
  previousPlan: PreviousPlan,
  { openPopup, closePopup }: Popups,
  { navigateToTopUpScreen }: HomeActions,
) => {
  const msisdn = profile?.phoneNo;
  const balance = useBalance();
  const paidFor = useAppSelector(state => state.topupAndPayActionReducer.topupAndPayActionType);
  const isFocused = useIsFocused();
  const [bought, setBought] = useState<Bought>();
  const hasJustFailed = useRef(false);
  const isShort = (fee = 0) => Math.abs(balance) < fee;

  const finish = (isBought: boolean) => {
    if (isBought) {
      hasJustFailed.current = false;
      const signupPlanId = bought?.combinationId;
      if (Number(signupPlanId) > 0) registerAttributes(profile?.user, { signupPlanId });
      openPopup(POPUPS.TransactionConfirmation);
    } else if (isFocused) {
      hasJustFailed.current = true;
      openPopup(isShort(bought?.fee) ? POPUPS.LowBalanceError : POPUPS.SomethingWentWrong);
    }
    dispatchAction(planRenewalClearSubscribeData());
    // After an error too: an order without an answer may have been carried out.
    fetchCatalogue(msisdn);
  };
  // After a top-up the screen that took the money lies on top, and tells the result.
  const purchase = useRequest(subscribeToPlan, {
    onAnswer: answer => finish(!hasFailed(answer)),
    onError: () => finish(false),
    actsCovered: true,
  });

  const confirmHandler = (plan: PlanCombination) => {
    const fee = getFee(plan, previousPlan);
    setBought({ combinationId: plan.combinationId, fee });
    if (isShort(fee) && hasJustFailed.current)
      navigateToTopUpScreen(Math.trunc(fee) - Math.trunc(balance), true);
    else openPopup(POPUPS.PayNow);
  };

  const onPayHandler = () => {
    closePopup(POPUPS.PayNow);
    if (!bought) return;
    const planItem = byop?.data?.parentCatalogItemId || MAIN_PLAN_ITEM;
    const request: MyPlanOfferRequest = {
      msisdn,
      planType: 'PLAN',
      executeMode: 0,
      oldPlanIds: [planItem],
      autoRenew: false,
      OfferRequestArray: getOrderLines(bought, planItem, previousPlan, usageData?.transformedExpiryDate),
    };
    purchase.send({ request, userId: msisdn });
  };

  useOnChange(paidFor, () => {
    if (paidFor !== TOPUP_AND_PAY_SCREEN_ENUM.subscribeToPlan || !bought) return;
    dispatchAction(actionTopAndPayClearReducer());
    onPayHandler();
  });

  return {
    confirmHandler,
    onPayHandler,
    fee: bought?.fee ?? 0,
    isBusy: purchase.isBusy,
    /** A top-up for another plan must not buy this one. */
    leavePurchase: () => setBought(undefined),
  };
};
