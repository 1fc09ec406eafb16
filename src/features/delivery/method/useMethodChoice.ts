import { useEffect, useRef } from 'react';
import {
  trackSimTypeSelectionOnJoinTazuJourney,
  useDeliverySelectChooseYourSimType,
} from '@/features/newLine/shared/useDeliverySelectChooseYourSimType';
import { heldSession, type UserSession } from '@/features/newLine/state/userSession';
import { registerAttributes, trackEvent } from '@/services/analytics';
import type { ScreenProps } from '@/services/navigation';
import { DELIVERY_CITY_SELECT, STORE_LISTING } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useAppSelector } from '@/services/state/appState';
import { AppStorage } from '@/services/storage/AppStorage';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { useRequest } from '@/ui/hooks/useRequest';
import { getRecipientId } from '../state/identity';
import type { DeliveryMethod } from '../state/records';
import { alertUnsaved, saveMethod } from './saveMethod';

const reports = {
  HOME_DELIVERY: { event: 'Delivery selected', deliveryMethod: 'delivery', recorded: UxCamEvents.Delivery1 },
  STORE_PICKUP: {
    event: 'Store pick-up selected',
    deliveryMethod: 'store pick-up',
    recorded: UxCamEvents.PickUp,
  },
};

// An absent record counts as open, one that is null does not.
const isOpen = (record?: { status?: string | null } | null) =>
  record !== null && record?.status !== 'CANCELLED';

/** Whoever has had an order cancelled cannot go back to the number and plan of that order. */
const allowsBack = ({ orderListSize, deliveryDetailsDTO, storePickupDetailsDTO }: UserSession) =>
  (orderListSize ?? 0) <= 1 && (isOpen(deliveryDetailsDTO) || isOpen(storePickupDetailsDTO));

/** Saves the choice and leads on. Whoever came to change his choice and goes back gets the old one again, with its SIM. */
export function useMethodChoice({ navigation, route }: ScreenProps<'DELIVERY_SELECT'>) {
  const { prevDeliveryType: previous, isFromSession } = route.params ?? {};
  const session = useAppSelector(heldSession);
  const simChoice = useDeliverySelectChooseYourSimType();
  const lastChosen = useRef<DeliveryMethod>(undefined);

  useEffect(() => {
    if (previous) return AppStorage.setPrevDeliveryType(previous);
    AppStorage.getPrevDeliveryType().then(
      stored => stored && navigation.setParams({ prevDeliveryType: stored as DeliveryMethod }),
    );
  }, [previous, navigation]);

  const saving = useRequest(
    async ({ method, isRestoring }: { method: DeliveryMethod; isRestoring?: boolean }) => {
      const { event, deliveryMethod } = reports[method];
      trackEvent(event);
      registerAttributes(await getRecipientId(), { deliveryMethod });
      const sim = isRestoring ? simChoice.formerOption.current : simChoice.option;
      return saveMethod(method, { former: previous, sim });
    },
    {
      onAnswer: (_, { method, isRestoring }) => {
        if (isRestoring) {
          // A restart may have found only the address of the other way, and no time.
          AppStorage.setDeliveryCreatedFlag();
          navigation.goBack();
        } else if (method === 'STORE_PICKUP') navigation.navigate(STORE_LISTING);
        else navigation.navigate(DELIVERY_CITY_SELECT, { fromChangeDeliveryType: Boolean(previous) });
      },
      onError: alertUnsaved,
    },
  );

  const choose = (method: DeliveryMethod) => {
    if (!simChoice.option) return simChoice.openChooseYourSimTypeSheet();
    lastChosen.current = method;
    trackSimTypeSelectionOnJoinTazuJourney(simChoice.option === 'ESIM');
    logEventInUXCam(reports[method].recorded);
    saving.send({ method });
  };

  const restore = () =>
    previous ? saving.send({ method: previous, isRestoring: true }) : navigation.goBack();
  const isBackAllowed = !isFromSession || !session || allowsBack(session);
  useBackKey(() => isBackAllowed && restore());

  return {
    simChoice,
    isBusy: saving.isBusy,
    isBackAllowed,
    // After a restart `lastChosen` is empty, though a method may already be saved.
    goBack: () => (lastChosen.current || isFromSession ? restore() : navigation.goBack()),
    button: (method: DeliveryMethod) => ({
      isActive: !simChoice.controlsDisabled && method !== previous,
      onPress: () => choose(method),
    }),
  };
}
