import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { SimOption } from '@/services/constants/products';
import { useSlice } from '@/services/state/appState';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnMount } from '@/ui/hooks/timing';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { OrderSubType, OrderType } from '../state/enumerations';
import { JOURNEY_TYPE } from '../state/journey';
import { SimCode, simProductOf } from '../state/simCatalogue';

const SHEET_DELAY = 1000;

/** For a new number on a store SIM: reports the kind of SIM, and opens the sheet for an eSIM. */
export function useActivatedEsimBottomSheet() {
  const sheet = useRef<SheetHandle>(null);
  const [isEsim, setIsEsim] = useState<boolean>();
  const isDue = useSlice('journeyReducer').journeyType === JOURNEY_TYPE.QELO_SIM && isEsim !== undefined;
  const { simData } = useSlice('productSimReducer');
  const { price } = simProductOf(simData, isEsim ? SimCode.ESIM_IN_STORE : SimCode.SIM_IN_STORE);
  const isFocused = useIsFocused();

  useOnMount(() => void AppStorage.getVendorRef().then(kind => setIsEsim(kind === SimOption.ESIM)));

  useEffect(() => {
    if (!isDue) return;
    const attributes = {
      simType: isEsim ? 'eSim' : 'sim',
      priceAmount: price,
      orderType: OrderType.HAVE_A_SIM,
      orderSubType: OrderSubType.HAVE_A_SIM,
    };
    trackEvent('SIM type selection', attributes);
    AppStorage.getUserId().then(userId => registerAttributes(userId, attributes));
  }, [isDue, isEsim, price]);

  useEffect(() => {
    if (!isDue || !isEsim || !isFocused) return;
    const timer = setTimeout(() => sheet.current?.open(), SHEET_DELAY);
    return () => clearTimeout(timer);
  }, [isDue, isEsim, isFocused]);

  return { activatedEsimBottomSheetRef: sheet, closeActivatedEsimBottomSheet: () => sheet.current?.close() };
}
