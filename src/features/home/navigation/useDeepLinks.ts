import { useState } from 'react';
import { isPlanUnlimitedBasedOnDataValue } from '@/features/catalogue/state/plans';
import { isLineBeingRead } from '@/features/line/state/reloadLine';
import type { PlanUsage } from '@/features/line/state/usage';
import type { UserProfile } from '@/features/profile/state/profile';
import { APP_EVENTS_ENUM, DEEPLINK_ROUTES } from '@/services/constants/app';
import { DATA_BOOSTER, VOICE_BOOSTER } from '@/services/constants/products';
import { listenToLinks, takeOpeningLink } from '@/services/device/links';
import { type LinkRoute, readRoute } from '@/services/device/links/readRoute';
import { logError } from '@/services/logger';
import { navigationRef } from '@/services/navigation';
import { CUSTOM_WEBVIEW, HOME_ROUTE, KYC_DOCUMENT_CHECK, TOP_UP_MOVRA_WEBVIEW } from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { getState } from '@/services/state/handle';
import { layers } from '@/ui/dialogs/layers';
import { useAppEvent, useIsAppSeen } from '@/ui/hooks/events';
import { useOnChange, useOnMount } from '@/ui/hooks/timing';
import type { HomeActions } from './useHomeActions';

type Plan = { isValid: boolean; byop?: PlanUsage };

const stepsOf = ({ isValid, byop }: Plan, actions: HomeActions): Record<LinkRoute, () => unknown> => {
  const withPlan = (open: () => unknown) => () => isValid && open();
  const hasUnlimitedData = isPlanUnlimitedBasedOnDataValue(byop?.data?.total);
  return {
    // A plain top-up: the link must not pay for a purchase that was given up.
    [DEEPLINK_ROUTES.topup]: actions.navigateToTopUpScreen,
    [DEEPLINK_ROUTES.dashboard]: actions.openDashboard,
    [DEEPLINK_ROUTES.help]: actions.openZendesk,
    [DEEPLINK_ROUTES.invite]: actions.inviteFriends,
    [DEEPLINK_ROUTES.paymentsettings]: actions.openPaymentSettings,
    [DEEPLINK_ROUTES.settings]: actions.openSettings,
    [DEEPLINK_ROUTES.sharedata]: actions.gotoDataTransfer,
    [DEEPLINK_ROUTES.sharecredit]: actions.gotoCreditTransfer,
    [DEEPLINK_ROUTES.addons]: withPlan(actions.gotoManageAddons),
    [DEEPLINK_ROUTES.updateplan]: withPlan(actions.navigateToManageNextMonthScreen),
    [DEEPLINK_ROUTES.downgrade]: withPlan(actions.navigateTOPlanDownGradeScreen),
    [DEEPLINK_ROUTES.moreminutes]: withPlan(() => actions.navigateToBoosterScreen(VOICE_BOOSTER)),
    [DEEPLINK_ROUTES.moredata]: withPlan(
      () => hasUnlimitedData || actions.navigateToBoosterScreen(DATA_BOOSTER),
    ),
  };
};

/**
 * Whether he is just paying or sending something, or reads how that has ended. A link would take the page away, and the
 * answer with it: he may only have looked up his bank's code. Home stays beneath, and shows what he has bought there.
 */
const isBusy = () => {
  const { name } = navigationRef.getCurrentRoute() ?? {};
  if (name === CUSTOM_WEBVIEW || name === TOP_UP_MOVRA_WEBVIEW) return true;
  return name !== HOME_ROUTE && layers.get().some(({ kind }) => kind === 'dialog' || kind === 'loader');
};

/** Follows links into the app, from outside and from the inbox. The newest one counts. */
export const useDeepLinks = (profile: UserProfile | null, plan: Plan, actions: HomeActions) => {
  const [pending, setPending] = useState<{ route?: LinkRoute; from?: string }>();

  const open = async (route?: LinkRoute) => {
    if (route) await stepsOf(plan, actions)[route]();
  };

  // Phones tell of a link before they tell that the app is in front again, which reads the line.
  const isAppSeen = useIsAppSeen();
  const areLocksAwaited = useAppSelector(state => state.subscriptionReducer.isLoadingSubscription);
  const mustWait = useAppSelector(isLineBeingRead) || areLocksAwaited || !isAppSeen || !profile || !plan.byop;
  useOnChange(mustWait ? undefined : pending, link => {
    // The profile's arrival may just have led to the next reading.
    if (!link || isLineBeingRead(getState())) return;
    setPending(undefined);
    // He may have begun to pay since the link came.
    if (!isBusy()) open(link.route).catch(logError);
  });

  useOnMount(() => {
    const take = (link: string | null) =>
      link && !isBusy() && setPending({ route: readRoute(link), from: navigationRef.getCurrentRoute()?.key });
    takeOpeningLink().then(take, logError);
    return listenToLinks(take);
  });
  // Whoever goes elsewhere meanwhile is left there: he may be paying. The document check opens by itself.
  useOnMount(() =>
    navigationRef.addListener('state', () => {
      const { key, name } = navigationRef.getCurrentRoute() ?? {};
      const isStill = name === HOME_ROUTE || name === KYC_DOCUMENT_CHECK;
      setPending(link => (isStill || link?.from === key ? link : undefined));
    }),
  );

  useAppEvent(APP_EVENTS_ENUM.notificationDeeplink, link => void open(readRoute(link)).catch(logError));
};
