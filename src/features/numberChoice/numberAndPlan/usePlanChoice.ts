import { useMemo, useRef, useState } from 'react';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getMonthlyPlans } from '@/features/catalogue/state/plans';
import { type Cart, readCart } from '@/features/checkout/state/cart';
import { DAYS_PER_MONTH, FRIENDS_AND_FAMILY_ELIGIBILITY_LIMIT } from '@/services/constants/products';
import { readRemoteVariables } from '@/services/remoteVariables';
import { useSlice } from '@/services/state/appState';
import { getState } from '@/services/state/handle';
import { VOID } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnChange, useOnFocus } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { isSamePlan, isWeeklyTrial, planTotal } from './firstCart';

/** A plan that was not picked in the carousel is custom: its own card takes the carousel's place. */
type Chosen = { plan?: PlanCombination; isCustom: boolean };

/** The chosen plan at today's price. Nothing when it is no longer sold: the saved cart may be a year old. */
const useOnSale = (plan: PlanCombination | undefined) => {
  const { planCatalogueResponse, longTermPlan } = useSlice('planSelectionReducer');
  return useMemo(() => {
    const isLong = Number(plan?.duration) > DAYS_PER_MONTH;
    const plans = isLong ? longTermPlan?.combinations : getMonthlyPlans(planCatalogueResponse);
    // The page itself knows whether the trial is on offer.
    if (!plan || !plans || isWeeklyTrial(plan)) return plan;
    const sold = plans.find(({ combinationId }) => combinationId === plan.combinationId);
    if (!sold) return undefined;
    const today = { ...plan, price: sold.price, longTermPlanDiscount: sold.longTermPlanDiscount };
    return planTotal(today) === planTotal(plan) ? plan : today;
  }, [plan, planCatalogueResponse, longTermPlan]);
};

const readOwnCart = async (_choicesSoFar: number) => {
  const userId = await AppStorage.getUserId();
  return userId?.trim() ? readCart(userId) : VOID;
};

const planOf = ({ items }: Cart) => {
  const plan = items?.find(({ productType }) => productType === 'PLAN')?.productDetail as
    PlanCombination | undefined;
  const { journeyType } = getState().journeyReducer;
  const isAllowed =
    plan?.isLongTermPlan !== true || readRemoteVariables().LongTermAllowedJourney.includes(journeyType);
  return isAllowed ? plan : undefined;
};

/** The plan and the add-on: what the newcomer chooses here or in the builder, else what the saved cart holds. */
export const usePlanChoice = (built: { productDetail: PlanCombination } | undefined) => {
  const { friendsFamilyAddon } = useSlice('onboardingAddonReducer');
  const [chosen, setChosen] = useState<Chosen>({ plan: built?.productDetail, isCustom: !!built });
  const plan = useOnSale(chosen.plan);
  const [isAddOnWanted, setIsAddOnWanted] = useState<boolean>();
  const [firstCart, setFirstCart] = useState<Cart>();
  const choices = useRef(0);
  const skipsRestore = useRef(!!built);

  const setAddOnSelected = (isWanted: boolean) => {
    choices.current += 1;
    setIsAddOnWanted(isWanted);
  };
  const choose = (next: PlanCombination | undefined, isCustom = false) => {
    setChosen({ plan: next, isCustom });
    choices.current += 1;
    if (!isSamePlan(next, chosen.plan)) setIsAddOnWanted(false);
  };

  useOnChange(built, () => {
    if (!built) return;
    skipsRestore.current = true;
    choose(built.productDetail, true);
  });

  const savedCart = useRequest(readOwnCart, {
    newestWins: true,
    onAnswer: (cart, choicesThen) => {
      if (skipsRestore.current || choicesThen !== choices.current) return;
      const saved = planOf(cart);
      if (saved) setChosen({ plan: saved, isCustom: true });
      setFirstCart(firstCart ?? cart);
    },
    // A newcomer need not have a cart yet.
    onError: () => {},
  });
  useOnFocus(() => savedCart.send(choices.current));

  const offeredAddOn =
    planTotal(plan) >= FRIENDS_AND_FAMILY_ELIGIBILITY_LIMIT ? friendsFamilyAddon : undefined;
  const wasInCart = firstCart?.items?.some(
    ({ productType, productId }) =>
      productType === 'ADD_ON' && String(productId) === String(offeredAddOn?.catalogItemId),
  );

  return {
    plan,
    isCustom: chosen.isCustom,
    choose,
    /** The add-on, while the plan is large enough for it. */
    offeredAddOn: offeredAddOn ?? undefined,
    addOnSelected: !!offeredAddOn && !!(isAddOnWanted ?? wasInCart),
    setAddOnSelected,
    /** No cart that is read on coming back replaces what was chosen here, until that is saved. */
    keepUntilSaved: () => void (skipsRestore.current ||= choices.current > 0),
    noteSaved: () => void (skipsRestore.current = false),
  };
};

export type PlanChoice = ReturnType<typeof usePlanChoice>;
