import AsyncStorage from '@react-native-async-storage/async-storage';
import type { UnknownAction } from 'redux';
import { forgetEarlierTries } from '@/features/newLine/state/earlierTries';
import { removeSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { resetRudderStackClient } from '@/services/analytics';
import { EXTERNAL_ID } from '@/services/constants/app';
import { actionUserForgotten } from '@/services/state/signOut';
import { AppStorage } from '@/services/storage/AppStorage';

/** What a newcomer's journey has left on the device. The language, the tokens and the credentials for signing in stay. */
export const removeJourneyValues = async (keepsRegistration = false, keepsUserId = false) => {
  // The address stands under the user id, which goes first.
  const userId = await AppStorage.getUserId();
  if (!keepsUserId) AppStorage.setUserId(' ');

  if (!keepsRegistration) {
    forgetEarlierTries();
    await removeSignUpRecord();
    // The next user's order status would ask for this one's order.
    await AsyncStorage.removeItem('orderNumber');
    await AsyncStorage.setItem(EXTERNAL_ID, '');
    await AppStorage.clearUserAddressData(userId);
    await AppStorage.clearDeliveryCreatedFlag();
    await AppStorage.clearStoreId();
  }

  AppStorage.setSessionMsisdn('');
  AppStorage.setSessionMsidnData('');
  await resetRudderStackClient();
  await AppStorage.clearStorage();
};

/** Forgets a newcomer and his journey, whenever it is left, ended or begun anew. A sign-out ends in `forgetUser`. */
export const clearUserSessionDetails = (
  dispatch: (action: UnknownAction) => void,
  keepsRegistration = false,
  keepsUserId = false,
) => {
  dispatch(actionUserForgotten({ keepsRegistration }));
  return removeJourneyValues(keepsRegistration, keepsUserId);
};
