import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { normalize } from '@/theme/sizes';
import { Button } from '@/ui/buttons/Button';
import { useOnFocus } from '@/ui/hooks/timing';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { InAppPage } from '@/ui/screens/InAppPage';
import { ModalPage } from '@/ui/screens/ModalPage';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { type RefusalHandle, RefusalSheet } from '../shared/RefusalSheet';
import { chainOf } from '../state/records';
import { DeliveryAddressSheet } from './DeliveryAddressSheet';
import { DeliveryExtraDetails } from './DeliveryExtraDetails';

// The two address forms without their maps, for a pin that the opener has placed.

type Props = ScreenProps<'EXTRA_DELIVERY_DETAILS'>;

export const NewcomerAddress = ({ route: { params } }: Props) => (
  <ModalPage title={strings('delivery_details_new_title')}>
    <KeyboardAwareScrollView bounces={false}>
      <DeliveryExtraDetails
        markerCoord={params.markerCoord}
        chain={{ ...chainOf(params), isInAppp: false }}
        fromChangeDeliveryType={params.fromChangeDeliveryType}
      />
    </KeyboardAwareScrollView>
  </ModalPage>
);

export function SubscriberAddress({ route: { params } }: Props) {
  const addressSheet = useRef<SheetHandle>(null);
  const refusalSheet = useRef<RefusalHandle>(null);
  const openForm = () => addressSheet.current?.open();

  useOnFocus(openForm);

  return (
    <InAppPage title={strings('deliver_detail_header')}>
      <Button text={strings('deliver_detail_confirm')} onPress={openForm} style={styles.button} />
      <DeliveryAddressSheet
        ref={addressSheet}
        place={{ point: params.markerCoord, address: params.address, description: params.formattedAddress }}
        chain={{ ...chainOf(params), isInAppp: true }}
        onFailure={failure => refusalSheet.current?.open(failure)}
      />
      <RefusalSheet ref={refusalSheet} />
    </InAppPage>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'center', marginTop: normalize(40) } });
