import { getRouteTillPopThePage } from '@/services/format/records';
import type { Navigation } from '@/services/navigation';
import { DELIVERY_SELECT } from '@/services/routes';

/** Back from the checkout must not lead through the steps that are done. */
export const closeDeliverySteps = (navigation: Navigation) => {
  const count = getRouteTillPopThePage(DELIVERY_SELECT, navigation.getState().routes, true);
  if (count) navigation.pop(count);
};
