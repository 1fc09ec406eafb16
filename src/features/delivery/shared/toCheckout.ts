import { checkoutSummaryClearRequest, checkoutSummaryRequest } from '@/features/checkout/state/summary';
import { getLocale } from '@/i18n/locale';
import { getRouteTillPopThePage } from '@/services/format/records';
import { logError } from '@/services/logger';
import type { Navigation } from '@/services/navigation';
import { DELIVERY_SELECT } from '@/services/routes';
import { dispatchAction } from '@/services/state/handle';
import { getRecipientId } from '../state/identity';

/** The checkout may lie beneath with the delivery as it was. Nobody waits for this. */
export const refreshCheckout = () =>
  void getRecipientId()
    .then(userId => {
      dispatchAction(checkoutSummaryClearRequest());
      return checkoutSummaryRequest({ userId, preferredLang: getLocale() });
    })
    .catch(logError);

/** Back from the checkout must not lead through the steps that are done. */
export const closeDeliverySteps = (navigation: Navigation) => {
  const count = getRouteTillPopThePage(DELIVERY_SELECT, navigation.getState().routes, true);
  if (count) navigation.pop(count);
};
