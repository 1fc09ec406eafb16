import { useRef } from 'react';
import { getProfileData } from '@/features/profile/state/profileApi';
import { strings } from '@/i18n/locale';
import type { ScreenProps } from '@/services/navigation';
import { CANCEL_ORDER, DELIVERY_DETAILS, HOME_ROUTE } from '@/services/routes';
import { useBackKey } from '@/ui/hooks/useBackKey';
import { Loader } from '@/ui/loaders/Loader';
import { LightPage } from '@/ui/screens/LightPage';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { variantOf } from './progress';
import { StepperDeliveryTrack } from './steps';
import { TrackingBody } from './TrackingBody';
import { useCallingOff } from './useCallingOff';
import { useTracking } from './useTracking';

/** A subscriber watches the courier who brings a new SIM or checks his documents. */
export function OrderTracking({
  navigation,
  route: { params = {} },
}: ScreenProps<'DELIVERY_TRACKING_ROUTE'>) {
  const { isInAppp = false } = params;
  const isSimSwap = variantOf(params) === 'simSwap';
  const question = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);
  const callingOff = useCallingOff(() => errorSheet.current?.open());
  const { progress, hasFailed } = useTracking(params, callingOff.isBusy);

  const goHome = () => navigation.navigate(HOME_ROUTE);
  useBackKey(() => {
    goHome();
    getProfileData();
  });

  const onConfirm = () => {
    question.current?.close();
    callingOff.send(isSimSwap);
  };

  return (
    <LightPage
      isInAppp={isInAppp}
      title={strings(isSimSwap ? 'tracking_screen_header' : 'document_check_text')}
      onBackPress={goHome}
    >
      <TrackingBody
        look="light"
        progress={progress}
        hasFailed={hasFailed}
        isInAppp={isInAppp}
        renderSteps={shown => <StepperDeliveryTrack {...shown} />}
        onReschedule={() => navigation.push(DELIVERY_DETAILS, { isReschedule: true, isInAppp })}
        onCancel={() =>
          isInAppp ? question.current?.open() : navigation.navigate(CANCEL_ORDER, { isInAppp })
        }
      />
      <ConfirmBottomSheet
        ref={question}
        message={strings('cancel_order_sheet_msg')}
        firstButtonText={strings('cancel_order_sheet_yes_button')}
        firstButtonPress={onConfirm}
        secondButtonText={strings('cancel_order_sheet_no_button')}
        secondButtonPress={() => question.current?.close()}
      />
      <ErrorBottomSheet ref={errorSheet} message={strings('bottom_sheet_something_went_wrong')} />
      <Loader loading={callingOff.isBusy} />
    </LightPage>
  );
}
