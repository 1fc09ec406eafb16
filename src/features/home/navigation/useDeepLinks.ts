import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import type { PlanUsage } from '@/features/addons/state/activeAddons';
import { isPlanUnlimitedBasedOnDataValue } from '@/features/plans/state/planHelpers';
import type { UserProfile } from '@/features/profile/state/profile';
import { APP_EVENTS_ENUM, DEEPLINK_ROUTES } from '@/services/constants/app';
import { DATA_BOOSTER, VOICE_BOOSTER } from '@/services/constants/products';
import { listenToLinks, takeOpeningLink } from '@/services/device/links';
import { logError } from '@/services/logger';
import { settings } from '@/services/settings';
import { useAppSelector } from '@/services/state/appState';
import { useAppEvent, useReturnToApp } from '@/ui/hooks/events';
import { useLater, useNewest, useOnChange, useOnMount } from '@/ui/hooks/timing';
import type { HomeActions } from './useHomeActions';

/** Milliseconds between the data's arrival and the step that a link asks for. */
const PAUSE = 500;

const withoutScheme = (address: string) => address.replace(/^.*:\/\//s, '');

/** "topup" of tazu://topup, and of the product web site's /dl/topup and /topup. */
export const readRoute = (link: string) => {
  const address = withoutScheme(link);
  const site = `${withoutScheme(settings.productSite).replace(/\/$/, '')}/`;
  if (!address.startsWith(site)) return address;
  return address.slice(site.length).replace(/^dl\//, '');
};

type Plan = { isValid: boolean; byop?: PlanUsage };

const stepsOf = ({ byop }: Plan, actions: HomeActions) => {
  const steps: Record<string, () => unknown> = {
    // A plain top-up: the link must not pay for a purchase that was given up.
    [DEEPLINK_ROUTES.topup]: actions.navigateToTopUpScreen,
    [DEEPLINK_ROUTES.dashboard]: actions.openDashboard,
    [DEEPLINK_ROUTES.help]: actions.openZendesk,
    [DEEPLINK_ROUTES.invite]: actions.inviteFriends,
    [DEEPLINK_ROUTES.paymentsettings]: actions.openPaymentSettings,
    [DEEPLINK_ROUTES.settings]: actions.openSettings,
    [DEEPLINK_ROUTES.sharedata]: actions.gotoDataTransfer,
    [DEEPLINK_ROUTES.sharecredit]: actions.gotoCreditTransfer,
  };
  const stepsWithPlan: Record<string, () => unknown> = {
    [DEEPLINK_ROUTES.addons]: actions.gotoManageAddons,
    [DEEPLINK_ROUTES.updateplan]: actions.navigateToManageNextMonthScreen,
    [DEEPLINK_ROUTES.downgrade]: actions.navigateTOPlanDownGradeScreen,
    [DEEPLINK_ROUTES.moreminutes]: () => actions.navigateToBoosterScreen(VOICE_BOOSTER),
    [DEEPLINK_ROUTES.moredata]: () =>
      isPlanUnlimitedBasedOnDataValue(byop?.data?.total) || actions.navigateToBoosterScreen(DATA_BOOSTER),
  };
  return { steps, stepsWithPlan };
};

/** Follows links into the app, from outside and from the inbox. The newest one counts. */
export const useDeepLinks = (profile: UserProfile | null, plan: Plan, actions: HomeActions) => {
  const pending = useRef<string>(undefined);
  const later = useLater();
  /**
   * From the return to the app until the line has been read again. The plan may have ended or begun anew meanwhile, and
   * what is sold until its end would be over at once.
   */
  const isPlanOld = useRef(false);
  const areLocksAwaited = useAppSelector(state => state.subscriptionReducer.isLoadingSubscription);

  const handleDeepLinkInApp = (link: string | null) => {
    if (link) pending.current = readRoute(link);
  };
  const handleDeepLinkingAndNavigate = async () => {
    const route = pending.current;
    if (!route || !profile || areLocksAwaited) return;
    const { steps, stepsWithPlan } = stepsOf(plan, actions);
    if (Object.hasOwn(stepsWithPlan, route) && (!plan.byop || isPlanOld.current)) return;
    pending.current = undefined;
    const open = { ...steps, ...(plan.isValid && stepsWithPlan) };
    if (Object.hasOwn(open, route)) await open[route]();
  };

  const follow = useNewest(() => handleDeepLinkingAndNavigate().catch(logError));
  const followSoon = useNewest(() => profile && plan.byop && later(() => follow.current(), PAUSE));
  useOnChange(profile, () => followSoon.current());
  useReturnToApp(() => void (isPlanOld.current = true));
  useOnChange(plan.byop, () => {
    isPlanOld.current = false;
    followSoon.current();
  });
  useOnChange(areLocksAwaited, () => followSoon.current());
  // Whoever has gone elsewhere while a link waited is left there: he may be paying.
  useOnChange(useIsFocused(), isFocused => void (isFocused || (pending.current = undefined)));

  useOnMount(() => {
    takeOpeningLink().then(handleDeepLinkInApp, logError);
    return listenToLinks(link => {
      handleDeepLinkInApp(link);
      followSoon.current();
    });
  });

  useAppEvent(APP_EVENTS_ENUM.notificationDeeplink, link => {
    handleDeepLinkInApp(link);
    follow.current();
  });
};
