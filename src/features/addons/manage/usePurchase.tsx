import { useRef, useState } from 'react';
import { reloadAndGoHome } from '@/features/home/shared/afterPurchase';
import { isUserPlanValidBasedOnUsageData as hasPlan, lackingFor } from '@/features/line/state/usage';
import { isRefused } from '@/features/plans/state/planPurchase';
import { useBalanceOrder } from '@/features/topUp/shared/useBalanceOrder';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { appEventBus } from '@/services/appEventBus';
import { APP_EVENTS_ENUM } from '@/services/constants/app';
import { DIGITAL_IRAQCINEMA, FRIENDS_AND_FAMILY_ADDON_EXTERNAL_ID } from '@/services/constants/products';
import { useAppNavigation } from '@/services/navigation';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { getState } from '@/services/state/handle';
import { failed } from '@/services/state/outcome';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import { PlanBalanceSheet } from '@/ui/sheets/PlanBalanceSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { CinemaTicketPurchasedSheet } from '../shared/CinemaTicketPurchasedSheet';
import { buyAddons, getSubscribeAddonObject, hasOwnEnd } from '../state/addonOrder';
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

  const placeOrder = async (offers: AddonOffer[]) => {
    const outcome = await orderAddons(offers, line);
    if (outcome.is !== 'answer') return outcome;
    const { status } = outcome.answer;
    const isPartial = isRefused(outcome.answer);
    selection.remove(offers.map(idOf).filter(id => !isPartial || status?.[id] === 'SUCCESS'));
    return isPartial ? failed() : outcome;
  };
  const order = useBalanceOrder('buyAddon', placeOrder, {
    onBought: () => {
      appEventBus.emit(APP_EVENTS_ENUM.startGamificationApiPoll);
      successSheet.current?.open();
    },
    onFailed: () => showError(),
  });

  const pay = (offers: AddonOffer[]) => {
    const price = totalPriceOf(offers);
    const isVedizAruvur = offers.some(isCinemaTicket);
    if (lackingFor(price, line.balance)) {
      if (isVedizAruvur) logEventInUXCam(UxCamEvents.DailyAddons);
      if (line.hasRoamingOffers) logEventInUXCam(UxCamEvents.RoamingAddons);
    }
    const suits = offers.every(({ OfferType }) => hasOwnEnd(OfferType)) ? undefined : hasPlan;
    order.sell({ order: offers, price, suits, apiRequest: { isVedizAruvur } });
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
