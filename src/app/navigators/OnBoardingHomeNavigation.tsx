import type { StackNavigationOptions } from '@react-navigation/stack';
import { useState } from 'react';
import { Platform } from 'react-native';
import { isIos } from '@/services/device/platform';
import * as routes from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { MODAL_CARD_BG_COLOR, VIOLET_COLOR_V2 } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { useAppEvent } from '@/ui/hooks/events';
import { entries, fullCard, Stack } from './stack';

// Phones dim what lies behind a card. A browser does not, and would show the light page in the corners.
const corner = Platform.OS === 'web' ? 0 : normalize(20);

const roundedCard = isIos
  ? {}
  : {
      cardStyle: {
        ...fullCard,
        backgroundColor: MODAL_CARD_BG_COLOR,
        borderTopLeftRadius: corner,
        borderTopRightRadius: corner,
      },
    };

const plainModal: StackNavigationOptions = { presentation: 'modal', gestureEnabled: true };
const modal: StackNavigationOptions = { ...plainModal, ...roundedCard };

/** After the first voucher is paid, the payment screen can no longer be swiped away. */
const useIsVoucherPaid = () => {
  const [isPaid, setIsPaid] = useState(false);
  useAppEvent('disable_back_on_voucher_payment', setIsPaid);
  return isPaid;
};

/** The first screen, the ways to a new line up to its activation, and the sign-in. */
export const OnBoardingHomeNavigation = () => {
  const isVoucherPaid = useIsVoucherPaid();
  const isOrderCancelled = useAppSelector(state => Boolean(state.cancelOrderReducer.response));

  return (
    <Stack screenOptions={{ gestureEnabled: false }}>
      {entries([
        routes.ONBORDING_HOME_ROUTE_REVAMP,
        routes.MSISDN_PLAN_SELECTION,
        routes.QELO_SIM_WELCOME_SCREEN,
        routes.CUSTOM_WEBVIEW,
        [routes.CHOOSE_MY_OWN_NUMBER, modal],
        [routes.CONFIRM_MY_OWN_NUMBER, modal],
        routes.LOGIN_ROUTE,
        routes.ABOUT_QELO,
        routes.MSISDN_NOT_RECOGNIZED,
        routes.PLAN_SELECTION,
        routes.CHECKOUT_SUMMARY,
        routes.ADDITIONAL_CREDIT,
        routes.QELO_CONTRACT,
        routes.ACCOUNT_CREATION,
        routes.ACCOUNT_CREATION_MAIN,
        routes.ACCOUNT_CREATION_MNP_CONFIRM_DETAIL,
        routes.ACCOUNT_CREATION_MAIN_APPLE_CONFIRMATION,
        routes.FORGOT_PASSWORD,
        routes.PASSWORD_CREATION,
        routes.FORGOT_PASSWORD_OTP,
        routes.RESET_PASSWORD_COMPLETED,
        routes.RESET_PASSWORD,
        [routes.SUGGESTED_DELIVERY, modal],
        routes.ADD_ON_SELECTION,
        [routes.PAYMENT_OPTIONS, { ...modal, gestureEnabled: !isVoucherPaid }],
        routes.WALLET_PAYMENT,
        [routes.DELIVERY_DETAILS, modal],
        [routes.EXTRA_DELIVERY_DETAILS, modal],
        [routes.STORE_LISTING, modal],
        [routes.VOTE_YOUR_CITY, plainModal],
        routes.ROAMING_DETAILS,
        routes.ADD_ON_COUNTRY_LIST,
        [routes.INPUT_KIVO_NUMBER, modal],
        [routes.INPUT_KIVO_AGREEMENT, modal],
        [routes.INPUT_KIVO_OTP_VALIDATOR, modal],
        [routes.INPUT_KIVO_MNP_ERROR_PAGE, modal],
        routes.REGISTRATION_COMPLETED,
        routes.REGISTRATION_COMPLETED_ACKNOWLEDGEMENT,
        [routes.ORDER_FAILURE_REVAMP, { ...modal, gestureEnabled: false }],
        [routes.DELIVERY_TRACKING_ROUTE_ONBOARDING, modal],
        [
          routes.CANCEL_ORDER,
          ({ route }) => ({
            ...modal,
            gestureEnabled:
              !isOrderCancelled && !(route.params as { userCancelled?: boolean })?.userCancelled,
          }),
        ],
        [routes.DELIVERY_CITY_SELECT, modal],
        routes.QELO_SIM_SCANNING_SCREEN,
        routes.VOUCHER_SCANNING_SCREEN,
        routes.ACTIVATION_COMPLETED,
        routes.PROFILE_CHECK,
        routes.EDIT_PROFILE,
        routes.POLLING_SCREEN,
        routes.ACTIVATION_ERROR_SCREEN,
        routes.GENERIC_ERROR_SCREEN,
        routes.LOCATION_PERMISSION_SCREEN,
        routes.YOUR_LOCATION_SCREEN,
        [
          routes.ABOUT_NEW,
          {
            ...plainModal,
            ...(isIos ? {} : { cardStyle: { ...fullCard, backgroundColor: VIOLET_COLOR_V2 } }),
          },
        ],
        routes.DELIVERY_SELECT,
        [routes.PLAN_SELECTION_NEW, modal],
      ])}
    </Stack>
  );
};
