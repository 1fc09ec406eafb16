import { useEffect, useRef } from 'react';
import type { PlanUsage } from '@/features/addons/activeAddons';
import { isPlanUnlimitedBasedOnDataValue } from '@/features/plans/planHelpers';
import type { UserProfile } from '@/features/profile/profile';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM, DEEPLINK_ROUTES } from '@/services/constants/app';
import { DATA_BOOSTER, VOICE_BOOSTER } from '@/services/constants/products';
import { listenToLinks, takeOpeningLink } from '@/services/device/links';
import { logError } from '@/services/logger';
import { settings } from '@/services/settings';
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

const follow = async (route: string, { isValid, byop }: Plan, actions: HomeActions) => {
  const steps: Record<string, () => unknown> = {
    // A purchase that was given up must not be paid by it.
    [DEEPLINK_ROUTES.topup]: () => actions.navigateToTopUpScreen(0, false),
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
  const step = Object.entries({ ...steps, ...(isValid && stepsWithPlan) }).find(([known]) => known === route);
  await step?.[1]();
};

/** Follows links into the app, from outside and from the inbox. The newest one counts. */
export const useDeepLinks = (profile: UserProfile | null, plan: Plan, actions: HomeActions) => {
  const pending = useRef<string>(undefined);

  const handleDeepLinkInApp = (link: string | null) => {
    if (link) pending.current = readRoute(link);
  };
  const handleDeepLinkingAndNavigate = () => {
    const route = pending.current;
    pending.current = undefined;
    if (route) follow(route, plan, actions).catch(logError);
  };

  // The timer works with what is known now: a return to the app reads everything again.
  const followSoon = () => {
    if (profile && plan.byop) setTimeout(handleDeepLinkingAndNavigate, PAUSE);
  };
  useEffect(followSoon, [profile, plan.byop]);

  const latest = useRef({ followSoon, handleDeepLinkingAndNavigate });
  latest.current = { followSoon, handleDeepLinkingAndNavigate };

  useEffect(() => {
    takeOpeningLink().then(handleDeepLinkInApp, logError);
    const stopListening = listenToLinks(link => {
      handleDeepLinkInApp(link);
      latest.current.followSoon();
    });
    const followMessage = (link: string) => {
      handleDeepLinkInApp(link);
      latest.current.handleDeepLinkingAndNavigate();
    };
    appEventBus.on(APP_EVENTS_ENUM.notificationDeeplink, followMessage);
    return () => {
      stopListening();
      appEventBus.removeListener(APP_EVENTS_ENUM.notificationDeeplink, followMessage);
    };
  }, []);
};
