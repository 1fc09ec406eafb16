import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getPlanCategory, getTotalPlanAmountForMSISDNScreen } from '@/features/catalogue/state/plans';
import { type Cart, type CartItem, cartOf } from '@/features/checkout/state/cart';
import { isNewNumber, isPortIn, needsSim } from '@/features/newLine/state/journey';
import type { UserSession } from '@/features/newLine/state/userSession';
import { DAYS_PER_MONTH, WEEKLY_TRIAL_PLAN_COMBINATION_ID } from '@/services/constants/products';
import {
  ACCOUNT_CREATION,
  ACCOUNT_CREATION_MAIN,
  CHECKOUT_SUMMARY,
  DELIVERY_SELECT,
} from '@/services/routes';
import type { NumberRecord } from '../state/numberRecord';
import { assembleFriendsFamilyAddonCartItem, type FriendsFamilyAddon } from '../state/onboardingAddon';
import { numberLine, numberPrice, planLine } from '../state/planCart';

/** What the newcomer sees on the screen. */
export type Wish = { number: NumberRecord; plan: PlanCombination; addOn?: FriendsFamilyAddon };

export const isWeeklyTrial = (plan?: PlanCombination) =>
  plan?.combinationId === WEEKLY_TRIAL_PLAN_COMBINATION_ID;

export const isSamePlan = (one?: PlanCombination, other?: PlanCombination) =>
  one?.combinationId === other?.combinationId && !one?.isLongTermPlan === !other?.isLongTermPlan;

export const planTotal = (plan?: PlanCombination) =>
  getTotalPlanAmountForMSISDNScreen(!!plan?.isLongTermPlan, plan);

export const totalOf = ({ number, plan, addOn }: Partial<Wish>) =>
  Number(numberPrice(number)) + planTotal(plan) + Number(addOn?.price ?? 0);

const withCategory = (plan: PlanCombination) => ({
  ...plan,
  planCategory: getPlanCategory(plan.duration),
  isLongTermPlan: Number(plan.duration) > DAYS_PER_MONTH,
});

type Setting = {
  journeyType: string;
  userId: string;
  heldCart: Cart | null;
  /** The line for a SIM from a store, which takes the place of any other. */
  storeSim?: CartItem;
};

/** The cart with the wish in place of an earlier one, and without codes. A SIM that was ordered stays. */
export const firstCart = (
  { number, plan, addOn }: Wish,
  { journeyType, userId, heldCart, storeSim }: Setting,
): Cart => {
  const replaced = ['PLAN', 'MSISDN', 'ADD_ON', ...(storeSim ? ['SIM'] : [])];
  const extras = [addOn && assembleFriendsFamilyAddonCartItem(addOn), storeSim].filter(line => !!line);
  const items = [
    ...(heldCart?.items ?? []).filter(({ productType }) => !replaced.includes(productType)),
    planLine(withCategory(plan), planTotal(plan)),
    numberLine(number, journeyType),
    ...(heldCart?.items?.length ? extras : extras.reverse()),
  ];
  return { ...cartOf(heldCart, userId, items), promoCode: '', discount: 0 };
};

type Known = {
  userId: string | null;
  isSwitching: boolean;
  session: UserSession | null;
  lastReserved?: NumberRecord;
};

/** Whether the newcomer may still hold the number: then the pool is asked about it before it is reserved. */
export const wasReserved = (msisdn: string, { userId, isSwitching, session, lastReserved }: Known) => {
  const hasSwitched = session?.orderType === 'KIVO_MNP' && session.journeyType === 'JOIN_QELO';
  if (!userId?.trim() || isSwitching || hasSwitched) return false;
  return (
    lastReserved?.msisdnNumber === msisdn ||
    (session?.userDetails?.phoneNo === msisdn && !isPortIn(session.journeyType))
  );
};

export const nextScreen = (
  journeyType: string,
  { hasAccount, hasDelivery }: { hasAccount: boolean; hasDelivery: boolean },
) => {
  if (!hasAccount) return isNewNumber(journeyType) ? ACCOUNT_CREATION_MAIN : ACCOUNT_CREATION;
  return needsSim(journeyType) && !hasDelivery ? DELIVERY_SELECT : CHECKOUT_SUMMARY;
};
