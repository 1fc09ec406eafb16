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

export const manageAddonWatcherSaga = watcher(
  latest(getAddonAOC, getAOCAddon),
  latest(
    planRenewalSubscribe,
    send(getData, planRenewalSubscribeResponse, withFailure(planRenewalSubscribeError)),
  ),
  latest(subscribeAddon, send(getData, subscribeAddonResponse, withFailure(subscribeAddonError))),
  latest(sendAutoRenew, send(getData, autoRenewResponse, withFailure(autoRenewError))),
  latest(getVedizAruvurEligibility, checkVedizAruvurPurchaseEligibility),
);
