import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { getCheckoutUserSessionRequest } from '@/features/newLine/state/userSession';
import type { Point } from '@/services/maps/points';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { useOnFocus } from '@/ui/hooks/timing';
import { readDeviceAddress } from '../state/deviceAddress';
import { getRecipientId } from '../state/identity';
import { emptyFields, type Fields, fillFromDevice, fillFromSession, type Frame } from './formRules';

/** What is typed, over what the session, the geocoder and the device know of the pin. */
export function useAddressFields(frame: Frame, pin: Point, geocodedStreet?: string) {
  const [fields, setFields] = useState(emptyFields);
  const typed = useRef<Partial<Fields>>({});
  const isFocused = useIsFocused();
  const knownDelivery = useAppSelector(
    ({ userSessionReducer: { checkoutResponse, response, sessionResponse } }) =>
      (checkoutResponse ?? response ?? sessionResponse)?.deliveryDetailsDTO,
  );
  const knownAddress = knownDelivery?.deliveryDetails;

  useOnFocus(async () => {
    const userId = await getRecipientId();
    if (userId.trim()) dispatchAction(getCheckoutUserSessionRequest({ userId }));
  });

  // The sheet is closed while its pin moves, and opens for another address.
  useEffect(() => {
    if (frame === 'home') typed.current = {};
  }, [frame, pin]);

  useEffect(() => {
    if (!isFocused) return;
    let isNewest = true;
    readDeviceAddress(frame === 'home').then(saved => {
      if (!isNewest) return;
      setFields(before => ({
        ...before,
        ...(knownAddress && fillFromSession(frame, knownAddress, pin)),
        ...(geocodedStreet !== undefined && { street: geocodedStreet }),
        ...(saved && fillFromDevice(frame, saved, pin)),
        ...typed.current,
      }));
    });
    return () => void (isNewest = false);
  }, [frame, pin, geocodedStreet, knownAddress, isFocused]);

  const type = (name: keyof Fields, text: string) => {
    typed.current[name] = text;
    setFields(before => ({ ...before, [name]: text }));
  };

  return { fields, type, knownDelivery };
}
