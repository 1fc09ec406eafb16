import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { isNewNumber, isPortIn } from '@/features/newLine/state/journey';
import { heldSession } from '@/features/newLine/state/userSession';
import { trackEvent } from '@/services/analytics';
import { getDeviceId } from '@/services/device/info';
import { readRemoteVariables } from '@/services/remoteVariables';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { actionEmitAppEventClear, APP_REDUX_EVENTS_ENUM } from '@/services/state/shell';
import { AppStorage } from '@/services/storage/AppStorage';
import { useLater, useOnChange, useOnMount } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { generateNumbers } from '../state/generatedNumber';
import { FREE, movedNumber, type NumberRecord, readStoredNumber } from '../state/numberRecord';
import { poolAsker } from '../state/poolAsker';

const NEW_NUMBER_AFTER = 500;

type Held = { picked?: NumberRecord; number?: NumberRecord; isAfterRelease?: boolean };
type Found = Outcome<NumberRecord | undefined>;

const journey = () => getState().journeyReducer.journeyType;

const generateNewNumber = async (reason: string): Promise<Found> => {
  if (reason && readRemoteVariables().isNumberGenerationLoggingEnabled)
    trackEvent(`[Number generation] ${reason}`);
  if (!isNewNumber(journey())) return answered(undefined);
  const offered = await generateNumbers({ ...(await poolAsker()), categoryIds: String(FREE), count: 1 });
  if (offered.is !== 'answer') return offered;
  return offered.answer[0]?.msisdnNumber ? answered(offered.answer[0]) : failed();
};

const holder = async () => ({
  registrationId: await getDeviceId(),
  userId: await AppStorage.getUserId(),
  journeyType: journey(),
});

/** The number of a resumed journey, else a new one. Only a repeat tells why it asks the pool. */
const initialMSISDNSetup = async (isRepeat: boolean): Promise<Found> => {
  const generate = (reason: string) => generateNewNumber(isRepeat ? reason : '');
  if (!(await AppStorage.getSessionMsisdn())) return generate('No session MSISDN');
  const phoneNo = heldSession(getState())?.userDetails?.phoneNo;
  if (isPortIn(journey()) && phoneNo) return answered(movedNumber(phoneNo, await holder()));
  // Reserved, but the app was closed before the cart could be saved with it.
  const reserved = readStoredNumber(await AppStorage.getMSISDNData());
  if (phoneNo && reserved?.msisdnNumber === phoneNo) return answered(reserved);
  const held = readStoredNumber(await AppStorage.getSessionMsidnData());
  if (held?.msisdnNumber) return answered(held);
  return generate(isNewNumber(journey()) ? 'JOIN QELO or QELO SIM JourneyType' : 'Init MSISDN else');
};

/** The number that the screen shows: the one handed to it, or one that it finds. A lost one is never shown again. */
export const useOfferedNumber = (picked: NumberRecord | undefined, onError: () => void) => {
  const { journeyType } = useSlice('journeyReducer');
  const { eventType } = useSlice('eventsReducer');
  const isFocused = useIsFocused();
  const later = useLater();
  const isReleased = eventType === APP_REDUX_EVENTS_ENUM.msisdnReleased;
  const [held, setHeld] = useState<Held>({ picked, number: picked });
  if (picked && picked !== held.picked) setHeld({ picked, number: picked, isAfterRelease: isReleased });
  // Whoever gave up moving a Kivo number cannot keep it: it is none of the pool's.
  const isLeftBehind = isNewNumber(journeyType) && held.number?.msisdnId === '';
  const number = isLeftBehind ? undefined : held.number;
  const lostBecause = useRef<string>(undefined);
  const hasAsked = useRef(false);

  const findNumber = async (): Promise<Found> => {
    if (lostBecause.current !== undefined) return generateNewNumber(lostBecause.current);
    if (picked) return answered(picked);
    const isRepeat = hasAsked.current;
    hasAsked.current = true;
    return initialMSISDNSetup(isRepeat);
  };
  const pool = useLoad(findNumber, {
    onAnswer: found => number || setHeld({ picked, number: found }),
    onError: () => number || onError(),
  });

  const replace = (reason: string, delay = 0) => {
    AppStorage.setSessionMsisdn('');
    if (!isNewNumber(journeyType)) return;
    lostBecause.current = reason;
    setHeld({ picked });
    later(pool.reload, delay);
  };

  const isLost = isFocused && (isReleased || isLeftBehind);
  const takeLoss = () => {
    if (!isLost) return;
    dispatchAction(actionEmitAppEventClear());
    if (number && held.isAfterRelease) setHeld({ picked, number });
    else replace('MSISDN Released');
  };
  useOnChange(isLost, takeLoss);
  useOnMount(() => {
    takeLoss();
    return () => void AppStorage.setSessionMsisdn('');
  });

  return {
    number,
    isPicked: !!number && number === picked,
    msisdnLoading: !number && (pool.isBusy || isNewNumber(journeyType)),
    /** For a number that somebody else has taken. */
    giveUp: () => {
      AppStorage.removeMSISDNData();
      replace('MSISDN Not available anymore', NEW_NUMBER_AFTER);
    },
    askAgainIfMissing: () => number || later(pool.reload, NEW_NUMBER_AFTER),
  };
};
