import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getLongTermPrice } from '@/features/catalogue/state/plans';
import { lackingFor } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getFormattedPrice } from '@/services/format/prices';
import { useAppSelector } from '@/services/state/appState';
import { Button } from '@/ui/buttons/Button';
import { useOnChange } from '@/ui/hooks/timing';
import { useTurning } from '@/ui/ItemScroller/useTurning';
import { PlanPage } from '../choice/PlanPage';
import { LongTermPlanPriceView, MonthlyPriceView, NotEnoughBalance } from '../choice/prices';
import { smallestOf, usePlanDials } from '../choice/usePlanDials';
import { PlanRings } from '../shared/PlanRings';

type Props = {
  planList: readonly PlanCombination[];
  isLongTermPlan: boolean;
  currentBalance: number;
  /** Only after a failed attempt does the button speak of a top-up: the first one is the server's to decide. */
  isPlanPurchaseError: boolean;
  onConfirm: (plan: PlanCombination) => void;
  isWaiting: boolean;
  /** What stands above the pickers. */
  children: ReactNode;
};

/** The page of data and minutes, their price, and the button that buys them. */
export function PlanScroller({
  planList,
  isLongTermPlan,
  currentBalance,
  isPlanPurchaseError,
  onConfirm,
  isWaiting,
  children,
}: Props) {
  const disableControls = useAppSelector(state => Boolean(state.kycReducer.disableControls));
  const { plan, data, voice, choose } = usePlanDials(planList, smallestOf(planList));
  useOnChange(isLongTermPlan, () => choose(undefined));
  const price = isLongTermPlan ? getLongTermPrice(plan) : Number(plan?.price);
  const isShort = isPlanPurchaseError && lackingFor(price, currentBalance) > 0;
  const { isTurning, onTurning } = useTurning();
  const isActive = Boolean(plan) && !disableControls && !isTurning;

  const footer = (
    <>
      <Button
        text={strings(isShort ? 'top_up_and_subscribe' : 'home_screen_confirm_button')}
        isActive={isActive}
        isShadow={isActive}
        style={styles.button}
        onPress={() => plan && onConfirm(plan)}
        testID="PlanScrollerTopAndSubscribeID"
      />
      {isShort && <NotEnoughBalance isDisabled={disableControls} />}
    </>
  );

  return (
    <PlanPage title={strings('my_plan_title')} isWaiting={isWaiting} footer={footer}>
      {children}
      {plan && (
        <>
          <PlanRings
            data={data}
            voice={voice}
            titles={[strings('my_plan_data'), strings('my_plan_voice')]}
            titleTestIds={['PlanScrollerMyPlanDataTextID', 'PlanScrollerVoiceTextID']}
            isDisabled={disableControls}
            onTurning={onTurning}
          />
          {isLongTermPlan ? (
            <LongTermPlanPriceView planPrice={plan.price} longTermPlanDiscount={plan.longTermPlanDiscount} />
          ) : (
            <MonthlyPriceView
              price={`${formate(strings('my_plan_monty_price'), getFormattedPrice(plan.price || 0))} ${strings('iraq_currency')}`}
              sms={formate(strings('my_plan_sms'), plan.sms || 0)}
              testIds={['PlanScrollerMonthlyPriceTextID', 'PlanScrollerSMSTextID']}
            />
          )}
        </>
      )}
    </PlanPage>
  );
}

const styles = StyleSheet.create({ button: { width: '89%' } });
