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
import { useAppEvent } from '@/ui/hooks/events';
import { useLater, useNewest, useOnChange, useOnMount } from '@/ui/hooks/timing';
import { useLocks } from '../state/locks';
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

/** A link opens no more than the buttons do. Help is never locked, the top-up only with the whole line. */
const isClosed = (route: string, { disableControls, isLocked }: ReturnType<typeof useLocks>) =>
  route !== DEEPLINK_ROUTES.help && (route === DEEPLINK_ROUTES.topup ? disableControls : isLocked);

const follow = async (route: string, { isValid, byop }: Plan, actions: HomeActions) => {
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
  const step = Object.entries({ ...steps, ...(isValid && stepsWithPlan) }).find(([known]) => known === route);
  await step?.[1]();
};

/** Follows links into the app, from outside and from the inbox. The newest one counts. */
export const useDeepLinks = (profile: UserProfile | null, plan: Plan, actions: HomeActions) => {
  const pending = useRef<string>(undefined);
  const later = useLater();
  const locks = useLocks();
  const areLocksAwaited = useAppSelector(state => state.subscriptionReducer.isLoadingSubscription);

  const handleDeepLinkInApp = (link: string | null) => {
    if (link) pending.current = readRoute(link);
  };
  const handleDeepLinkingAndNavigate = () => {
    const route = pending.current;
    if (!route || !profile || areLocksAwaited) return;
    pending.current = undefined;
    if (!isClosed(route, locks)) follow(route, plan, actions).catch(logError);
  };

  // The timer works with what is known now: a return to the app reads everything again.
  const followSoon = useNewest(() => profile && plan.byop && later(handleDeepLinkingAndNavigate, PAUSE));
  useOnChange(profile, () => followSoon.current());
  useOnChange(plan.byop, () => followSoon.current());
  useOnChange(areLocksAwaited, () => followSoon.current());

  useOnMount(() => {
    takeOpeningLink().then(handleDeepLinkInApp, logError);
    return listenToLinks(link => {
      handleDeepLinkInApp(link);
      followSoon.current();
    });
  });

  useAppEvent(APP_EVENTS_ENUM.notificationDeeplink, link => {
    handleDeepLinkInApp(link);
    handleDeepLinkingAndNavigate();
  });
};
