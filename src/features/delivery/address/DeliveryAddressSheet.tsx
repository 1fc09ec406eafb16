import { type RefObject, useRef } from 'react';
import { Image, Keyboard, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { ADDRESS_INCORRECT } from '@/services/constants/resultCodes';
import { useAppNavigation } from '@/services/navigation';
import { SUGGESTED_DELIVERY } from '@/services/routes';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { Loader } from '@/ui/loaders/Loader';
import { SheetText, SheetTitle } from '@/ui/sheets/parts';
import { RatioBottomSheet } from '@/ui/sheets/RatioBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { DeliveryChain, DeliveryFailure } from '../state/records';
import { AddressInputs } from './AddressInputs';
import { TypingSheet } from './TypingSheet';
import { useAddressForm } from './useAddressForm';
import type { PinnedPlace } from './usePinnedPlace';

type Props = {
  ref: RefObject<SheetHandle | null>;
  place: PinnedPlace;
  chain: DeliveryChain;
  /** For what is wrong with neither the number nor the place. */
  onFailure: (failure?: DeliveryFailure) => void;
};

const { violetPin: Pin } = images.svgImages;

/** The subscriber's form, over his map. */
export function DeliveryAddressSheet({ ref, place, chain, onFailure }: Props) {
  const navigation = useAppNavigation();
  const notCoveredSheet = useRef<SheetHandle>(null);

  const form = useAddressForm(
    'home',
    { chain, pin: place.point, address: place.address },
    {
      onAccepted: ({ storeId }) => {
        ref.current?.close();
        AppStorage.setDeliveryCreatedFlag();
        navigation.push(SUGGESTED_DELIVERY, { ...chain, storeId });
      },
      onRefused: failure => {
        ref.current?.close();
        if (failure?.message === ADDRESS_INCORRECT) notCoveredSheet.current?.open();
        else onFailure(failure);
      },
    },
  );

  return (
    <>
      <TypingSheet ref={ref} name={strings('delivery_details_new_title')} height={normalize(490)}>
        <Pressable accessible={false} onPress={Keyboard.dismiss} style={styles.place}>
          <Pin width={normalize(28)} height={normalize(28)} />
          <AppText style={styles.description} testID="dlvAddrConfirmTxtId">
            {place.description}
          </AppText>
        </Pressable>
        <ScrollView keyboardDismissMode="interactive" keyboardShouldPersistTaps="handled">
          <AddressInputs form={form} hasComment />
        </ScrollView>
        <Button
          text={strings('delivery_details_next')}
          onPress={form.confirm}
          style={styles.button}
          testID="deliveryDetailsConfirmId"
        />
      </TypingSheet>
      <RatioBottomSheet
        ref={notCoveredSheet}
        name={strings('address_details_not_covered_msg')}
        heightRatio={0.4}
        RenderComponent={NotCovered}
      />
      <Loader loading={form.isBusy} />
    </>
  );
}

const NotCovered = () => (
  <View style={styles.notCovered}>
    <Image source={images.iconCross} />
    <SheetTitle>{strings('address_details_something_wrong')}</SheetTitle>
    <SheetText>{strings('address_details_not_covered_msg')}</SheetText>
  </View>
);

const styles = StyleSheet.create({
  place: { flexDirection: 'row', alignItems: 'center', gap: normalize(10), marginBottom: normalize(16) },
  description: { flex: 1, fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_BLACK },
  button: { width: '100%', marginTop: normalize(8) },
  notCovered: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: normalize(16),
    padding: normalize(20),
  },
});
