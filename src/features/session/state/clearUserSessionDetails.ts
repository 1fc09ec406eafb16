import AsyncStorage from '@react-native-async-storage/async-storage';
import type { UnknownAction } from 'redux';
import { clearSavedAddon } from '@/features/addons/state/savedAddons';
import { actionGetCartDataClear, planSelectionSaveClear } from '@/features/checkout/state/cart';
import { clearDeliveryDetails, clearDeliveryTrigger } from '@/features/delivery/state/delivery';
import { actionDashboardDataClear } from '@/features/home/state/dashboard';
import { actionGetUsageDetailsClear } from '@/features/home/state/usage';
import { accountActivationClearRequest } from '@/features/newLine/state/account';
import { forgetEarlierTries } from '@/features/newLine/state/earlierTries';
import { removeSignUpRecord } from '@/features/newLine/state/signUpRecord';
import {
  getCheckoutUserSessionClear,
  getUserSessionClear,
  saveGlobalSessionDisableState,
} from '@/features/newLine/state/userSession';
import { clearSelectedCityData } from '@/features/numberChoice/state/city';
import { msisdnConfirmationClearRequest } from '@/features/numberChoice/state/confirmation';
import { clearKYCState } from '@/features/portIn/state/kyc';
import { userIdClearRequest } from '@/features/numberChoice/state/userId';
import { makeGetRequestForUserReferralCodeClearReducer } from '@/features/rewards/state/inviteFriends';
import { resetRudderStackClient } from '@/services/analytics';
import { EXTERNAL_ID } from '@/services/constants/app';
import { AppStorage } from '@/services/storage/AppStorage';

/**
 * Forgets the user and the new-line journey: at a sign-out, and whenever a journey is left or begun anew.
 * The language, the tokens and the credentials for signing in stay.
 */
export const clearUserSessionDetails = async (
  dispatch: (action: UnknownAction) => void,
  keepsRegistration = false,
  keepsUserId = false,
) => {
  // The address stands under the user id, which goes first.
  const userId = await AppStorage.getUserId();
  if (!keepsUserId) AppStorage.setUserId(' ');

  if (!keepsRegistration) {
    dispatch(userIdClearRequest());
    forgetEarlierTries();
    await removeSignUpRecord();
    // The next user's order status would ask for this one's order.
    await AsyncStorage.removeItem('orderNumber');
    await AsyncStorage.setItem(EXTERNAL_ID, '');
    await AppStorage.clearUserAddressData(userId);
    dispatch(clearDeliveryDetails());
    dispatch(accountActivationClearRequest());
    await AppStorage.clearDeliveryCreatedFlag();
    await AppStorage.clearStoreId();
  }

  dispatch(msisdnConfirmationClearRequest());
  dispatch(clearSavedAddon());
  dispatch(getUserSessionClear());
  dispatch(getCheckoutUserSessionClear());
  dispatch(saveGlobalSessionDisableState());
  dispatch(clearSelectedCityData());
  dispatch(actionGetCartDataClear());
  dispatch(clearDeliveryTrigger());
  dispatch(planSelectionSaveClear());
  AppStorage.setSessionMsisdn('');
  AppStorage.setSessionMsidnData('');
  await resetRudderStackClient();
  dispatch(actionGetUsageDetailsClear());
  dispatch(actionDashboardDataClear());
  dispatch(makeGetRequestForUserReferralCodeClearReducer());
  dispatch(clearKYCState());
  await AppStorage.clearStorage();
  AppStorage.setuserCancelledFlag(false);
};
