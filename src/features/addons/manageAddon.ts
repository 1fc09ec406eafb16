import { askingUsageIfLost, hasGrown } from '@/features/home/lostAnswer';
import { isUserPlanValidBasedOnUsageData as hasPlan } from '@/features/plans/planHelpers';
import {
  planRenewalSubscribe,
  planRenewalSubscribeError,
  planRenewalSubscribeResponse,
  type OrderAnswer,
} from '@/features/plans/planPurchase';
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
    const status = Object.fromEntries(
      order.request.OfferRequestArray.map(({ CatalogItemId: item }) => [
        item,
        hasGrown(before, after, item) ? 'SUCCESS' : 'FAIL',
      ]),
    );
    return Object.values(status).includes('SUCCESS') && { status };
  });

export const manageAddonWatcherSaga = watcher(
  latest(getAddonAOC, getAOCAddon),
  latest(
    planRenewalSubscribe,
    send(subscribePlan, planRenewalSubscribeResponse, withFailure(planRenewalSubscribeError)),
  ),
  latest(subscribeAddon, send(subscribeAddOn, subscribeAddonResponse, withFailure(subscribeAddonError))),
  latest(sendAutoRenew, send(getData, autoRenewResponse, withFailure(autoRenewError))),
  latest(getVedizAruvurEligibility, checkVedizAruvurPurchaseEligibility),
);
