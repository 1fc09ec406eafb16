import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { type Cart, planSelectionSaveClear, planSelectionSaveRequest } from '@/features/checkout/state/cart';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { dispatchAction } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';

/** Tells once how the sign-up began. */
export const tellOfSignUpMethod = async (userId: string | null) => {
  const signUpMethod = await AppStorage.getJourney();
  if (!signUpMethod) return;
  registerAttributes(userId, { signUpMethod });
  await AppStorage.clearJourneyName();
};

/** Saves the cart with a newly chosen plan. An empty answer is no proof that it was saved. */
export const savePlanCart = async (cart: Cart, plan: PlanCombination, isSuggested: boolean) => {
  const saved = await planSelectionSaveRequest(cart);
  dispatchAction(planSelectionSaveClear());
  trackEvent(strings(isSuggested ? 'event_suggested_plan_chosen' : 'event_byop_plan_chosen'));
  trackEvent(strings('event_plan_selection_completed'));
  if (saved.is !== 'answer') return saved;
  if (!saved.answer) return failed();
  registerAttributes(cart.userId, { signupPlanId: plan.combinationId, mainPlanAutorenewalSetting: false });
  return saved;
};
