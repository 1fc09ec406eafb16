import { clearSavedAddon } from '@/features/addons/state/savedAddons';
import type { BoosterType } from '@/features/plans/state/booster';
import { isDisplayed } from '@/features/plans/state/planHelpers';
import type { UserProfile } from '@/features/profile/state/profile';
import { requestUserReferralStats } from '@/features/rewards/state/inviteFriends';
import { openTopUp } from '@/features/topUp/shared/useTopUpAndPay';
import { strings } from '@/i18n/locale';
import { WEEKLY_TRIAL_PLAN_COMBINATION_ID } from '@/services/constants/products';
import { showAlert } from '@/services/device/alert';
import { zendeskOpenHelpCenter } from '@/services/helpCentre';
import { useAppNavigation } from '@/services/navigation';
import { readRemoteVariables } from '@/services/remoteVariables';
import * as routes from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { dispatchAction, getState } from '@/services/state/handle';
import { isEligibleForCinema } from '../offers/offers';
import { isSameId, type HomeContent } from '../state/content';
import { useLocks } from '../state/locks';
import { describePlan, isLongTermOrdered } from '../state/planValidity';
import { reloadLine } from '../state/reloadLine';
import { getBalance, isUserPlanValidBasedOnUsageData } from '../state/usage';

const openWithFreshAddons = (open: () => void) => {
  dispatchAction(clearSavedAddon());
  open();
};

/** Where the home screen leads, with what it hands over. */
export const useHomeActions = (content: HomeContent, profile: UserProfile | null) => {
  const navigation = useAppNavigation();
  const { disableControls, isLocked } = useLocks();
  // The buttons show the lock, but links and invitations lead here, too.
  const navigate: typeof navigation.navigate = isLocked ? () => {} : navigation.navigate;
  const { usageData, byop, planCombinations } = content;
  const isUserPlanValid = isUserPlanValidBasedOnUsageData(usageData);
  const msisdn = profile?.phoneNo;
  const { expiryDate, byobEndTime } = usageData ?? {};
  const plan = usageData && describePlan(usageData);
  const isWeeklyTrial = isSameId(usageData?.combinationId, WEEKLY_TRIAL_PLAN_COMBINATION_ID);

  const isEligibleForVedizAruvurOffer = () =>
    isEligibleForCinema(content, readRemoteVariables().VedizAruvurThresholdAmount);

  const gotoManageAddons = () =>
    openWithFreshAddons(() =>
      navigate(routes.MANAGE_ADDON, {
        isCurrentPlanValid: isUserPlanValid,
        planExpiryDate: expiryDate,
        msisdn,
        eligibleForVedizAruvurOffer: isEligibleForVedizAruvurOffer(),
      }),
    );

  const subscribeToAddon = () =>
    openWithFreshAddons(() =>
      navigate(routes.MANAGE_ADDON, {
        availableAmount: getBalance(usageData),
        msisdn,
        planExpiryDate: expiryDate,
        eligibleForVedizAruvurOffer: isEligibleForVedizAruvurOffer(),
      }),
    );

  const navigateToBoosterScreen = (boosterType: BoosterType) =>
    navigate(routes.PLAN_BOOSTER, {
      ...plan,
      msisdn,
      walletBalance: getBalance(usageData),
      boosterType,
      byop,
    });

  const navigateToManageNextMonthScreen = () => {
    logEventInUXCam(UxCamEvents.NextPlan);
    // The plan's card has no button then, but a link leads here too.
    if (content.enableManageNextMonth)
      return showAlert('', strings('long_term_in_app_next_month_warning_msg'), [{ text: strings('ok') }]);
    if (!planCombinations) {
      showAlert(strings('msdin_not_recognized_something_went_wrong'), '', [{ text: strings('ok') }]);
      reloadLine();
      return;
    }
    if (!profile || !usageData) return;
    navigate(routes.NEXT_MONTH_PLAN, {
      ...plan,
      nextMonthCombinationId: isWeeklyTrial
        ? String(readRemoteVariables().signup_default_plan)
        : usageData.combinationId,
      byop,
      byobEndTime,
      msisdn,
      externalID: profile.externalID,
      planCombinationArray: planCombinations.filter(isDisplayed),
      useCard: profile.autoRenewal,
      nextMonthCombinationIdOrg: usageData.combinationId,
      isLongTermPlan: isLongTermOrdered(usageData),
    });
  };

  const navigateTOPlanDownGradeScreen = () =>
    navigate(routes.DOWNGRADE_PLAN, {
      ...plan,
      byop,
      byobEndTime,
      msisdn,
      downgradePlanCombinations: content.eligiblePlanCombinations.filter(isDisplayed),
      maxVoiceValue: content.maxVoiceValue,
      maxDataValue: content.maxDataValue,
      // It may still be the plan before, whose price would be credited.
      selectedDataObj: isSameId(content.selectedDataObj.combinationId, plan?.combinationId)
        ? content.selectedDataObj
        : {},
      isMinimumPlanSubscribed: content.isMinimumPlanSubscribed,
      isUserPlanValid,
    });

  return {
    gotoManageAddons,
    subscribeToAddon,
    navigateToBoosterScreen,
    navigateToManageNextMonthScreen,
    navigateTOPlanDownGradeScreen,
    // A suspended line may be topped up.
    navigateToTopUpScreen: () => disableControls || openTopUp(navigation),
    gotoDataTransfer: () => navigate(routes.DATA_TRANSFER, { profile }),
    gotoCreditTransfer: () => navigate(routes.CREDIT_TRANSFER, { profile }),
    openZendesk: () => zendeskOpenHelpCenter(getState().authReducer.loginData),
    openDashboard: () => navigate(routes.DASHBOARD_TAB_ROUTE),
    openSettings: () => navigate(routes.SETTINGS_TAB_ROUTE, { screen: routes.QUICK_ACCESS_MENU }),
    openPaymentSettings: () =>
      navigate(routes.SETTINGS_TAB_ROUTE, { screen: routes.PAYMENT_SETTINGS, initial: false }),
    inviteFriends: async () => {
      navigate(routes.INVITE_FRIENDS_MAIN_SCREEN);
      await requestUserReferralStats(profile?.externalID);
    },
  };
};

export type HomeActions = ReturnType<typeof useHomeActions>;
