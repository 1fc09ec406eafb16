import {
  planRenewalSubscribe,
  planRenewalSubscribeError,
  planRenewalSubscribeResponse,
  type OrderAnswer,
} from '@/features/plans/planPurchase';
import { MANAGE_ADDON } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { config, httpClient } from '@/services/gateway/httpClient';
import { latest, send, watcher, withFailure } from '@/services/state/tasks';

type Order = { request: object; userId?: string };

/** An order to the my-plan service. It may have been carried out without an answer, so it is never sent again. */
const getData = async ({ request, userId }: Order) => {
  const address = getAbsoluteApiUrl(MICROSERVICES_ENUM.myplan, MANAGE_ADDON + encodeText(userId));
  const { data } = await httpClient.post<OrderAnswer>(address, request, {
    ...config,
    shouldReplayUnanswered: false,
  });
  return data;
};

export const manageAddonWatcherSaga = watcher(
  latest(
    planRenewalSubscribe,
    send(getData, planRenewalSubscribeResponse, withFailure(planRenewalSubscribeError)),
  ),
);
