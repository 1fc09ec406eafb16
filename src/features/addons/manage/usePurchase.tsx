import { useRef, useState } from 'react';
import { reloadAndGoHome } from '@/features/home/shared/afterPurchase';
import { isUnconfirmed } from '@/features/home/state/askUsage';
import { getUsageDetails, lackingFor } from '@/features/home/state/usage';
import { isRefused } from '@/features/plans/state/planPurchase';
import { useTopUpAndPay } from '@/features/topUp/shared/useTopUpAndPay';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { DIGITAL_IRAQCINEMA, FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID } from '@/services/constants/products';
import { useAppNavigation } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { PlanBalanceSheet } from '@/ui/sheets/PlanBalanceSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { CinemaTicketPurchasedSheet } from '../shared/CinemaTicketPurchasedSheet';
import { buyAddons, getSubscribeAddonObject } from '../state/addonOrder';
import { checkCinemaEligibility, isSoldOut } from '../state/cinema';
import { type AddonOffer, idOf, isCinemaTicket, totalPriceOf } from '../state/offers';
import { getLimitText } from './texts';
import type { Selection } from './useSelection';

type Line = { msisdn?: string; planExpiryDate?: string; balance: number; hasRoamingOffers: boolean };

const ownUserId = () => getState().profileReducer.profile?.user;

const tellOfFriendsAddon = (offers: AddonOffer[]) => {
  if (offers.some(({ ExternalId }) => ExternalId === FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID)) {
    trackEvent(strings('event_friends_family_inapp_addon_subscribed'));
  }
};

const orderAddons = (offers: AddonOffer[], { msisdn, planExpiryDate }: Line) => {
  tellOfFriendsAddon(offers);
  const OfferRequestArray = offers.map(offer => getSubscribeAddonObject(offer, planExpiryDate));
  return buyAddons({
    request: { msisdn, planType: 'ADD_ON', OfferRequestArray, userId: ownUserId() },
    userId: msisdn,
  });
};

const checkPurchaseEligibility = (offers: AddonOffer[]) => {
  tellOfFriendsAddon(offers);
  return checkCinemaEligibility({
    userId: ownUserId(),
    digitalPromotion: DIGITAL_IRAQCINEMA,
    CatalogItemIds: offers.filter(isCinemaTicket).map(({ CatalogItemId }) => CatalogItemId),
  });
};

/** From the press on "Pay" to the way home. What was selected at that press is what is ordered. */
export function usePurchase(selection: Selection, line: Line) {
  const navigation = useAppNavigation();
  const [confirmed, setConfirmed] = useState<AddonOffer[]>([]);
  const [error, setError] = useState<{ text?: string }>();
  const balanceSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);
  const successSheet = useRef<SheetHandle>(null);
  const ticketSheet = useRef<SheetHandle>(null);

  // A sheet measures its text once: it is made anew for each, and opened after that.
  const showError = (text?: string) => setError({ text });
  useOnChange(error, () => errorSheet.current?.open());

  // After a top-up the screen that took the money lies on top, and tells the result.
  const onFailed = (failure?: unknown) => {
    const readUsage = () => void getUsageDetails(line.msisdn);
    if (!navigation.isFocused()) return readUsage();
    // A failed read has an alert of its own, which must not cover this one.
    if (isUnconfirmed(failure)) return alertUnconfirmed('payment', readUsage);
    readUsage();
    showError();
  };
  const order = useRequest((offers: AddonOffer[]) => orderAddons(offers, line), {
    actsCovered: true,
    onError: onFailed,
    onAnswer: (answer, offers) => {
      selection.remove(
        offers.map(idOf).filter(id => !isRefused(answer) || answer.status?.[id] === 'SUCCESS'),
      );
      if (isRefused(answer)) return onFailed();
      if (!navigation.isFocused()) return;
      appEventBus.emit(APP_EVENTS_ENUM.startGamificationApiPoll);
      successSheet.current?.open();
    },
  });
  const topUpFor = useTopUpAndPay('buyAddon', order.send);

  const pay = (offers: AddonOffer[]) => {
    const amount = lackingFor(totalPriceOf(offers), line.balance);
    if (!amount) return order.send(offers);
    if (offers.some(isCinemaTicket)) logEventInUXCam(UxCamEvents.DailyAddons);
    if (line.hasRoamingOffers) logEventInUXCam(UxCamEvents.RoamingAddons);
    topUpFor(offers, { amount, apiRequest: { isVedizAruvur: offers.some(isCinemaTicket) } });
  };
  const cinemaCheck = useRequest(checkPurchaseEligibility, {
    onAnswer: (answer, offers) => (answer.eligible ? pay(offers) : showError(getLimitText(answer))),
    onError: failure =>
      showError(isSoldOut(failure) ? strings('vediz_aruvur_addons_not_enough_coupon_list') : undefined),
  });
  const checkAndPay = (offers: AddonOffer[]) =>
    offers.some(isCinemaTicket) ? cinemaCheck.send(offers) : pay(offers);

  const confirmHandler = () => {
    const offers = selection.chosen;
    selection.dropWaitingTap();
    setConfirmed(offers);
    if (!lackingFor(totalPriceOf(offers), line.balance)) return balanceSheet.current?.open();
    logEventInUXCam(UxCamEvents.DailyAddons);
    checkAndPay(offers);
  };

  const goHome = () => reloadAndGoHome(navigation);
  const sheets = (
    <>
      <PlanBalanceSheet
        ref={balanceSheet}
        amountDue={totalPriceOf(confirmed)}
        onConfirm={() => checkAndPay(confirmed)}
      />
      <ErrorBottomSheet key={error?.text} ref={errorSheet} message={error?.text} />
      <SuccessBottomSheet
        ref={successSheet}
        message={strings('manage_addon_change_saved_msg')}
        onClose={() => (confirmed.some(isCinemaTicket) ? ticketSheet.current?.open() : goHome())}
      />
      <CinemaTicketPurchasedSheet ref={ticketSheet} onClose={goHome} />
    </>
  );
  return { confirmHandler, sheets, isBusy: order.isBusy || cinemaCheck.isBusy };
}
