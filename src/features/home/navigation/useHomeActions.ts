import { isLongTermOrdered } from '@/features/line/state/planValidity';
import { clearSavedAddon, reloadLine } from '@/features/line/state/reloadLine';
import { isUserPlanValidBasedOnUsageData } from '@/features/line/state/usage';
import type { BoosterType } from '@/features/plans/state/booster';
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
import type { HomeContent } from '../state/content';
import { useLocks } from '../state/locks';

/** Where the home screen leads. The pages read the line themselves: they are told only what is their own. */
export const useHomeActions = (content: HomeContent, profile: UserProfile | null) => {
  const navigation = useAppNavigation();
  const { disableControls, isLocked } = useLocks();
  // The buttons show the lock, but links and invitations lead here, too.
  const navigate: typeof navigation.navigate = isLocked ? () => {} : navigation.navigate;
  const { usageData } = content;

  const openAddons = (isCurrentPlanValid?: boolean) => {
    dispatchAction(clearSavedAddon());
    navigate(routes.MANAGE_ADDON, {
      isCurrentPlanValid,
      eligibleForVedizAruvurOffer: isEligibleForCinema(
        content,
        readRemoteVariables().VedizAruvurThresholdAmount,
      ),
    });
  };

  const navigateToManageNextMonthScreen = () => {
    logEventInUXCam(UxCamEvents.NextPlan);
    // The plan's card has no button then, but a link leads here too.
    if (content.enableManageNextMonth)
      return showAlert('', strings('long_term_in_app_next_month_warning_msg'), [{ text: strings('ok') }]);
    if (!content.planCombinations) {
      showAlert(strings('msdin_not_recognized_something_went_wrong'), '', [{ text: strings('ok') }]);
      reloadLine();
      return;
    }
    if (!profile || !usageData) return;
    const { combinationId } = usageData;
    navigate(routes.NEXT_MONTH_PLAN, {
      nextMonthCombinationId:
        combinationId === WEEKLY_TRIAL_PLAN_COMBINATION_ID
          ? String(readRemoteVariables().signup_default_plan)
          : combinationId,
      isLongTermPlan: isLongTermOrdered(usageData),
    });
  };

  return {
    gotoManageAddons: () => openAddons(isUserPlanValidBasedOnUsageData(usageData)),
    subscribeToAddon: () => openAddons(),
    navigateToBoosterScreen: (boosterType: BoosterType) => navigate(routes.PLAN_BOOSTER, { boosterType }),
    navigateToManageNextMonthScreen,
    navigateTOPlanDownGradeScreen: () => navigate(routes.DOWNGRADE_PLAN),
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
