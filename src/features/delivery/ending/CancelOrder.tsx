import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { getProfileData } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { HOME_ROUTE } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { resetToOnboardingHome } from '@/ui/headers/headerActions';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { Loader } from '@/ui/loaders/Loader';
import { LightPage } from '@/ui/screens/LightPage';
import { ModalPage } from '@/ui/screens/ModalPage';
import { SheetText } from '@/ui/sheets/parts';
import { RatioBottomSheet } from '@/ui/sheets/RatioBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { type Look, WideButton } from '../shared/looks';
import { cancelOrderClearData } from '../state/cancellation';
import { clearDeliveryTrigger } from '../state/delivery';
import { OrderNotice, PICTURE } from './OrderNotice';
import { ReasonForm } from './ReasonForm';
import { useCancellation } from './useCancellation';
import { useWayHome } from './useWayHome';

type Props = ScreenProps<'CANCEL_ORDER'>;

const { orderFailure: Picture, mnp } = images.svgImages;

const wordings = {
  inApp: ['cancel_order_title', 'confirm_cancellation_success_message'],
  asking: ['cancel_order_sorry_message', 'cancel_order_reason_title_message'],
  cancelled: ['cancel_order_sorry_message', 'confirm_cancellation_message'],
} as const;

export const CancelOrder = (props: Props) => <Cancelling {...props} look="violet" />;
export const CancelOrderInApp = (props: Props) => <Cancelling {...props} look="light" />;

/** A newcomer gives his reason here. A subscriber has cancelled on the tracking screen, and is only told. */
function Cancelling({ navigation, route: { params = {} }, look }: Props & { look: Look }) {
  const { isInAppp } = params;
  const isModal = look === 'violet';
  const inProgressSheet = useRef<SheetHandle>(null);
  const wayHome = useWayHome();
  const { isCancelled, isBusy, cancelConfirmation } = useCancellation({
    ...params,
    isModal,
    onInProgress: () => inProgressSheet.current?.open(),
  });
  const view = isInAppp ? 'inApp' : isCancelled ? 'cancelled' : 'asking';

  useBackKey(() => {
    if (view === 'inApp') {
      navigation.navigate(HOME_ROUTE);
      getProfileData();
    } else if (view === 'asking') navigation.goBack();
    else if (!isModal) resetToOnboardingHome(navigation);
  });

  const goHome = () => {
    if (isInAppp) {
      dispatchAction(clearDeliveryTrigger());
      wayHome.send();
    } else {
      dispatchAction(cancelOrderClearData());
      leaveJourney(navigation);
    }
  };

  const [title, text] = wordings[view];
  const body = (
    <OrderNotice
      look={look}
      picture={!isModal && <Picture {...PICTURE} />}
      title={strings(title)}
      titleId="cancelOrderSorryText"
      text={strings(text)}
    >
      {view === 'asking' ? (
        <ReasonForm look={look} onSend={cancelConfirmation} />
      ) : (
        <WideButton
          look={look}
          text={strings('confirm_cancellation_home_screen_button')}
          onPress={goHome}
          testID="cancelOrderIWantToCancelConfirmButton"
        />
      )}
      <RatioBottomSheet
        ref={inProgressSheet}
        name={strings('order_failure_inprogress')}
        heightRatio={0.4}
        RenderComponent={InProgress}
      />
      <Loader loading={isBusy || wayHome.isBusy} />
    </OrderNotice>
  );

  return isModal ? (
    <ModalPage helpId="zendeskBtnId" canClose={!isCancelled}>
      {body}
    </ModalPage>
  ) : (
    <LightPage
      isInAppp={isInAppp}
      title={strings('cancel_order_header')}
      onBackPress={isInAppp ? () => wayHome.send() : undefined}
    >
      {body}
    </LightPage>
  );
}

const InProgress = () => (
  <View style={styles.sheet}>
    <Image source={mnp.mnpError} resizeMode="contain" style={styles.sheetPicture} />
    <SheetText>{strings('order_failure_inprogress')}</SheetText>
  </View>
);

const styles = StyleSheet.create({
  sheet: { flex: 1, gap: normalize(16), padding: normalize(20) },
  sheetPicture: { flex: 1, width: '100%' },
});
