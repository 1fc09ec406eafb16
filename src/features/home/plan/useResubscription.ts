import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { useBuyNow } from '@/features/plans/shared/useBuyNow';
import { POPUPS } from '@/services/constants/app';
import type { Popups } from '../layout/HomePopups';
import type { PreviousPlan } from './usePreviousPlan';

/** Buys the plan that ended once more, for as long as it ran. */
export const useResubscription = (
  { isLongTerm, wasRenewedByItself: renewsByItself }: PreviousPlan,
  { openPopup }: Popups,
) => {
  const purchase = useBuyNow({
    askToPay: () => openPopup(POPUPS.PayNow),
    tellSuccess: () => openPopup(POPUPS.TransactionConfirmation),
    tellFailure: isShort => openPopup(isShort ? POPUPS.LowBalanceError : POPUPS.SomethingWentWrong),
  });
  return {
    ...purchase,
    confirmHandler: (plan: PlanCombination) => purchase.confirmHandler(plan, { isLongTerm, renewsByItself }),
  };
};
