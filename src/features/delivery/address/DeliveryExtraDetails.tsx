import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { ADDRESS_INCORRECT } from '@/services/constants/resultCodes';
import type { Point } from '@/services/maps/points';
import { useAppNavigation } from '@/services/navigation';
import { CHECKOUT_SUMMARY, STORE_LISTING, SUGGESTED_DELIVERY } from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { useRequest } from '@/ui/hooks/useRequest';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { PAGE_MARGIN } from '@/ui/screens/ModalPage';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { alertUnsaved, switchToPickup } from '../method/saveMethod';
import { AddressErrorSheet } from '../shared/AddressErrorSheet';
import { type RefusalHandle, RefusalSheet } from '../shared/RefusalSheet';
import type { DeliveryChain } from '../state/records';
import { AddressInputs } from './AddressInputs';
import { useAddressForm } from './useAddressForm';

type Props = { markerCoord: Point; chain: DeliveryChain; fromChangeDeliveryType?: boolean };

/** The newcomer's form, under his map. */
export function DeliveryExtraDetails({ markerCoord, chain, fromChangeDeliveryType }: Props) {
  const navigation = useAppNavigation();
  const isFocused = useIsFocused();
  const notCoveredSheet = useRef<SheetHandle>(null);
  const refusalSheet = useRef<RefusalHandle>(null);
  // A pickup leads through the checkout, where an order that stands would be paid again.
  const isOrdered = chain.isReschedule || chain.isCancelled;

  const form = useAddressForm(
    'onboarding',
    { chain, pin: markerCoord },
    {
      onAccepted: ({ storeId, hasSlot }) => {
        AppStorage.setStoreId(storeId);
        if (!hasSlot || isOrdered || fromChangeDeliveryType) {
          return navigation.push(SUGGESTED_DELIVERY, { ...chain, storeId });
        }
        navigation.navigate(CHECKOUT_SUMMARY, { ...chain, storeId, markerCoord, sheetOpen: false });
      },
      onRefused: failure => {
        if (failure?.message === ADDRESS_INCORRECT) notCoveredSheet.current?.open();
        else refusalSheet.current?.open(failure);
      },
    },
  );

  const pickup = useRequest(switchToPickup, {
    onAnswer: () => {
      navigation.pop();
      navigation.navigate(STORE_LISTING, { isOverDelivery: true });
    },
    onError: alertUnsaved,
  });
  const goToStore = () => {
    notCoveredSheet.current?.close();
    pickup.send();
  };

  return (
    <View style={styles.form}>
      <AddressInputs form={form} isOnViolet />
      <AppText style={styles.hint}>{strings('why_contact_msg')}</AppText>
      <Button
        text={strings('delivery_details_next')}
        onPress={form.confirm}
        style={styles.button}
        testID="deliveryDetailsConfirmId"
      />
      <AddressErrorSheet
        ref={notCoveredSheet}
        message={strings(
          isOrdered ? 'delivery_city_select_not_covered_msg_change_location' : 'address_details_change_store',
        )}
        firstButtonText={strings('address_bttm_change_location')}
        onFirstButtonPress={() => notCoveredSheet.current?.close()}
        secondButtonText={strings('address_bttm_store_pickup')}
        secondButtonOnPress={goToStore}
        secondButtonAvailable={!isOrdered}
      />
      <RefusalSheet ref={refusalSheet} />
      <LoaderV2 loading={isFocused && (form.isBusy || pickup.isBusy)} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { padding: PAGE_MARGIN, paddingBottom: normalize(24), overflow: 'hidden' },
  hint: { fontFamily: Gilroy.Medium, fontSize: normalize(13), color: COLOR_WHITE },
  button: { width: '100%' },
});
