import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import {
  CANCEL_ORDER,
  DELIVERY_CITY_SELECT,
  REGISTRATION_COMPLETED_ACKNOWLEDGEMENT,
} from '@/services/routes';
import { ITEM_BG_COLOR, ORDER_BAND_COLOR } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { useOnMount } from '@/ui/hooks/timing';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { ModalPage } from '@/ui/screens/ModalPage';
import { texts } from '../shared/looks';
import { fetchDeliveryDetails, useNewLineTrigger } from '../shared/newLineTrigger';
import { advance, judge, type Progress } from './progress';
import { MapProgress } from './steps';
import { TrackingBody } from './TrackingBody';

/** A newcomer watches the courier. The order status beneath asks again and leads on, so that only one of them does. */
export function NewLineTracking({ navigation }: ScreenProps<'DELIVERY_TRACKING_ROUTE_ONBOARDING'>) {
  const [progress, setProgress] = useState<Progress>();
  const [hasFailed, setHasFailed] = useState(false);

  useOnMount(fetchDeliveryDetails);
  useNewLineTrigger(answer => {
    const record = answer?.deliveryDetailsDTO;
    setHasFailed(!record);
    if (record && judge(record, 'newLine').isShown) setProgress(advance(progress, record, 'newLine'));
  });
  useBackKey(() =>
    navigation.navigate(REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { fromDeliveryTracking: true }),
  );

  return (
    <ModalPage helpId="confirmOwnMsisdnHelpIconId">
      <TrackingBody
        look="violet"
        progress={progress}
        hasFailed={hasFailed}
        renderSteps={orderPanel}
        onReschedule={() => navigation.push(DELIVERY_CITY_SELECT, { isReschedule: true, isInAppp: false })}
        onCancel={() => navigation.navigate(CANCEL_ORDER, { isInAppp: false })}
      />
    </ModalPage>
  );
}

const orderPanel = ({ orderId, activeIndex, orderTime }: Progress) => (
  <View style={styles.panel}>
    <AppText style={styles.band} testID="orderIdText">
      {`${strings('order_id_text')} ${orderId}`}
    </AppText>
    <View style={styles.steps}>
      <MapProgress activeIndex={activeIndex} orderTime={orderTime} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  panel: { overflow: 'hidden', borderRadius: normalize(10), backgroundColor: ITEM_BG_COLOR },
  band: {
    ...texts.violet.text,
    padding: normalize(12),
    fontFamily: Gilroy.Bold,
    textAlign: 'center',
    backgroundColor: ORDER_BAND_COLOR,
  },
  steps: { paddingHorizontal: normalize(17), paddingVertical: normalize(20) },
});
