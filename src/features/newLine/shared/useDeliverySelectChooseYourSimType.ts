import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnMount } from '@/ui/hooks/timing';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import {
  type ChosenSim,
  fetchSim,
  setChooseYourSimTypeSelectedSimOption,
  SimCode,
  simProductOf,
} from '../state/simCatalogue';
import { readOwnCart, simOptionOf } from '../state/simItems';

const SHEET_DELAY = 1000;

const chosenOption = () => getState().chooseYourSimTypeReducer.chooseYourSimTypeSelectedSimOption;

/** The price is that of home delivery, also for a pickup. */
export const trackSimTypeSelectionOnJoinTazuJourney = async (isEsim: boolean) => {
  const { price } = simProductOf(getState().productSimReducer.simData, isEsim ? SimCode.ESIM : SimCode.SIM);
  const order = { orderType: 'NEW_CONNECTION', orderSubType: 'NEW_TO_CLIENT' };
  const attributes = { simType: isEsim ? 'eSim' : 'sim', priceAmount: price, ...order };
  trackEvent('SIM type selection', attributes);
  registerAttributes(await AppStorage.getUserId(), attributes);
};

/** Where eSIMs are offered, asks for the SIM type each time the screen comes to the front. The cart's is preset. */
export function useDeliverySelectChooseYourSimType() {
  const { isSimDataLoading } = useSlice('productSimReducer');
  const chosen = useSlice('chooseYourSimTypeReducer').chooseYourSimTypeSelectedSimOption;
  const sheet = useRef<SheetHandle>(null);
  const formerOption = useRef<ChosenSim>(null);
  const [isEsimOffered, setIsEsimOffered] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  const isFocused = useIsFocused();

  useOnMount(() => {
    fetchSim();
    dispatchAction(setChooseYourSimTypeSelectedSimOption(null));
    readOwnCart().then(cart => {
      const former = simOptionOf(cart);
      formerOption.current = former;
      // A row that was pressed meanwhile stays.
      if (!chosenOption()) dispatchAction(setChooseYourSimTypeSelectedSimOption(former));
    });
  });

  useEffect(() => {
    if (!isFocused) return;
    let timer: ReturnType<typeof setTimeout>;
    AppStorage.getIsEsimEnabled().then(stored => {
      const isOffered = Boolean(stored);
      setIsEsimOffered(isOffered);
      setIsAsking(isOffered);
      if (isOffered) timer = setTimeout(() => sheet.current?.open(), SHEET_DELAY);
    });
    return () => clearTimeout(timer);
  }, [isFocused]);

  return {
    isEsimOffered,
    /** Null while the choice is still to be made. */
    option: isEsimOffered ? chosen : ('SIM' as const),
    /** What the cart held when the screen opened. */
    formerOption,
    controlsDisabled: isSimDataLoading || isAsking,
    chooseYourSimTypeSheetRef: sheet,
    openChooseYourSimTypeSheet: () => sheet.current?.open(),
    chooseYourSimTypeSheetOnClose: () => setIsAsking(false),
  };
}
