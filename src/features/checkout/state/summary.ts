import { createAction } from '@reduxjs/toolkit';
import { readPlan } from '@/features/catalogue/state/catalogue';
import type { DeliveryMethod, PickupStore } from '@/features/delivery/state/records';
import type { JourneyType } from '@/features/newLine/state/journey';
import type { UserSession } from '@/features/newLine/state/userSession';
import { getLocale } from '@/i18n/locale';
import { CHECKOUT_STATUS, CHECKOUT_SUMMARY } from '@/services/endpoints';
import { NO_ANSWER, type Reply } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import type { LoosePoint } from '@/services/maps/points';
import { slice } from '@/services/state/slice';
import { lasting, withAnswer, withBody } from '@/services/state/tasks';
import type { Cart } from './cart';

export type CheckoutSummaryResponse = LoosePoint & {
  cartDTO?: Cart | null;
  deliveryType?: DeliveryMethod | null;
  /** The slot: a day "YYYY-MM-DD" and two times of it, all in UTC. */
  deliveryDate?: string | null;
  startDeliveryTime?: string | null;
  endDeliveryTime?: string | null;
  deliveryAddress?: string | null;
  storeDetails?: Partial<PickupStore> | null;
};

type CheckoutStatusRequest = { cartDTO: Cart; userId: string; journeyType: JourneyType | '' };

/** The server's last look at account, cart, delivery and order before the order is saved. */
export type CheckoutStatusResponse = Pick<
  UserSession,
  'currentStage' | 'userDetails' | 'deliveryDetailsDTO' | 'orderDetailsDTO'
> & {
  userAccountStatus?: { error?: unknown; disabled?: boolean } | null;
  cartDetails?: { error?: unknown; errorMsg?: string | null } | null;
};

export type ErrorBody = { error?: string; status?: string };
type SummaryFailure = Reply<ErrorBody | undefined> | typeof NO_ANSWER;
export type StatusFailure = ErrorBody | typeof NO_ANSWER;

type Query = { userId: string; preferredLang?: string };

export const makeGetRequestForCheckoutSummary = createAction('ACTION_CHECKOUT_SUMMARY_REQUEST');
export const handleGetResponseForCheckoutSummary = createAction<CheckoutSummaryResponse>(
  'ACTION_CHECKOUT_SUMMARY_RESPONSE',
);
export const handleGetResponseErrorForCheckoutSummary = createAction<SummaryFailure>(
  'ACTION_CHECKOUT_SUMMARY_ERROR',
);
export const checkoutSummaryClearRequest = createAction('ACTION_CHECKOUT_SUMMARY_CLEAR_REQUEST');

export const makeGetRequestForCheckoutStatus = createAction('ACTION_CHECKOUT_STATUS_REQUEST');
export const handleGetResponseForCheckoutStatus = createAction<CheckoutStatusResponse>(
  'ACTION_CHECKOUT_STATUS_RESPONSE',
);
export const handleGetResponseErrorForCheckoutStatus = createAction<StatusFailure>(
  'ACTION_CHECKOUT_STATUS_ERROR',
);
export const checkoutStatusClearRequest = createAction('ACTION_CHECKOUT_STATUS_CLEAR_REQUEST');

type Read<Answer, Failure> = {
  isFetching: boolean;
  isError: boolean;
  response: Answer | null;
  error: Failure | null;
};
const unread = { isFetching: false, isError: false, response: null, error: null };

/** After a failed read `response` is the older summary, whose amount may be wrong: go by `error`. */
export const checkoutSummaryReducer = slice<Read<CheckoutSummaryResponse, SummaryFailure>>(unread, on => {
  on(makeGetRequestForCheckoutSummary, { isFetching: true, error: null });
  on(handleGetResponseForCheckoutSummary, response => ({ isFetching: false, response }));
  on(handleGetResponseErrorForCheckoutSummary, error => ({ isFetching: false, isError: true, error }));
  on(checkoutSummaryClearRequest, unread);
});

export const checkoutStatusReducer = slice<Read<CheckoutStatusResponse, StatusFailure>>(unread, on => {
  on(makeGetRequestForCheckoutStatus, { isFetching: true, error: null });
  on(handleGetResponseForCheckoutStatus, response => ({ isFetching: false, response }));
  on(handleGetResponseErrorForCheckoutStatus, error => ({ ...unread, isError: true, error }));
  on(checkoutStatusClearRequest, unread);
});

/** The plan of a saved cart is found in the catalogue, and so are its offers. */
export const withReadLines = (cart: Cart): Cart =>
  cart.items
    ? {
        ...cart,
        items: cart.items.map(item =>
          item?.productDetail ? { ...item, productDetail: readPlan(item.productDetail) } : item,
        ),
      }
    : cart;

export const checkoutSummaryRequest = lasting.serverCall(
  async ({ userId, preferredLang = getLocale() }: Query) => {
    const summary = await record<CheckoutSummaryResponse>(
      gateway.get(at('cart', CHECKOUT_SUMMARY, userId, preferredLang)),
      'cartDTO',
    );
    return { ...summary, cartDTO: summary.cartDTO && withReadLines(summary.cartDTO) };
  },
  () => makeGetRequestForCheckoutSummary(),
  handleGetResponseForCheckoutSummary,
  withAnswer(handleGetResponseErrorForCheckoutSummary),
);

// The call only checks, so it may be sent twice.
const fetchStatus = (request: CheckoutStatusRequest) =>
  record<CheckoutStatusResponse>(
    gateway.post(at('onboarding', CHECKOUT_STATUS), request, { shouldReplayUnanswered: true }),
  );

export const checkoutStatusRequest = lasting.serverCall(
  fetchStatus,
  () => makeGetRequestForCheckoutStatus(),
  handleGetResponseForCheckoutStatus,
  withBody(handleGetResponseErrorForCheckoutStatus, NO_ANSWER),
);
