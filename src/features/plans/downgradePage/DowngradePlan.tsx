import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { isPlanUnlimitedBasedOnDataValue } from '@/features/catalogue/state/plans';
import { type PlanInForce, usePlanInForce } from '@/features/line/state/planValidity';
import { reloadLine } from '@/features/line/state/reloadLine';
import { actionGetUsageDetailsClear, type PlanUsage } from '@/features/line/state/usage';
import { strings } from '@/i18n/locale';
import { registerAttributes } from '@/services/analytics';
import { TIKTOK_OFFER_PRICE_LIMIT } from '@/services/constants/app';
import type { ScreenProps } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { Button } from '@/ui/buttons/Button';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { CardTitle, PlanPage } from '../choice/PlanPage';
import { PlanRings } from '../shared/PlanRings';
import { downgradePlan } from '../state/downgrade';
import { downgradeOrder } from '../state/orderBodies';
import { getConfirmationText } from './amounts';
import { DowngradeNotice, PriceAfterDowngrade, StillLeft } from './parts';
import { TiktokOfferConfirmationView } from './TiktokOfferConfirmationView';
import { useDowngradeChoice } from './useDowngradeChoice';

const useDowngrade = (inForce: PlanInForce, isGone: boolean, onDone: () => void, onFailed: () => void) => {
  const { isFetchingCatalog } = useSlice('productCatalogReducer');
  const [isDone, setIsDone] = useState(false);

  const { send, isBusy } = useRequest((planId: string) => downgradePlan(downgradeOrder(planId, inForce)), {
    onError: onFailed,
    onAnswer: ({ status }, signupPlanId) => {
      if (status !== 200) return onFailed();
      registerAttributes(getState().profileReducer.profile?.user, { signupPlanId });
      setIsDone(true);
      logEventInUXCam(UxCamEvents.Downgrade);
      onDone();
      dispatchAction(actionGetUsageDetailsClear());
      reloadLine();
    },
  });

  return { send, isOver: isDone || isGone, isBusy: isBusy || (isFetchingCatalog && !isDone) };
};

/** Less data or fewer minutes for the rest of this month. The difference goes back to the balance. */
export function DowngradePlan({ navigation }: ScreenProps<'DOWNGRADE_PLAN'>) {
  const present = usePlanInForce();
  // Only that plan is lowered here. Another may have begun since, or an order without an answer was carried out.
  const [opened] = useState(present);
  const isGone = present.combinationId !== opened.combinationId;
  const inForce = isGone ? opened : present;
  const warning = useRef<SheetHandle>(null);
  const confirmation = useRef<SheetHandle>(null);
  const successSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);
  const choice = useDowngradeChoice(opened);
  const downgrade = useDowngrade(
    inForce,
    isGone,
    () => successSheet.current?.open(),
    () => errorSheet.current?.open(),
  );
  const { plan, paidPrice } = choice;
  const isOther = plan && plan.combinationId !== inForce.combinationId;
  const canSubmit = Boolean(isOther) && !choice.isTurning && !downgrade.isOver;

  const onSubmitPressed = ({ price }: PlanCombination) => {
    const isTikTokOfferEnabled = inForce.isValid && paidPrice >= TIKTOK_OFFER_PRICE_LIMIT;
    (isTikTokOfferEnabled && Number(price) < TIKTOK_OFFER_PRICE_LIMIT
      ? warning
      : confirmation
    ).current?.open();
  };
  const giveUpOffer = () => {
    warning.current?.close();
    confirmation.current?.open();
  };
  const onConfirmPressed = () => {
    confirmation.current?.close();
    if (plan && canSubmit) downgrade.send(plan.combinationId);
  };
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
    reloadLine();
  };

  const submit = (
    <Button
      text={strings('plan_downgrade_screen_submit_button')}
      isActive={canSubmit}
      style={styles.submit}
      onPress={() => plan && onSubmitPressed(plan)}
      testID="DowngradePlanSubmitTextID"
    />
  );

  return (
    <>
      <PlanPage title={strings('plan_downgrade_screen_title')} footer={choice.hasChoice && submit}>
        <CardTitle text={strings('plan_downgrade_screen_sub_title')} testID="DowngradePlanSubTitleTextID" />
        <Choice choice={choice} byop={inForce.byop} />
        {choice.hasChoice && <PriceAfterDowngrade paidPrice={paidPrice} price={plan?.price} />}
      </PlanPage>
      <BottomSheet ref={warning} name={strings('tiktok_offer_warning_message')}>
        <TiktokOfferConfirmationView
          onConfirmPress={() => warning.current?.close()}
          onCancelPress={giveUpOffer}
        />
      </BottomSheet>
      {plan && (
        <ConfirmBottomSheet
          ref={confirmation}
          message={getConfirmationText(inForce.byop, plan, paidPrice - Number(plan.price))}
          firstButtonText={strings('plan_downgrade_screen_confirm_button')}
          firstButtonPress={onConfirmPressed}
          secondButtonText={strings('plan_downgrade_screen_cancel_button')}
          secondButtonPress={() => confirmation.current?.close()}
        />
      )}
      <SuccessBottomSheet
        ref={successSheet}
        message={strings('plan_downgrade_confirmation_acknowledgement')}
        onClose={leave}
      />
      <ErrorBottomSheet ref={errorSheet} />
      <Loader loading={downgrade.isBusy} />
    </>
  );
}

function Choice({ choice, byop }: { choice: ReturnType<typeof useDowngradeChoice>; byop: PlanUsage }) {
  const { data, voice, hasValues, hasChoice, isMinimal } = choice;
  return (
    <>
      {hasValues && (
        <PlanRings
          data={data}
          voice={voice}
          titles={[strings('plan_downgrade_screen_data'), strings('plan_downgrade_screen_voice')]}
          titleTestIds={['DowngradePlanScreenDataTextID', 'DowngradePlanVoiceTextID']}
          onTurning={choice.onTurning}
        />
      )}
      {hasChoice ? (
        <StillLeft byop={byop} />
      ) : (
        <DowngradeNotice
          text={strings(
            isMinimal
              ? 'plan_downgrade_screen_no_plan_text'
              : 'plan_downgrade_screen_unlimited_data_not_downgrade_msg',
          )}
          testID="DowngradePlanNoPlanTextID"
        />
      )}
      {voice.itemArray.length > 1 && isPlanUnlimitedBasedOnDataValue(byop.data?.total) && (
        <DowngradeNotice
          text={strings('plan_downgrade_screen_unlimited_data_not_downgrade_msg1')}
          testID="DowngradePlanUnlimitedDataNotDowngradeMsgTextID"
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ submit: { width: '89%' } });
