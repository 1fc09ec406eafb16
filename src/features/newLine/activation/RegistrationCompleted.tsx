import AsyncStorage from '@react-native-async-storage/async-storage';
import { useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { readOrder } from '@/features/checkout/state/productOrder';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { ACTIVATION_COMPLETED, REGISTRATION_COMPLETED_ACKNOWLEDGEMENT } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { VOID } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/StepHeader';
import { useOnMount, usePolling } from '@/ui/hooks/timing';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { useLoad } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { ACTIVATED } from '../state/activationStatus';
import { holdsStoreSim } from '../state/journey';
import { readProvision } from '../state/provision';
import { OrderSummary } from './OrderSummary';

declare module '@/services/navigation' {
  interface RouteParams {
    REGISTRATION_COMPLETED: { forwardedVals?: { serviceCharge?: number }; paymentMode?: string } | undefined;
  }
}

const PAUSE = 30_000;

const readStoredOrder = async () => {
  const orderId = await AsyncStorage.getItem('orderNumber');
  return orderId ? readOrder({ orderId }) : VOID;
};

/** The order of a new line in sum, while a store SIM is being provisioned. No screen opens it. */
export function RegistrationCompleted({ navigation, route }: ScreenProps<'REGISTRATION_COMPLETED'>) {
  const { forwardedVals, paymentMode } = route.params ?? {};
  const hasSim = holdsStoreSim(useSlice('journeyReducer').journeyType);
  const order = useSlice('productRequestReducer').productResponse;
  const errorSheet = useRef<SheetHandle>(null);
  const { isBusy } = useLoad(readStoredOrder, { onError: () => errorSheet.current?.open() });

  useNoBackKey();
  useOnMount(() => trackJourneyScreen('registration_complete'));

  const askForLine = async () => {
    const outcome = await readProvision({ userId: await AppStorage.getUserId() });
    const isActive = outcome.is === 'answer' && outcome.answer.subscriberLifecycleStatus === ACTIVATED;
    if (isActive && navigation.isFocused()) navigation.navigate(ACTIVATION_COMPLETED);
  };
  usePolling(askForLine, PAUSE, hasSim);

  return (
    <>
      <FocusAwareStatusBar />
      <Header navigation={navigation} step={6} backVisible={false} homeVisible={false} helpVisible={false} />
      <Panel>
        <ScrollView contentContainerStyle={styles.content}>
          <AppText role="heading" style={styles.heading}>
            {strings('registration_completed_order_summary_heading')}
          </AppText>
          {order && <OrderSummary order={order} serviceCharge={forwardedVals?.serviceCharge} />}
          {!hasSim && (
            <Button
              text={strings('registration_completed_order_summary_next_button_text')}
              onPress={() => navigation.navigate(REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { paymentMode })}
            />
          )}
        </ScrollView>
      </Panel>
      <ErrorBottomSheet ref={errorSheet} />
      <Loader loading={isBusy} />
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: normalize(12), padding: normalize(24), paddingTop: normalize(36) },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(22), color: COLOR_BLACK, textAlign: 'left' },
});
