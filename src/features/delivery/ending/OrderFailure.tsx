import { Image } from 'react-native';
import { actionClearSimSwapPhase, actionEnableSimSwapLable } from '@/features/lineServices/state/simSwap';
import { strings } from '@/i18n/locale';
import { type ScreenProps, useAppNavigation } from '@/services/navigation';
import { DELIVERY_CITY_SELECT, DELIVERY_DETAILS, HOME_ROUTE } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { images } from '@/theme/images';
import { leaveJourney } from '@/ui/headers/leaveJourney';
import { useOnMount } from '@/ui/hooks/timing';
import { useBackKey, useNoBackKey } from '@/ui/hooks/useBackKey';
import { Loader } from '@/ui/loaders/Loader';
import { LightPage } from '@/ui/screens/LightPage';
import { ModalPage } from '@/ui/screens/ModalPage';
import type { FailedOrder } from '../routeParams';
import { type Look, WideButton } from '../shared/looks';
import { forgetCourierPosition } from '../tracking/courierPosition';
import { OrderNotice, PICTURE } from './OrderNotice';
import { useWayHome } from './useWayHome';

const MOST_ATTEMPTS = 2;

const { cancelOrder: LightPicture, mnp } = images.svgImages;

const wordings = {
  exceeded: ['order_failure_screen_exceeded_attempts', 'order_failure_screen_go_home_button'],
  simSwap: ['order_failure_screen_sim_swap_failure', 'confirm_cancellation_home_screen_button'],
  again: ['order_failure_screen_reschedule', 'order_failure_screen_reschedule_button'],
} as const;

type Props = FailedOrder & { look: Look };

function Failure({ look, numberOfRetries = MOST_ATTEMPTS, isInAppp = false, isSimSwap = false }: Props) {
  const navigation = useAppNavigation();
  const wayHome = useWayHome();
  const isLight = look === 'light';
  const isExceeded = (numberOfRetries ?? 0) >= MOST_ATTEMPTS;
  const [reason, buttonText] = wordings[isExceeded ? 'exceeded' : isSimSwap ? 'simSwap' : 'again'];

  useOnMount(() => {
    forgetCourierPosition(isLight && isInAppp);
    if (isSimSwap) dispatchAction(actionEnableSimSwapLable(true));
  });

  const callToAction = () => {
    if (isSimSwap) {
      dispatchAction(actionClearSimSwapPhase());
      wayHome.send();
    } else if (!isExceeded) {
      navigation.push(isLight ? DELIVERY_DETAILS : DELIVERY_CITY_SELECT, { isCancelled: true, isInAppp });
    } else if (isLight && isInAppp) wayHome.send();
    else leaveJourney(navigation);
  };

  return (
    <OrderNotice
      look={look}
      picture={
        isLight ? (
          <LightPicture {...PICTURE} />
        ) : (
          <Image source={mnp.mnpError} resizeMode="contain" style={PICTURE} />
        )
      }
      title={strings('order_failure_screen_header')}
      text={strings(reason)}
    >
      <WideButton look={look} text={strings(buttonText)} onPress={callToAction} testID="orderFailureBtnId" />
      <Loader loading={wayHome.isBusy} />
    </OrderNotice>
  );
}

/** The courier could not deliver to a subscriber. */
export function OrderFailure({ navigation, route: { params = {} } }: ScreenProps<'ORDER_FAILURE'>) {
  const { response } = useSlice('deliveryDetailsReducer');
  useBackKey(() => navigation.navigate(HOME_ROUTE));
  return (
    <LightPage isInAppp={params.isInAppp} title={strings('order_failure_screen_header')}>
      <Failure
        {...params}
        look="light"
        numberOfRetries={response?.numberOfRetries ?? params.numberOfRetries}
      />
    </LightPage>
  );
}

/** The courier could not deliver the SIM of a new line. */
export function OrderFailureRevamp({ route: { params } }: ScreenProps<'ORDER_FAILURE_REVAMP'>) {
  useNoBackKey();
  return (
    <ModalPage canClose={false}>
      <Failure {...params} look="violet" isSimSwap={false} />
    </ModalPage>
  );
}
