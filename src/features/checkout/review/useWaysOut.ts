import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { clearStoresDataAction } from '@/features/delivery/state/pickupStores';
import type { DeliveryMethod } from '@/features/delivery/state/records';
import type { UserSession } from '@/features/newLine/state/userSession';
import { isAnyPaymentOpen } from '@/features/payments/state/unconfirmed';
import { getRouteTillPopThePage } from '@/services/format/records';
import type { Point } from '@/services/maps/points';
import type { ScreenProps } from '@/services/navigation';
import * as routes from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnChange } from '@/ui/hooks/timing';
import { resumeInfoOf } from '../order/decisions';
import { actionUpdatePromotionCartRequest, withCode } from '../state/promotionCart';
import { checkoutSummaryClearRequest } from '../state/summary';

const leave = (keepsCode: boolean) => {
  const cart = getState().checkoutSummaryReducer.response?.cartDTO;
  if (cart && !keepsCode) dispatchAction(actionUpdatePromotionCartRequest(withCode(cart, 'promo', '')));
  dispatchAction(checkoutSummaryClearRequest());
};

/** The screens that change a part of the order, and what becomes of the promo code when this one goes. */
export function useWaysOut(
  { navigation, route }: ScreenProps<'CHECKOUT_SUMMARY'>,
  session: UserSession | null,
) {
  const { storeId, sheetOpen, isCancelled, refreshDeliveryDetailData, isReschedule, isInAppp, deliveryType } =
    route.params ?? {};
  const { userCancelled } = resumeInfoOf(session);
  const [selectedStoreId, setSelectedStoreId] = useState(storeId);
  const leftWithOrder = useRef(false);

  useOnChange(storeId, setSelectedStoreId);
  useOnChange(useIsFocused(), isFocused => isFocused && (leftWithOrder.current = false));

  useEffect(() => {
    if (sheetOpen) navigation.setParams({ sheetOpen: false });
  }, [navigation, sheetOpen]);

  // Not on unmounting: that comes after the animation, when the next checkout may be loading.
  // The delivery steps remove a covered checkout only to open it anew, so its code stays.
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () =>
        // A payment that may still arrive was for the price with the code.
        leave(leftWithOrder.current || userCancelled || isAnyPaymentOpen() || !navigation.isFocused()),
      ),
    [navigation, userCancelled],
  );

  const openSuggestedDeliveryScreen = async () => {
    // The session is from the start of the app: the address may have changed since.
    const store = selectedStoreId ?? (await AppStorage.getStoreId()) ?? session?.deliveryDetailsDTO?.storeId;
    AppStorage.saveChooseAnotherTime('1');
    navigation.push(routes.SUGGESTED_DELIVERY, {
      isCancelled,
      refreshDeliveryDetailData,
      isReschedule,
      storeId: store,
      isInAppp,
      deliveryType,
    });
  };

  return {
    setSelectedStoreId,
    openSuggestedDeliveryScreen,
    onHandOff: () => void (leftWithOrder.current = true),
    changePlanAndNumber: () => {
      const count = getRouteTillPopThePage(routes.MSISDN_PLAN_SELECTION, navigation.getState().routes);
      if (count) navigation.pop(count);
    },
    changeStore: () => {
      dispatchAction(clearStoresDataAction());
      navigation.push(routes.STORE_LISTING);
    },
    changeLocation: (coords: Point) => navigation.push(routes.DELIVERY_DETAILS, { coords }),
    onChangeDeliveryMethodClicked: (prevDeliveryType: DeliveryMethod) =>
      navigation.push(routes.DELIVERY_SELECT, { prevDeliveryType }),
  };
}

export type WaysOut = ReturnType<typeof useWaysOut>;
