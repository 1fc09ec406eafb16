import { useState } from 'react';
import { hasSavedCards } from '@/features/payments/state/cards';
import * as routes from '@/services/routes';
import { getState } from '@/services/state/handle';
import { HomeRouteScreen } from './RouteScreen';
import { entries, Stack, type Entry } from './stack';

export const noSwipeBack = { gestureEnabled: false };

/** The settings' screens open inside their tab from there, and over the tabs from anywhere else. */
export const settingsScreens: Entry[] = [
  [routes.QUICK_ACCESS_MENU, noSwipeBack],
  [routes.PAYMENT_SETTINGS, noSwipeBack],
  routes.LINE_SETTING,
  routes.AVATAR,
  routes.PERSONAL_SETTINGS,
  routes.APP_SETTINGS,
  routes.CHANGE_PASSWORD,
  routes.PREFERRED_LANGUAGE,
  routes.NOTIFICATION_SETTING,
  routes.ABOUT_QELO,
  routes.AUTO_RENEWAL_SETTINGS,
  routes.PAYGO_SETTINGS,
];

export const HomeNavitor = () => (
  <Stack>
    {entries(
      [
        routes.HOME_ROUTE,
        routes.PLAN_BOOSTER,
        routes.MANAGE_ADDON,
        routes.PIN_VOUCHERS,
        [routes.NEXT_MONTH_PLAN, noSwipeBack],
        [routes.BUY_NEW_PLAN, noSwipeBack],
        routes.DOWNGRADE_PLAN,
        routes.ADD_ON_COUNTRY_LIST,
        routes.ROAMING_DETAILS,
        routes.BIOMATRIC_ROUTE,
        routes.ASSET_EXCHANGE,
        routes.CREDIT_TRANSFER,
        routes.DATA_TRANSFER,
        routes.CREDIT_TRANSFER_OTP_VALIDATION,
        routes.INVITE_FRIENDS_MAIN_SCREEN,
        routes.KYC_DOCUMENT_CHECK,
        routes.DELIVERY_DETAILS,
        routes.EXTRA_DELIVERY_DETAILS,
        routes.NOTIFICATION,
        routes.NOTIFICATION_DETAIL,
        routes.SUGGESTED_DELIVERY,
        routes.CHOOSE_DELIVERY,
        [routes.DELIVERY_TRACKING_ROUTE, noSwipeBack],
        routes.ORDER_FAILURE,
        [routes.CANCEL_ORDER, noSwipeBack],
        routes.FORGOT_PASSWORD,
        routes.FORGOT_PASSWORD_OTP,
        routes.RESET_PASSWORD,
        [routes.RESET_PASSWORD_COMPLETED, noSwipeBack],
        [routes.PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN, noSwipeBack],
        [routes.POLLING_SCREEN, noSwipeBack],
        [routes.ACTIVATION_COMPLETED, noSwipeBack],
        [routes.ACTIVATION_ERROR_SCREEN, noSwipeBack],
        routes.GENERIC_ERROR_SCREEN,
      ],
      HomeRouteScreen,
    )}
  </Stack>
);

export const DashboardTabNavigation = () => (
  <Stack>{entries([routes.DASHBOARD_ROUTE, routes.DASHBOARD_DETAIL_ROUTE])}</Stack>
);

export const SettingTabNavigation = () => (
  <Stack>
    {entries([
      ...settingsScreens,
      [routes.SIM_SWAP, noSwipeBack],
      routes.PROMO_SETTINGS,
      [routes.EMAIL_SETTINGS, noSwipeBack],
      [routes.ADDRESS_SETTINGS, noSwipeBack],
      [routes.ADDRESS_SETTINGS_MAP, noSwipeBack],
      [routes.FRIENDS_FAMILY_SETTINGS, noSwipeBack],
    ])}
  </Stack>
);

/** Opens on the amount when there is a saved card, else on the choice of a payment method. */
export const TopupNavigation = () => {
  const [isCardSaved] = useState(() => hasSavedCards(getState()));
  return (
    <Stack>
      {entries([
        isCardSaved ? routes.TOP_UP_CREDITS : routes.TOP_UP_MAIN,
        isCardSaved ? routes.TOP_UP_MAIN : routes.TOP_UP_CREDITS,
        routes.ADD_CREDIT_CARD,
        routes.TOP_UP_MOVRA,
        routes.TOPUP_VOUCHER,
        [routes.VOUCHER_SCANNING_SCREEN, noSwipeBack],
        routes.CUSTOM_WEBVIEW,
      ])}
    </Stack>
  );
};
