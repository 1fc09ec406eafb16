import { actionUpdatePromotionCartClear } from '@/features/checkout/state/promotionCart';
import { actionSetSimSwapPhase } from '@/features/lineServices/state/simSwap';
import { strings } from '@/i18n/locale';
import { trackEvent, trackScreen } from '@/services/analytics';
import { DELIVERY_TYPE, SIM_SWAP_PHASE } from '@/services/constants/products';
import { slotTimeToUnixTime } from '@/services/format/dates';
import { logError } from '@/services/logger';
import type { Navigation } from '@/services/navigation';
import * as routes from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { dispatchAction, getState } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { slotLabel } from '../shared/slotLabel';
import { closeDeliverySteps } from '../shared/toCheckout';
import { readDeliveryTrigger, readDeliveryTriggerV2 } from '../state/delivery';
import { deliveryConfirmedTrackEventAndRegisterAttributes } from '../state/deliveryConfirmed';
import { addressLine, readDeviceAddress } from '../state/deviceAddress';
import type { DeliveryChain, Id } from '../state/records';
import { clearDeliveryTimeData, type Reservation } from '../state/timeSlots';

/** A newcomer's choice of a slot, and in the app the suggestion and the choice behind it. */
type SlotScreen = 'onboarding' | 'suggested' | 'another';
export type Booking = Reservation & { screen: SlotScreen; storeId?: Id | null };

const purposeOf = ({ deliveryType, isReschedule, isCancelled }: DeliveryChain) => {
  if (deliveryType === DELIVERY_TYPE.DELIVERY_KYC) return 'kyc';
  if (deliveryType === DELIVERY_TYPE.DELIVERY_SIM_SWAP) return 'simSwap';
  if (isReschedule) return 'reschedule';
  return isCancelled ? 'reorder' : 'first';
};

const windowOf = ({ date, slot }: Booking) => ({
  beginning_delivery_time: slotTimeToUnixTime(date, slot.start),
  ending_delivery_time: slotTimeToUnixTime(date, slot.end),
});

const reportConfirmed = ({ isInAppp }: Booking, withEvent: boolean) => {
  const profile = isInAppp ? getState().profileReducer.profile : {};
  deliveryConfirmedTrackEventAndRegisterAttributes(isInAppp, profile, withEvent, true);
};

const readTrigger = ({ screen, isInAppp }: Booking) =>
  (screen === 'onboarding' ? readDeliveryTriggerV2 : readDeliveryTrigger)({ isLoader: false, isInAppp });

const reportSlot = async (
  event: 'event_delivery_rescheduled' | 'event_delivery_details_submitted',
  booking: Booking,
) => {
  const { screen, date, slot, isInAppp } = booking;
  const address = screen === 'onboarding' && (await readDeviceAddress(isInAppp));
  if (address) trackEvent(strings(event), { date, time: slotLabel(date, slot), city: address.city });
};

const reportReschedule = async (booking: Booking) => {
  const deliverySlot = `${booking.date}, ${slotLabel(booking.date, booking.slot)}`;
  AppStorage.saveAddressDetails(deliverySlot);
  if (booking.screen === 'suggested') {
    AppStorage.saveChooseAnotherTime('0');
    AppStorage.setStartEndTimeData({ deliverySlot, ...windowOf(booking) });
  }
  logEventInUXCam(UxCamEvents.Reschedule1);
  const address = await readDeviceAddress(booking.isInAppp);
  if (address) trackEvent(strings('event_reschedule_order'), { address: addressLine(address), deliverySlot });
  await reportSlot('event_delivery_rescheduled', booking);
  trackScreen(strings('screen_join_qelo_reschedule_delivery'));
};

const record = async (booking: Booking) => {
  AppStorage.saveDeliverySlot(slotLabel(booking.date, booking.slot));
  AppStorage.setStartEndTimeData(windowOf(booking));
  const purpose = purposeOf(booking);
  if (purpose !== 'reschedule' && purpose !== 'reorder') return;

  const sawOtherTimes = booking.screen === 'suggested' && (await AppStorage.getChooseAnotherTime()) === '1';
  if (purpose === 'reschedule' && !sawOtherTimes) {
    await reportReschedule(booking);
    readTrigger(booking);
  } else {
    // The screen that follows would find the failed delivery still in the slice.
    await readTrigger(booking);
  }
  reportConfirmed(booking, false);
};

/** What is kept and told before the user goes on. The slot is booked, whatever fails here. */
export const recordBooking = (booking: Booking) => record(booking).catch(logError);

type Step = (navigation: Navigation, booking: Booking) => void;

const toOrder: Step = (navigation, { screen, isInAppp }) => {
  if (screen === 'onboarding')
    navigation.navigate(routes.REGISTRATION_COMPLETED_ACKNOWLEDGEMENT, { isInAppp });
  else navigation.navigate(routes.DELIVERY_TRACKING_ROUTE, { isInAppp });
};

const nextSteps: Record<ReturnType<typeof purposeOf>, Step> = {
  kyc: (navigation, booking) => {
    navigation.pop(booking.screen === 'suggested' ? 4 : 5);
    if (booking.screen !== 'onboarding') reportConfirmed(booking, true);
    toOrder(navigation, booking);
  },
  simSwap: (navigation, { screen, isInAppp }) => {
    const isSuggested = screen === 'suggested';
    const phaseName = isSuggested ? 'DELIVERY DETAILS SET' : 'DELIVERY DETAILS SET: ANOTHER TIME SLOT';
    dispatchAction(actionSetSimSwapPhase({ phase: SIM_SWAP_PHASE.DELIVERY_DETAILS_SET, phaseName }));
    // The swap goes on in another tab, and leaves no map or slot screen behind in this one.
    navigation.pop(isSuggested ? 3 : 4);
    navigation.navigate(routes.SETTINGS_TAB_ROUTE, {
      screen: routes.SIM_SWAP,
      params: { isInAppp },
      initial: false,
    });
  },
  reschedule: toOrder,
  reorder: toOrder,
  first: (navigation, booking) => {
    if (booking.screen !== 'suggested') dispatchAction(actionUpdatePromotionCartClear());
    if (booking.screen === 'onboarding') {
      AppStorage.setDeliveryCreatedFlag();
      closeDeliverySteps(navigation);
    }
    reportSlot('event_delivery_details_submitted', booking).catch(logError);
    navigation.navigate(routes.CHECKOUT_SUMMARY, { sheetOpen: false, storeId: booking.storeId ?? undefined });
  },
};

export const leadOn: Step = (navigation, booking) => {
  nextSteps[purposeOf(booking)](navigation, booking);
  if (booking.screen === 'onboarding') dispatchAction(clearDeliveryTimeData());
};
