import { useRef } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { usePlanInForce } from '@/features/line/state/planValidity';
import { strings } from '@/i18n/locale';
import { getDaysDiffFromCurrentDate } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import { getFormattedPrice } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/Button';
import { Loader } from '@/ui/loaders/Loader';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { SheetText } from '@/ui/sheets/parts';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { LengthTabs } from '../choice/LengthTabs';
import { CardTitle, ChoiceHint, PlanPage } from '../choice/PlanPage';
import { LongTermPlanPriceView, MonthlyPriceView, NotEnoughBalance, PricePill } from '../choice/prices';
import { QuestionSheet } from '../choice/QuestionSheet';
import { useOfferSheet } from '../choice/useOfferSheet';
import { OfferLayout } from '../shared/OfferLayout';
import { PlanOfferBottomSheet } from '../shared/PlanOfferBottomSheet';
import { PlanRings } from '../shared/PlanRings';
import { AutoRenewBox } from './AutoRenewBox';
import { type NextMonth, useNextMonth } from './useNextMonth';

/** The plan that begins with the next renewal, and whether there is one. */
export function NextMonthPlan({ navigation, route }: ScreenProps<'NEXT_MONTH_PLAN'>) {
  const confirmation = useRef<SheetHandle>(null);
  const successSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);
  const month = useNextMonth(route.params, {
    onBought: () => successSheet.current?.open(),
    onFailed: () => errorSheet.current?.open(),
  });
  const question = strings('next_month_confirmation_msg');
  const messages = month.isLongTermTab ? [question, strings('long_term_in_app_alert_message')] : [question];

  return (
    <>
      <PlanPage title={strings('my_plan_title')} isWaiting={month.isWaiting}>
        <CardTitle text={strings('my_plan_next_month')} testID="ManageNextMonthSubTitleID" />
        {month.isLongTermAvailable && (
          <LengthTabs isLongTerm={month.isLongTermTab} onPress={month.selectTab} />
        )}
        <ChoiceHint hasPlans={month.canOrder} />
        {month.canOrder && <Choice month={month} />}
        {month.canOrder && !month.isLongTermTab && <AutoRenewBox month={month} />}
        <Button
          text={strings(month.isTopupAndPay ? 'top_up_and_subscribe' : 'my_plan_submit')}
          isActive={month.canSubmit}
          style={styles.submit}
          onPress={() => confirmation.current?.open()}
          testID="ManageNextMonthPlanButtonSubmit"
        />
        {month.isTopupAndPay && <NotEnoughBalance />}
      </PlanPage>
      <QuestionSheet
        key={messages.length}
        ref={confirmation}
        name={question}
        confirm={{
          text: strings('next_month_confirmation_confirm'),
          testID: 'ManageNextMonthPlanButtonConfirm',
        }}
        cancel={{
          text: strings('next_month_confirmation_cancel'),
          testID: 'ManageNextMonthPlanConfirmationCancelID',
          textTestID: 'ManageNextMonthPlanConfirmationCancelTextID',
        }}
        onConfirm={() => month.canSubmit && month.onConfirmPress(false)}
      >
        {messages.map(message => (
          <SheetText
            key={message}
            style={month.isLongTermTab && styles.fromStart}
            testID="ManageNextMonthPlanConfirmationMsgID"
          >
            {message}
          </SheetText>
        ))}
      </QuestionSheet>
      <SuccessBottomSheet
        ref={successSheet}
        message={strings('next_month_change_msg')}
        onClose={() => navigation.isFocused() && navigation.goBack()}
      />
      <ErrorBottomSheet ref={errorSheet} />
      <Loader loading={month.isBusy} />
    </>
  );
}

function Choice({ month }: { month: NextMonth }) {
  const { plan, isLongTermTab } = month;
  const { journeyType } = useSlice('journeyReducer');
  const { onMoreInfoClicked, sheetProps } = useOfferSheet(plan, month.choose);
  const days = Math.abs(getDaysDiffFromCurrentDate(usePlanInForce().transformedExpiryDate)) + 1;

  return (
    <>
      <PlanRings
        data={month.data}
        voice={month.voice}
        titles={[strings('my_plan_data'), strings('my_plan_voice')]}
        titleTestIds={['ManageNextMonthPlanDataID', 'ManageNextMonthPlanVoiceID']}
        from="mange_next_month"
        isDisabled={!isLongTermTab && !month.renewal.isAutoRenewOn}
        isFixed={month.isLongTermPlan}
        onTurning={month.onTurning}
      />
      <Pressable accessible={false} tabIndex={-1} onPress={onMoreInfoClicked} style={styles.offers}>
        <OfferLayout
          moreInfoVisible
          offerData={plan?.offers}
          journeyType={journeyType}
          onMoreInfoClicked={onMoreInfoClicked}
        />
      </Pressable>
      {plan &&
        (isLongTermTab ? (
          <LongTermPlanPriceView planPrice={plan.price} longTermPlanDiscount={plan.longTermPlanDiscount} />
        ) : (
          <MonthlyPriceView
            price={formate(strings('next_month_plan_monty_price'), getFormattedPrice(plan.price))}
            sms={formate(strings('next_month_plan_sms'), plan.sms ?? 0)}
            testIds={['ManageNextMonthPriceID', 'ManageNextMonthSMSID']}
          />
        ))}
      <PricePill
        text={formate(strings('my_plan_effective'), days)}
        style={plan && styles.effective}
        testID="ManageNextMonthEffectiveID"
      />
      <PlanOfferBottomSheet {...sheetProps} planList={month.planList} journeyType={journeyType} />
    </>
  );
}

const styles = StyleSheet.create({
  offers: { marginHorizontal: normalize(14), marginBottom: normalize(16) },
  effective: { marginTop: -10 },
  submit: { width: '89%' },
  fromStart: { textAlign: 'left' },
});
