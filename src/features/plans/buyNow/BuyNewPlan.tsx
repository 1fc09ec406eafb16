import { useRef } from 'react';
import { goHomeAfterPurchase } from '@/features/home/shared/afterPurchase';
import { useSpendable } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { useLater } from '@/ui/hooks/timing';
import { Loader } from '@/ui/loaders/Loader';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { PlanBalanceSheet } from '@/ui/sheets/PlanBalanceSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { LengthTabs } from '../choice/LengthTabs';
import { CardTitle, ChoiceHint } from '../choice/PlanPage';
import { usePlansOnSale } from '../choice/usePlansOnSale';
import { useBuyNow } from '../shared/useBuyNow';
import { PlanScroller } from './PlanScroller';

/** Milliseconds for reading the success sheet, which leaves with the screen. */
const READING_TIME = 2000;

/** Whoever has no plan buys one for a month or for three. */
export function BuyNewPlan({ navigation, route }: ScreenProps<'BUY_NEW_PLAN'>) {
  const renewsByItself = route.params?.previousPlanAutoRenewOn;
  const balanceSheet = useRef<SheetHandle>(null);
  const successSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);
  const lowBalanceSheet = useRef<SheetHandle>(null);
  const later = useLater();
  const { planList, isLongTermAvailable, isLongTermTab, setIsLongTermTab, isWaiting } = usePlansOnSale();
  const balance = useSpendable();

  const leave = () => navigation.getState().routes.at(-1)?.key === route.key && navigation.goBack();
  const purchase = useBuyNow({
    askToPay: () => balanceSheet.current?.open(),
    tellSuccess: () => successSheet.current?.open(),
    tellFailure: isShort => (isShort ? lowBalanceSheet : errorSheet).current?.open(),
    onBought: () => later(leave, READING_TIME),
  });

  return (
    <>
      <PlanScroller
        isWaiting={isWaiting}
        planList={planList}
        isLongTermPlan={isLongTermTab}
        currentBalance={balance}
        isPlanPurchaseError={purchase.hasFailed}
        onConfirm={plan => purchase.confirmHandler(plan, { isLongTerm: isLongTermTab, renewsByItself })}
      >
        <CardTitle text={strings('home_screen_this_month_text')} testID="BuyNewPlanThisMonthTextID" />
        {isLongTermAvailable && (
          <LengthTabs
            isLongTerm={isLongTermTab}
            onPress={setIsLongTermTab}
            testIds={['BuyNewPlan1MonthTbn', 'BuyNewPlan3MonthTbn']}
          />
        )}
        <ChoiceHint hasPlans={planList.length > 0} />
      </PlanScroller>
      <PlanBalanceSheet ref={balanceSheet} amountDue={purchase.amountDue} onConfirm={purchase.onPayHandler} />
      <SuccessBottomSheet
        ref={successSheet}
        message={strings('plan_renewal_confirmation_text')}
        onClose={() => goHomeAfterPurchase(navigation)}
      />
      <ErrorBottomSheet ref={errorSheet} />
      <ErrorBottomSheet ref={lowBalanceSheet} message={strings('not_enough_balance')} />
      <Loader loading={purchase.isBusy} />
    </>
  );
}
