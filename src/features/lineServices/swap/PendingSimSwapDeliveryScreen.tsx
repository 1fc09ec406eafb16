import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { clearDeliveryTrigger, readDeliveryTrigger } from '@/features/delivery/state/delivery';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { DELIVERY_TYPE, SIM_SWAP_ORDER_TYPE } from '@/services/constants/products';
import type { ScreenProps } from '@/services/navigation';
import { DELIVERY_TRACKING_ROUTE, HOME_ROUTE } from '@/services/routes';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { COLOR_BLACK } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { useOnMount, usePolling } from '@/ui/hooks/timing';
import { InAppPage } from '@/ui/screens/InAppPage';
import { actionEnableSimSwapLable } from '../state/simSwap';
import { isApiResponseFaultyAsPerExpectation } from './swapOrder';

const PAUSE = 15_000;

const { checkoutScooter: Scooter, checkoutTick: Tick } = images.svgImages;

const Instruction = ({ text }: { text: TextKey }) => (
  <View style={styles.instruction}>
    <Tick width={normalize(22)} height={normalize(22)} />
    <AppText style={styles.instructionText} testID="regCompleteInstructionId">
      {strings(text)}
    </AppText>
  </View>
);

/** Waits until a courier has accepted the delivery of the new SIM card: only then can it be tracked. */
export function PendingSimSwapDeliveryScreen({
  navigation,
  route,
}: ScreenProps<'PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN'>) {
  const { orderNumber, isCOD = false } = route.params ?? {};
  const user = useAppSelector(state => state.profileReducer.profile?.user ?? '');
  const [accepted, setAccepted] = useState<{ orderNumber: typeof orderNumber }>();
  const [isCashNoted, setIsCashNoted] = useState(false);
  const scroll = useRef<ScrollViewInstance>(null);
  const isAccepted = !!accepted && accepted.orderNumber === orderNumber;

  useOnMount(() => {
    dispatchAction(clearDeliveryTrigger());
    AppStorage.getPaymentInfo(user).then(note =>
      setIsCashNoted(note?.orderType === SIM_SWAP_ORDER_TYPE && note.paymentMode === 'COD'),
    );
  });

  const ask = async () => {
    const outcome = await readDeliveryTrigger({ isLoader: true, isInAppp: true, isSimSwap: true });
    if (outcome.is === 'answer' && !isApiResponseFaultyAsPerExpectation(outcome.answer, orderNumber)) {
      AppStorage.clearPaymentInfo(user);
      setAccepted({ orderNumber });
    } else if (outcome.is !== 'void' && navigation.isFocused()) dispatchAction(clearDeliveryTrigger());
  };
  usePolling(ask, PAUSE, !isAccepted);

  const navigateToTrackOrder = () => {
    dispatchAction(actionEnableSimSwapLable(true));
    const order = {
      orderType: SIM_SWAP_ORDER_TYPE,
      orderNumber,
      deliveryType: DELIVERY_TYPE.DELIVERY_SIM_SWAP,
    };
    navigation.navigate(DELIVERY_TRACKING_ROUTE, { isInAppp: true, ...order });
  };

  return (
    <InAppPage title={strings('tracking_screen_header')} onBackPress={() => navigation.navigate(HOME_ROUTE)}>
      <ScrollView
        ref={scroll}
        bounces={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.column}
        onContentSizeChange={() => isAccepted && scroll.current?.scrollToEnd()}
      >
        <AppText style={[styles.heading, styles.title]} testID="SimSwapRgstrtionCompleteAknowTitleTextID">
          {strings('registration_complete_aknow_title')}
        </AppText>
        <Scooter width={normalize(294)} height={normalize(138)} style={styles.picture} />
        <AppText style={styles.heading} testID="regCompleteAcknowledgementId">
          {strings('registration_completed_acknowledgement_sub_heading')}
        </AppText>
        <Instruction text="registration_completed_acknowledgement_instruction1" />
        {(isCOD || isCashNoted) && <Instruction text="registration_completed_acknowledgement_instruction2" />}
        <Instruction text="registration_completed_acknowledgement_instruction3" />
        {isAccepted && (
          <Button
            text={strings('Next')}
            onPress={navigateToTrackOrder}
            style={styles.next}
            textStyle={styles.nextText}
            testID="regCompleteNextBtnId"
          />
        )}
      </ScrollView>
    </InAppPage>
  );
}

const styles = StyleSheet.create({
  column: {
    gap: normalize(18),
    paddingHorizontal: normalize(25),
    paddingTop: normalize(35),
    paddingBottom: TOP_UP_BUTTON_ROOM,
  },
  heading: { fontFamily: Gilroy.Bold, fontSize: normalize(18), color: COLOR_BLACK, textAlign: 'center' },
  title: { fontSize: normalize(30) },
  picture: { alignSelf: 'center' },
  instruction: { flexDirection: 'row', gap: normalize(12) },
  instructionText: {
    flex: 1,
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    lineHeight: normalize(23),
    color: COLOR_BLACK,
    textAlign: 'left',
  },
  next: { width: '90%' },
  nextText: { fontFamily: Gilroy.Bold, fontSize: normalize(18) },
});
