import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import type { PlanCombination } from '@/features/plans/catalogue';
import {
  planRenewalClearSubscribeData,
  planRenewalSubscribe,
  type MyPlanOfferRequest,
  type OfferRequestEntry,
  type OrderAnswer,
} from '@/features/plans/planPurchase';
import type { UserProfile } from '@/features/profile/profile';
import { actionTopAndPayClearReducer, TOPUP_AND_PAY_SCREEN_ENUM } from '@/features/topUp/topUpAndPay';
import { registerAttributes } from '@/services/analytics';
import { PAYMENT_BOTTOMSHEET_TIMEOUT_DELAY, POPUPS } from '@/services/constants/app';
import { PLAN_CATEGORY_META } from '@/services/constants/products';
import {
  getDiscountedProductAmount,
  getLongTermPlanDiscountedPrice,
  getUserDiscount,
} from '@/services/format/prices';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import type { HomeContent } from '../content';
import { getBalance } from '../usage';
import type { HomeNavigation } from '../navigationTypes';
import type { HomeActions } from '../navigation/useHomeActions';
import { useLoaders } from '../loading/loaders';
import { MAIN_PLAN_ITEM, NEVER, type PreviousPlan } from './usePreviousPlan';
import type { Popups } from '../offers/usePromotions';

/** Milliseconds for the confirmation to go before the loader comes. */
const SHEET_GOES = 500;
const LONG_TERM_MONTHS = 3;

/** Ends a purchase: the new catalogue leads to the new usage. */
export const useFinishPurchase = (profile: UserProfile | null) => {
  const { fetchCatalogue } = useLoaders();
  return async () => {
    dispatchAction(planRenewalClearSubscribeData());
    await fetchCatalogue(profile?.phoneNo);
  };
};

type Bought = { combinationId: string; fee: number };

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
  const { response, error } = useSelector((state: AppState) => state.planRenewalSubscribeReducer);
  const paidFor = useSelector((state: AppState) => state.topupAndPayActionReducer.topupAndPayActionType);
  const navigation = useNavigation<HomeNavigation>();
  const finishPurchase = useFinishPurchase(profile);
  const [bought, setBought] = useState<Bought>({ combinationId: '', fee: 0 });
  const isFromHome = useRef(false);
  const hasJustFailed = useRef(false);
  const balanceAfter = useRef(0);

  const confirmHandler = ({ combinationId, price, longTermPlanDiscount }: PlanCombination) => {
    isFromHome.current = true;
    const basePrice = previousPlan.isLongTerm
      ? getLongTermPlanDiscountedPrice(price, LONG_TERM_MONTHS, longTermPlanDiscount)
      : Number(price);
    const discount = getUserDiscount(getState().subscriptionReducer.subscriptionData?.purchasedOfferArray);
    const fee = getDiscountedProductAmount(basePrice, discount) || 0;
    const balance = getBalance(usageData);
    balanceAfter.current = Math.abs(balance) - fee;
    setBought({ combinationId, fee });

    if (balanceAfter.current < 0 && hasJustFailed.current) {
      navigateToTopUpScreen(Math.trunc(fee) - Math.trunc(balance), true);
    } else openPopup(POPUPS.PayNow);
  };

  const onPayHandler = () => {
    closePopup(POPUPS.PayNow);
    const planItem = byop?.data?.parentCatalogItemId || MAIN_PLAN_ITEM;
    const msisdn = profile?.phoneNo;
    setTimeout(() => {
      const request: MyPlanOfferRequest = {
        msisdn,
        planType: 'PLAN',
        executeMode: 0,
        oldPlanIds: [planItem],
        autoRenew: false,
        OfferRequestArray: getOrderLines(bought, planItem, previousPlan, usageData?.transformedExpiryDate),
      };
      dispatchAction(planRenewalSubscribe({ request, userId: msisdn }));
    }, SHEET_GOES);
  };

  const tellFailure = () => {
    if (!navigation.isFocused()) return;
    hasJustFailed.current = true;
    const popup = balanceAfter.current < 0 ? POPUPS.LowBalanceError : POPUPS.SomethingWentWrong;
    setTimeout(() => openPopup(popup), PAYMENT_BOTTOMSHEET_TIMEOUT_DELAY);
  };

  const tellSuccess = () => {
    hasJustFailed.current = false;
    const { combinationId: signupPlanId } = bought;
    if (Number(signupPlanId) > 0) {
      registerAttributes(getState().profileReducer.profile?.user, { signupPlanId });
    }
    setTimeout(() => openPopup(POPUPS.TransactionConfirmation), PAYMENT_BOTTOMSHEET_TIMEOUT_DELAY);
  };

  useEffect(() => {
    if (!isFromHome.current || !(response || error)) return;
    if (error || (response && hasFailed(response))) tellFailure();
    else tellSuccess();
    // After an error too: an order without an answer may have been carried out.
    finishPurchase();
  }, [response, error]);

  useEffect(() => {
    if (paidFor !== TOPUP_AND_PAY_SCREEN_ENUM.subscribeToPlan || !isFromHome.current) return;
    dispatchAction(actionTopAndPayClearReducer());
    onPayHandler();
  }, [paidFor]);

  return {
    confirmHandler,
    onPayHandler,
    fee: bought.fee,
    /** A purchase made elsewhere reports there. */
    leavePurchase: () => {
      isFromHome.current = false;
    },
  };
};
