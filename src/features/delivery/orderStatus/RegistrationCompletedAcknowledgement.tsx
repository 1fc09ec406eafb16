import { useRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { JOURNEY_TYPE } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { setTestIdParams } from '@/services/format/testIds';
import type { ScreenProps } from '@/services/navigation';
import * as routes from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { AppTouchable } from '@/ui/AppTouchable';
import { FilledBorderButton } from '@/ui/buttons/FilledBorderButton';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { openHelpCentre } from '@/ui/headers/headerActions';
import { OnBoardingNewheader } from '@/ui/headers/OnBoardingNewheader';
import { stepper as Stepper } from '@/ui/headers/stepper';
import { useLater, useOnChange } from '@/ui/hooks/timing';
import { useNoBackKey } from '@/ui/hooks/useBackKey';
import { PAGE_MARGIN } from '@/ui/screens/ModalPage';
import { TextLink, texts, WideButton } from '../shared/looks';
import { clearDeliveryTrigger } from '../state/delivery';
import { canBeChanged } from '../tracking/progress';
import { DocumentsCard, InProgressCard, NumberAndPlanCard, OrderInfo, PlaceMap } from './cards';
import { methodOf, useOrderStatus } from './useOrderStatus';

/** Where a newcomer waits for the SIM of his paid order. */
export function RegistrationCompletedAcknowledgement(
  props: ScreenProps<'REGISTRATION_COMPLETED_ACKNOWLEDGEMENT'>,
) {
  const { navigation, route } = props;
  const { isInAppp = false, fromDeliveryTracking = false } = route.params ?? {};
  const view = useOrderStatus(props);
  const { isPickup, isStoreConfirmed, requestId } = view;
  const hasCourier = view.hasCourier || fromDeliveryTracking;
  const canBeMoved = hasCourier && canBeChanged(view.delivery);

  const content = useRef<ScrollViewInstance>(null);
  const later = useLater();
  useOnChange(fromDeliveryTracking, isBack => isBack && later(() => content.current?.scrollToEnd(), 300));
  // Beneath lie the steps of an order that is paid.
  useNoBackKey();

  const navigateToTrackOrder = () => {
    const { journeyType } = getState().journeyReducer;
    if (journeyType !== JOURNEY_TYPE.JOIN_QELO && journeyType !== JOURNEY_TYPE.KIVO_MNP) return;
    dispatchAction(clearDeliveryTrigger());
    navigation.push(routes.DELIVERY_TRACKING_ROUTE_ONBOARDING);
    trackEvent(strings('event_track_your_order'));
  };
  const cancelDelivery = () => {
    if (!isInAppp) navigation.navigate(routes.CANCEL_ORDER, { isInAppp, deliveryType: methodOf(view) });
  };

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR_V2} />
      <OnBoardingNewheader navigation={navigation} backVisible={false} careVisible />
      <ScrollView ref={content} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Stepper activeIndex={3} />
        <AppText role="heading" style={styles.title} testID="ripSubTextId">
          {strings('thank_you_for_your_order')}
        </AppText>
        {hasCourier || isStoreConfirmed ? (
          <PlaceMap point={view.point} />
        ) : (
          <InProgressCard isPickup={isPickup} />
        )}
        {isStoreConfirmed && (
          <FilledBorderButton
            title={strings('store_list_text')}
            onTap={() => navigation.push(routes.STORE_LISTING, { selectButtonEnabled: false })}
            style={styles.button}
            testId="regStoreListBtnId"
          />
        )}
        {hasCourier && (
          <FilledBorderButton
            title={strings('tracking_screen_header')}
            onTap={navigateToTrackOrder}
            style={styles.button}
            testId="trackOrderBtnId"
          />
        )}
        {!!requestId && <NumberAndPlanCard />}
        {!!requestId && <OrderInfo requestId={requestId} />}
        <DocumentsCard isPickup={isPickup} />
        <Questions />
        {canBeMoved && (
          <WideButton
            look="violet"
            text={strings('delivery_tracking_screen_reschedule')}
            onPress={() => navigation.push(routes.DELIVERY_CITY_SELECT, { isReschedule: true, isInAppp })}
            testID="trackingRescheduleId"
          />
        )}
        {(canBeMoved || isStoreConfirmed) && (
          <TextLink
            look="violet"
            text={strings(canBeMoved ? 'delivery_tracking_screen_cancel' : 'store_order_cancel')}
            onPress={cancelDelivery}
            testID="trackingCancelId"
          />
        )}
      </ScrollView>
    </View>
  );
}

const Questions = () => (
  <View style={styles.questions}>
    <AppText style={styles.question} testID="quesTxtMsg">
      {strings('do_you_have_quest')}
    </AppText>
    <View style={styles.answer}>
      <AppText style={texts.violet.text}>{strings('you_can_find')}</AppText>
      <AppTouchable {...setTestIdParams('faqBtnId')} hitSlop={12} onPress={openHelpCentre}>
        <AppText style={texts.violet.link}>{strings('faq_sec')}</AppText>
      </AppTouchable>
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: VIOLET_COLOR_V2 },
  content: { gap: normalize(14), paddingHorizontal: PAGE_MARGIN, paddingBottom: normalize(20) },
  title: { ...texts.violet.title, fontFamily: Gilroy.Extrabold, fontSize: normalize(26) },
  button: { width: '100%', marginTop: 0, marginBottom: 0 },
  questions: { alignItems: 'center', gap: normalize(4), marginTop: normalize(6) },
  question: { ...texts.violet.text, fontFamily: Gilroy.Bold },
  answer: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: normalize(4) },
});
