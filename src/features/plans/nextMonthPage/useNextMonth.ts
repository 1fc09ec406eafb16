import { useState } from 'react';
import { getLongTermPrice } from '@/features/catalogue/state/plans';
import { isLongTermOrdered, usePlanInForce } from '@/features/line/state/planValidity';
import { reloadLine } from '@/features/line/state/reloadLine';
import {
  isUserPlanValidBasedOnUsageData as hasPlan,
  lackingFor,
  type UsageData,
  useLastUsage,
  useSpendable,
} from '@/features/line/state/usage';
import { useBalanceOrder } from '@/features/topUp/shared/useBalanceOrder';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { logError } from '@/services/logger';
import type { RouteParams } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { failed } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnChange } from '@/ui/hooks/timing';
import { useTurning } from '@/ui/ItemScroller/useTurning';
import { usePlanDials } from '../choice/usePlanDials';
import { usePlansOnSale } from '../choice/usePlansOnSale';
import { changeNextMonth, type NextMonthChange } from '../state/nextMonth';
import { autoRenewalOrder, hasFee, nextMonthOrder } from '../state/orderBodies';

type Order = { change: NextMonthChange; signupPlanId?: string; isAutoRenewOn: boolean };

const tellAnalytics = async ({ signupPlanId, isAutoRenewOn }: Order) => {
  registerAttributes(await AppStorage.getUserId(), {
    signupPlanId,
    mainPlanAutorenewalSetting: isAutoRenewOn,
  });
  trackEvent(
    strings(
      isAutoRenewOn ? 'event_activate_main_plan_auto_renewal' : 'event_deactivate_main_plan_auto_renewal',
    ),
  );
};

const initiatePayCall = async (order: Order) => {
  tellAnalytics(order).catch(logError);
  const outcome = await changeNextMonth(order.change);
  if (outcome.is === 'answer') reloadLine();
  const { nextMonthRequest } = order.change;
  // Without a fee nothing is lost by trying again.
  return outcome.is === 'error' && !(nextMonthRequest && hasFee(nextMonthRequest)) ? failed() : outcome;
};

/** Three months that are paid for stay as they are. */
const canChange = (usage: UsageData) => hasPlan(usage) && !isLongTermOrdered(usage);

/** What the subscriber wants for next month, and how that is ordered. */
export function useNextMonth(
  params: RouteParams['NEXT_MONTH_PLAN'],
  results: { onBought: () => void; onFailed: () => void },
) {
  const inForce = usePlanInForce();
  const usage = useLastUsage();
  const { externalID, autoRenewal } = useSlice('profileReducer').profile ?? {};
  const walletBalance = useSpendable();
  // An order whose answer was lost shows in the usage, and must not be paid again.
  const isLongTermPlan = Boolean(params.isLongTermPlan || (usage && isLongTermOrdered(usage)));

  const sale = usePlansOnSale(isLongTermPlan);
  const { planList, isLongTermTab } = sale;
  const scheduled = planList.find(({ combinationId }) => combinationId === params.nextMonthCombinationId);
  const choice = usePlanDials(planList, scheduled);
  const { plan } = choice;
  const { isTurning, onTurning } = useTurning();

  const autoRenewAtStart = Boolean(usage && !usage.byobEndTime);
  const [isAutoRenewOn, setIsAutoRenewOn] = useState(autoRenewAtStart);
  useOnChange(autoRenewAtStart, setIsAutoRenewOn);
  const [cardChoice, setUseSavedCard] = useState<boolean>();
  const useSavedCard = cardChoice ?? Boolean(autoRenewal);
  const isChangeInSavedCard = useSavedCard !== Boolean(autoRenewal);

  const fee = isLongTermTab ? getLongTermPrice(plan) : undefined;
  const shortfall = lackingFor(fee ?? 0, walletBalance);
  const { sell, isBusy } = useBalanceOrder('manageNextMonth', initiatePayCall, results);

  const onConfirmPress = (autoRenewOnly: boolean) => {
    const change: NextMonthChange = {
      nextMonthRequest:
        plan && !autoRenewOnly ? nextMonthOrder({ combinationId: plan.combinationId, fee }, inForce) : '',
      autoRequest: isLongTermTab ? null : autoRenewalOrder(isAutoRenewOn, inForce),
      userId: inForce.msisdn,
      externalID,
      useSavedCard,
      isChangeInSavedCard,
      isFromManageAddon: true,
    };
    const order = { change, signupPlanId: plan?.combinationId, isAutoRenewOn };
    sell({ order, price: fee ?? 0, suits: autoRenewOnly ? undefined : canChange });
  };

  const selectTab = (isLong: boolean) => {
    if (isLong === isLongTermTab) return;
    sale.setIsLongTermTab(isLong);
    choice.choose(undefined);
  };

  const isAnyUpdate =
    isLongTermTab ||
    (plan !== scheduled && autoRenewAtStart) ||
    isAutoRenewOn !== autoRenewAtStart ||
    isChangeInSavedCard;

  return {
    ...sale,
    ...choice,
    selectTab,
    isLongTermPlan,
    canOrder: Boolean(planList.length && inForce.byop.data),
    renewal: { autoRenewAtStart, isAutoRenewOn, setIsAutoRenewOn, useSavedCard, setUseSavedCard },
    isTopupAndPay: shortfall > 0 && !isLongTermPlan,
    canSubmit: Boolean(plan && inForce.byop.data) && !isLongTermPlan && isAnyUpdate && !isTurning,
    onTurning,
    onConfirmPress,
    isBusy,
  };
}

export type NextMonth = ReturnType<typeof useNextMonth>;
