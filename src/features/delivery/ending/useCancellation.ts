import { useState } from 'react';
import { needsSim } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { trackEvent, trackScreen } from '@/services/analytics';
import { DELIVERY_TYPES } from '@/services/constants/products';
import { logError } from '@/services/logger';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { alertFailure } from '@/ui/alertFailure';
import { useAppEvent } from '@/ui/hooks/events';
import { useRequest } from '@/ui/hooks/useRequest';
import { slotLabel } from '../shared/slotLabel';
import { callOffOrder, cancelOrderClearData } from '../state/cancellation';
import type { DeliveryMethod } from '../state/records';

type Given = {
  userCancelled?: boolean;
  deliveryType?: DeliveryMethod | null;
  /** The answer then stays in its slice, where it keeps the card from being swiped away. */
  isModal: boolean;
  onInProgress: () => void;
};

const subTypeOf = (deliveryType: Given['deliveryType']) => {
  if (deliveryType === DELIVERY_TYPES.STORE_PICKUP) return deliveryType;
  const { journeyType } = getState().journeyReducer;
  return needsSim(journeyType) ? 'NEW_TO_CLIENT' : 'HAVE_A_SIM';
};

const report = async () => {
  const booked = getState().userSessionReducer.sessionResponse?.deliveryDetailsDTO?.deliverOn;
  const saved = booked?.slot ? slotLabel(booked.date, booked.slot) : '-';
  await trackEvent(strings('event_cancel_order'), {
    deliverySlot: (await AppStorage.getDeliverySlot()) || saved,
  });
  await trackScreen(strings('screen_join_qelo_cancel_delivery'));
};

/** Cancels the order of a new line, or hears that it is cancelled. */
export function useCancellation({ userCancelled, deliveryType, isModal, onInProgress }: Given) {
  const [isDone, setIsDone] = useState(false);
  const finish = () => {
    setIsDone(true);
    if (isModal) AppStorage.clearDeliveryCreatedFlag();
    else dispatchAction(cancelOrderClearData());
  };
  useAppEvent('user_order_cancelled', finish);

  const request = useRequest(callOffOrder, {
    onAnswer: () => {
      finish();
      report().catch(logError);
    },
    onError: failure => {
      dispatchAction(cancelOrderClearData());
      if (isModal && failure?.response?.data?.status === 'REQUEST_REJECTED') onInProgress();
      else alertFailure();
    },
  });

  return {
    isCancelled: isDone || Boolean(userCancelled),
    isBusy: request.isBusy,
    cancelConfirmation: (note: string) => {
      logEventInUXCam(UxCamEvents.CancelOrder);
      request.send({ orderSubType: subTypeOf(isModal ? deliveryType : null), note });
    },
  };
}
