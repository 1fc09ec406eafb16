import AsyncStorage from '@react-native-async-storage/async-storage';
import { useState } from 'react';
import { getLocaleInitials } from '@/i18n/locale';
import { registerAttributes, registerUserId } from '@/services/analytics';
import { logError } from '@/services/logger';
import { readRemoteVariables } from '@/services/remoteVariables';
import { setUserPropertyInUXCam } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnMount } from '@/ui/hooks/timing';
import { FREE } from '../state/numberRecord';
import { tellOfSignUpMethod } from '../state/savePlanCart';

const reservedNumber = () => getState().msisdnConfirmationReducer.msisdnConfirmationData;

const tellOfNewcomer = async () => {
  const userId = (await AppStorage.getUserId()) ?? ' ';
  await registerUserId(userId, { language: getLocaleInitials() });
  await setUserPropertyInUXCam({ userId });
  await tellOfSignUpMethod(userId);
  const signUpCity = await AppStorage.getCity();
  if (signUpCity) {
    registerAttributes(userId, { signUpCity });
    await AppStorage.clearCityName();
  }
  const reserved = reservedNumber();
  if (reserved) registerAttributes(userId, { userId, msisdnCategory: reserved.categoryName });
};

/** The number just reserved takes the place of one that was chosen earlier. */
const keepReservedNumber = (msisdnPrice?: string) => {
  const reserved = reservedNumber();
  if (!reserved) return;
  const price = Number(reserved.category) === FREE ? 0 : msisdnPrice || reserved.price;
  AppStorage.setSessionMsidnData({ ...reserved, price });
};

/** What a newcomer's plan pages do when they open. Gives the id of the plan to begin with. */
export const usePlanPageOpening = (msisdnPrice?: string) => {
  const [defaultPlanId] = useState(() => readRemoteVariables().signup_default_plan);

  useOnMount(() => {
    keepReservedNumber(msisdnPrice);
    tellOfNewcomer().catch(logError);
    AsyncStorage.removeItem('JOURNEY_SWITCHING').catch(logError);
  });

  return defaultPlanId;
};
