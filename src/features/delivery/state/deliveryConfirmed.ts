import { holdsStoreSim, JOURNEY_TYPE, type JourneyType } from '@/features/newLine/state/journey';
import { strings } from '@/i18n/locale';
import { registerAttributes, trackEvent } from '@/services/analytics';
import { logError } from '@/services/logger';
import { AppStorage } from '@/services/storage/AppStorage';

/** Tells analytics of a confirmed delivery and its window, from what the slot screens stored. It never fails. */
export const deliveryConfirmedTrackEventAndRegisterAttributes = async (
  isInApp: boolean | undefined,
  profile: { user?: string } | null = {},
  trackConfirmed = false,
  registerWindow = false,
  journeyType: JourneyType | '' = JOURNEY_TYPE.JOIN_QELO,
) => {
  try {
    const userId = isInApp ? profile?.user : await AppStorage.getUserId();
    const deliveryText = await AppStorage.getAddressDetails();
    const { beginning_delivery_time, ending_delivery_time } =
      JSON.parse((await AppStorage.getStartEndTimeData()) ?? 'null') ?? {};
    if (registerWindow) await registerAttributes(userId, { beginning_delivery_time, ending_delivery_time });
    if (!trackConfirmed) return;

    if (holdsStoreSim(journeyType)) {
      await trackEvent(strings('event_offline_order_confirmed'));
    } else {
      const deliverySlot = deliveryText || (await AppStorage.getDeliverySlot());
      await trackEvent(strings('event_delivery_detail_confirmed'), { deliverySlot });
    }
  } catch (failure) {
    logError(failure);
  }
};
