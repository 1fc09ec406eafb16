import { useRef, useState } from 'react';
import { CinemaTicketPurchasedSheet } from '@/features/addons/shared/CinemaTicketPurchasedSheet';
import { reloadAndGoHome } from '@/features/home/shared/afterPurchase';
import { isUnconfirmed } from '@/features/line/state/askUsage';
import { getUsageDetails } from '@/features/line/state/usage';
import { getOwnNumber } from '@/features/profile/state/profile';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { useAppNavigation } from '@/services/navigation';
import { HOME_TAB_ROUTE, SIM_SWAP } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useAppEvent } from '@/ui/hooks/events';
import { useRequest } from '@/ui/hooks/useRequest';
import { Loader } from '@/ui/loaders/Loader';
import { FailureBottomSheet } from '@/ui/sheets/FailureBottomSheet';
import { PaymentSuccessBottomSheet } from '@/ui/sheets/PaymentSuccessBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { finishPurchase } from './shared/useTopUpAndPay';
import { actionTopAndPay, type TopupOrigin } from './state/topUpAndPay';

/** A copy of what the asker had recorded when the top-up was paid: he clears it at once. */
type Paid = { origin: TopupOrigin; hasCinemaTickets: boolean };

/**
 * A payment screen's part in a top-up that was asked for by a purchase. The screen places `sheets`, calls `handBack`
 * once the top-up is paid, and takes no further payment for it while `isHandedBack`.
 */
export function usePurchaseAfterTopUp() {
  const navigation = useAppNavigation();
  const [paid, setPaid] = useState<Paid>();
  const successSheet = useRef<SheetHandle>(null);
  const cinemaSheet = useRef<SheetHandle>(null);
  const failureSheet = useRef<SheetHandle>(null);
  const nextMonthSheet = useRef<SheetHandle>(null);

  useAppEvent(APP_EVENTS_ENUM.popNavigationTopupAndPay, () => {
    if (navigation.getState().index > 0) navigation.popToTop();
  });

  /** Lets the purchase go on, and gives its origin. None: it was a plain top-up, whose success the screen shows. */
  const handBack = () => {
    const { topupAndPayActionFrom: origin, topupAndPayApiRequestObject: request } =
      getState().topupAndPayActionReducer;
    if (!origin || origin === 'pinVoucher') return undefined;

    setPaid({ origin, hasCinemaTickets: Boolean(request?.isVedizAruvur) });
    dispatchAction(actionTopAndPay(origin));
    if (origin === 'simSwap') navigation.navigate(SIM_SWAP);
    purchase.send(origin);
    return origin;
  };

  const purchase = useRequest(finishPurchase, {
    onAnswer: (_, origin: TopupOrigin) => {
      if (origin === 'buyBooster') trackEvent(strings('event_product_purchase'));
      if (origin === 'buyBooster' || origin === 'buyAddon')
        appEventBus.emit(APP_EVENTS_ENUM.startGamificationApiPoll);
      (origin === 'manageNextMonth' ? nextMonthSheet : successSheet).current?.open();
    },
    onError: failure =>
      isUnconfirmed(failure) ? alertUnconfirmed('payment', afterFailure) : failureSheet.current?.open(),
  });

  const goHome = () => reloadAndGoHome(navigation);

  const afterFailure = () => {
    // An order in doubt may have been carried out while he read the message that sends him to his balance.
    getUsageDetails(getOwnNumber());
    if (paid?.origin === 'buyAddon') navigation.navigate(HOME_TAB_ROUTE);
  };

  const sheets = (
    <>
      <Loader loading={purchase.isBusy} />
      <PaymentSuccessBottomSheet
        ref={successSheet}
        message={strings('plan_booster_payment_successfull')}
        onClose={() => (paid?.hasCinemaTickets ? cinemaSheet.current?.open() : goHome())}
      />
      <CinemaTicketPurchasedSheet ref={cinemaSheet} onClose={goHome} />
      <FailureBottomSheet
        ref={failureSheet}
        title={strings('bottom_sheet_something_went_wrong')}
        message={strings('top_up_not_spent_message')}
        onClosed={afterFailure}
      />
      <SuccessBottomSheet ref={nextMonthSheet} message={strings('next_month_change_msg')} onClose={goHome} />
    </>
  );

  return { handBack, isHandedBack: Boolean(paid), sheets };
}
