import { useEffect } from 'react';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { getCurrentCombinationId } from '@/features/line/state/allowances';
import { getPlanValidity, isLongTermOrdered } from '@/features/line/state/planValidity';
import { AssetExchangeBanner } from '@/features/lineServices/shared/AssetExchangeBanner';
import {
  assetExchangeSetSettingsEnabled,
  type AssetExchangeParameters,
} from '@/features/lineServices/state/assetExchange';
import { YourPreviousPlan } from '@/features/plans/shared/YourPreviousPlan';
import { GamificationBanner } from '@/features/rewards/shared/GamificationBanner';
import { strings } from '@/i18n/locale';
import { DATA_BOOSTER, SMS_BOOSTER, VOICE_BOOSTER } from '@/services/constants/products';
import { getDaysDiffFromTwoDates, getDisplayDateForAssetExchange } from '@/services/format/dates';
import { formate } from '@/services/format/formate';
import { useAppNavigation } from '@/services/navigation';
import { BUY_NEW_PLAN } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import type { HomeActions } from '../navigation/useHomeActions';
import { getLowBalances } from '../offers/offers';
import type { HomeContent } from '../state/content';
import { useLocks } from '../state/locks';
import { HomePlanUsageCard } from './HomePlanUsageCard';
import type { PreviousPlan } from './usePreviousPlan';

/** The settings offer the exchange too, towards the end of a plan. */
const useExchangeInSettings = (parameters: AssetExchangeParameters | null, planExpiryDate?: string) => {
  useEffect(() => {
    if (!parameters?.featureEnabled || !planExpiryDate) return;
    const daysLeft = getDaysDiffFromTwoDates(Date.now(), planExpiryDate);
    if (daysLeft <= parameters.eligibleDaysBeforeExpiry)
      dispatchAction(assetExchangeSetSettingsEnabled(true));
  }, [parameters, planExpiryDate]);
};

type Props = {
  content: HomeContent;
  actions: HomeActions;
  previousPlan: PreviousPlan;
  /** Where the game is on. */
  onGameEnter?: () => void;
  onResubscribe: (plan: PlanCombination) => void;
};

/** The plan in force, or the way to the next one. */
export const PlanSection = (props: Props) => {
  const { content, actions, previousPlan } = props;
  const { usageData, byop } = content;
  const navigation = useAppNavigation();
  const { disableControls } = useLocks();
  const {
    assetExchangeParameters,
    assetExchangeEligibility,
    assetExchangeRequest: exchanged,
  } = useSlice('assetExchangeReducer');
  const { isUserPlanValid, planExpiryDate } = getPlanValidity(usageData);
  const { isDataLow, isVoiceLow } = getLowBalances(byop, assetExchangeParameters);
  useExchangeInSettings(assetExchangeParameters, planExpiryDate);

  const chooseAnotherPlan = () =>
    navigation.navigate(BUY_NEW_PLAN, { previousPlanAutoRenewOn: previousPlan.wasRenewedByItself });

  if (!isUserPlanValid || !usageData) {
    return (
      <YourPreviousPlan
        previousPlanCombinationId={previousPlan.combinationId}
        productCatalog={content.productCatalogList}
        isLongTermPlan={previousPlan.isLongTerm}
        disableControls={disableControls}
        onAnotherPlanPress={chooseAnotherPlan}
        onResubscribePress={props.onResubscribe}
      />
    );
  }

  const isExchangeOffered =
    assetExchangeEligibility?.eligible && (isDataLow || isVoiceLow) && !exchanged && !disableControls;
  return (
    <>
      {isExchangeOffered && (
        <AssetExchangeBanner
          navigation={navigation}
          isDataLow={isDataLow}
          isVoiceLow={isVoiceLow}
          assetExchangeExpiry={formate(
            strings('asset_exchange_expires_on'),
            getDisplayDateForAssetExchange(planExpiryDate),
          )}
        />
      )}
      <HomePlanUsageCard
        {...content.boosters}
        data={byop}
        expiryDate={planExpiryDate}
        currentPlanCombinationId={getCurrentCombinationId(usageData)}
        autoRenewStatus={isLongTermOrdered(usageData) || !usageData.byobEndTime}
        enableManageNextMonth={content.enableManageNextMonth}
        isDataLow={isDataLow}
        isVoiceLow={isVoiceLow}
        assetExchangeEligibility={assetExchangeEligibility}
        onDataBoostPress={() => actions.navigateToBoosterScreen(DATA_BOOSTER)}
        onVoiceBoostPress={() => actions.navigateToBoosterScreen(VOICE_BOOSTER)}
        onSMSBoostPress={() => actions.navigateToBoosterScreen(SMS_BOOSTER)}
        onManageNextMonthPress={actions.navigateToManageNextMonthScreen}
      />
      {props.onGameEnter && !disableControls && <GamificationBanner onEnter={props.onGameEnter} />}
    </>
  );
};
