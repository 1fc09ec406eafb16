import AsyncStorage from '@react-native-async-storage/async-storage';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { actionGetCartDataRequest, useCart } from '@/features/checkout/cart';
import { getLocaleInitials } from '@/i18n/locale';
import { registerAttributes, registerUserId } from '@/services/analytics';
import { setVoucherNotAllowedJourney } from '@/services/constants/products';
import { logError } from '@/services/logger';
import { readRemoteVariables } from '@/services/remoteVariables';
import { setUserPropertyInUXCam } from '@/services/sessionRecording';
import type { AppState } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { clearMSISDNAvailibityRequest } from '../confirmation';
import { FREE, readStoredNumber } from '../numberRecord';
import type { HeldNumber } from '../planCart';

/** What the page knows of the newcomer. */
export type Held = { userId: string; number?: HeldNumber; hasAddOnPage: boolean };

/** Tells once where the sign-up began. */
const tellOfSignUp = async (userId: string) => {
  const journey = await AppStorage.getJourney();
  if (journey) {
    registerAttributes(userId, { signUpMethod: journey });
    await AppStorage.clearJourneyName();
  }
  const city = await AppStorage.getCity();
  if (city) {
    registerAttributes(userId, { signUpCity: city });
    await AppStorage.clearCityName();
  }
};

/** The number just reserved, else the one that was chosen earlier. */
const readNumber = async (msisdnPrice?: string): Promise<HeldNumber | undefined> => {
  const reserved = getState().msisdnConfirmationReducer.msisdnConfirmationData;
  if (!reserved) return readStoredNumber(await AppStorage.getSessionMsidnData());
  const price = Number(reserved.category) === FREE ? 0 : msisdnPrice || reserved.price;
  const number = { ...reserved, price };
  AppStorage.setSessionMsidnData(number);
  return number;
};

const takeRemoteVariables = () => {
  const { signup_default_plan, notAllowedVoucherInJourney } = readRemoteVariables();
  AppStorage.saveDefaultPlanCombinationId(signup_default_plan);
  setVoucherNotAllowedJourney(notAllowedVoucherInJourney);
  return signup_default_plan;
};

/** Reads what the page needs of the newcomer, and asks for the plans where they are missing. */
export const usePlanOpening = (msisdnPrice?: string) => {
  const plans = useSelector((state: AppState) => state.planSelectionReducer.response);
  const { planSelectionRequest } = useCart();
  const [defaultPlanId] = useState(takeRemoteVariables);
  const held = useRef<Held>({ userId: ' ', hasAddOnPage: true });

  useEffect(() => {
    const open = async () => {
      held.current.hasAddOnPage = Boolean(await AppStorage.getShowAddOnPageOnSignUp());
      const userId = (await AppStorage.getUserId()) ?? ' ';
      held.current.userId = userId;
      await registerUserId(userId, { language: getLocaleInitials() });
      await setUserPropertyInUXCam({ userId });
      dispatchAction(clearMSISDNAvailibityRequest());
      await tellOfSignUp(userId);
      held.current.number = await readNumber(msisdnPrice);
      if (!getState().planSelectionReducer.response) await planSelectionRequest();
    };
    open().catch(logError);
    AsyncStorage.removeItem('JOURNEY_SWITCHING').catch(logError);
  }, []);

  useEffect(() => {
    const askForCart = async () => {
      const userId = await AppStorage.getUserId();
      const reserved = getState().msisdnConfirmationReducer.msisdnConfirmationData;
      if (reserved) registerAttributes(userId, { userId, msisdnCategory: reserved.categoryName });
      dispatchAction(actionGetCartDataRequest(userId ?? ' '));
    };
    if (plans?.Results) askForCart().catch(logError);
  }, [plans]);

  return { defaultPlanId, held };
};
