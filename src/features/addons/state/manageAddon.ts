import { askingUsageIfLost, hasGrown, UNCONFIRMED } from '@/features/home/state/lostAnswer';
import { isUserPlanValidBasedOnUsageData as hasPlan } from '@/features/plans/state/planHelpers';
import {
  planRenewalSubscribe,
  planRenewalSubscribeError,
  planRenewalSubscribeResponse,
  type OrderAnswer,
} from '@/features/plans/state/planPurchase';
import { DIGITAL_IRAQCINEMA } from '@/services/constants/products';
import { MANAGE_ADDON } from '@/services/endpoints';
import { at, gateway, record } from '@/services/gateway/gateway';
import { latest, send, watcher, withFailure } from '@/services/state/tasks';
import { getAddonAOC, getAOCAddon } from './adviceOfCharge';
import {
  type AddonOrder,
  autoRenewError,
  autoRenewResponse,
  sendAutoRenew,
  subscribeAddon,
  subscribeAddonError,
  subscribeAddonResponse,
} from './addonOrder';
import { checkVedizAruvurPurchaseEligibility, getVedizAruvurEligibility } from './cinema';

/** An order to the my-plan service. It may have been carried out without an answer, so it is never sent again. */
export const getData = ({ request, userId }: AddonOrder) =>
  record<OrderAnswer>(gateway.post(at('myplan', `${MANAGE_ADDON}{0}`, userId), request));

const subscribePlan = (order: AddonOrder) =>
  askingUsageIfLost(getData(order), (before, after) => !hasPlan(before) && hasPlan(after) && {});

const subscribeAddOn = (order: AddonOrder) =>
  askingUsageIfLost(getData(order), (before, after) => {
    const lines = order.request.OfferRequestArray;
    // A ticket is no allowance: the usage need not show it.
    if (lines.some(({ offerType }) => offerType === DIGITAL_IRAQCINEMA)) return UNCONFIRMED;
    const status = Object.fromEntries(
      lines.map(({ CatalogItemId: item }) => [item, hasGrown(before, after, item) ? 'SUCCESS' : 'FAIL']),
    );
    return Object.values(status).includes('SUCCESS') && { status };
  });

const autoRenewAddon = send(getData, autoRenewResponse, withFailure(autoRenewError));

export const manageAddonWatcherSaga = watcher(
  latest(getAddonAOC, getAOCAddon),
  latest(
    planRenewalSubscribe,
    send(subscribePlan, planRenewalSubscribeResponse, withFailure(planRenewalSubscribeError)),
  ),
  latest(subscribeAddon, send(subscribeAddOn, subscribeAddonResponse, withFailure(subscribeAddonError))),
  latest(sendAutoRenew, autoRenewAddon),
  latest(getVedizAruvurEligibility, checkVedizAruvurPurchaseEligibility),
);
