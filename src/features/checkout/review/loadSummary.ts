import { clearDeliveryDetails } from '@/features/delivery/state/delivery';
import { trackJourneyScreen } from '@/features/delivery/state/trackJourneyScreen';
import { getLocale } from '@/i18n/locale';
import { dispatchAction } from '@/services/state/handle';
import { AppStorage } from '@/services/storage/AppStorage';
import { actionGetCartDataRequest } from '../state/cart';
import { checkoutSummaryClearRequest, checkoutSummaryRequest } from '../state/summary';

/** Reads summary and cart anew, while the old summary still shows. How it ended stands in the summary's slice. */
export const refreshSummary = async () => {
  const userId = (await AppStorage.getUserId().catch(() => null)) ?? '';
  if (userId.trim()) dispatchAction(actionGetCartDataRequest(userId));
  await checkoutSummaryRequest({ userId, preferredLang: getLocale() });
};

/** Reads summary and cart anew, with nothing to show meanwhile. */
export const loadCheckoutDetails = async () => {
  AppStorage.clearPrevDeliveryType();
  dispatchAction(checkoutSummaryClearRequest());
  await refreshSummary();
  trackJourneyScreen('order_summary');
  dispatchAction(clearDeliveryDetails());
};
