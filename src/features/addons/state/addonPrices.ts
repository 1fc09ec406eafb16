import { createAction } from '@reduxjs/toolkit';
import type { ProductCatalogueItem } from '@/features/catalogue/state/catalogue';
import { isValidAddon } from '@/features/line/state/activeAddons';
import { reportBug } from '@/services/bugs';
import { MAIN_PLAN_ITEM, TOPUP_PRODUCT_CATALOG_ITEM_ID } from '@/services/constants/products';
import { GET_ADDONS_API } from '@/services/endpoints';
import { at, gateway } from '@/services/gateway/gateway';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withBody } from '@/services/state/tasks';

// The catalogue has no prices for add-ons. The charging system is asked what a subscriber with all of them would pay.

type BalanceLine = {
  balanceClassId?: number;
  impactAmount?: number | null;
  quantityUnit?: string;
  /** The first one names the priced item. */
  balanceImpactOfferList: { catalogItemId: number | string }[];
};
export type PricedItem = {
  balanceImpactGroupList: { cycleEndTime?: string; balanceImpactList: BalanceLine[] }[];
};
export type PriceAnswer = { purchaseInfoArray?: PricedItem[] | null };

/** The entries that a request asked for, by their id as a text. */
export type CatalogueMap = ReadonlyMap<string, ProductCatalogueItem>;

const offerOf = (catalogItemId: number | string, extension?: object) => ({
  mtx_container_name: 'MtxPurchasedOfferData',
  catalogItemId,
  ...(extension && { attr: { mtx_container_name: 'YKRPurchasedOfferExtension', ...extension } }),
});

const priceRequest = (addons: readonly ProductCatalogueItem[]) => ({
  ExecuteMode: '2',
  user: { mtx_container_name: 'MtxRequestUserCreate', attr: { mtx_container_name: 'YKRUser' } },
  roleArray: [{ mtx_container_name: 'MtxRoleData', externalId: 'Owner', pricingId: 1 }],
  subscription: { mtx_container_name: 'MtxRequestSubscriptionCreate' },
  subscriptionOfferArray: [
    offerOf(Number(TOPUP_PRODUCT_CATALOG_ITEM_ID), { CurrencyGrant: 0 }),
    offerOf(Number(MAIN_PLAN_ITEM), { CombinationId: '1' }),
    ...addons.map(({ CatalogItemId }) => offerOf(CatalogItemId)),
  ],
});

export const actionAdviceOfChargeRequest = createAction<object>('ACTION_ADDONS_ADVICE_OF_CHARGE_REQUEST');
export const actionAdviceOfChargeResponse = createAction<PriceAnswer>(
  'ACTION_ADDONS_ADVICE_OF_CHARGE_RESPONSE',
);
export const actionAdviceOfChargeError = createAction<unknown>('ACTION_ADDONS_ADVICE_OF_CHARGE_ERROR');
export const actionAdviceOfChargeClear = createAction('ACTION_ADDONS_ADVICE_OF_CHARGE_CLEAR');

type Prices = { isLoading: boolean; response: PriceAnswer | null; error: unknown };
const initial: Prices = { isLoading: false, response: null, error: null };

export const addonsReducer = slice(initial, on => {
  on(actionAdviceOfChargeRequest, { ...initial, isLoading: true });
  on(actionAdviceOfChargeResponse, response => ({ ...initial, response }));
  on(actionAdviceOfChargeError, error => ({ ...initial, error }));
  on(actionAdviceOfChargeClear, initial);
});

const fetchPrices = async (request: object) => {
  const options = { headers: { Accept: '*/*' }, shouldReplayUnanswered: true };
  const { data } = await gateway.post(at('productcatalog', GET_ADDONS_API), request, options);
  return (data || {}) as PriceAnswer;
};

export const addonsWatcherSaga = watcher(
  latest(
    actionAdviceOfChargeRequest,
    send(fetchPrices, actionAdviceOfChargeResponse, withBody(actionAdviceOfChargeError, {})),
  ),
);

const askPrices = asking(
  actionAdviceOfChargeRequest,
  actionAdviceOfChargeResponse,
  actionAdviceOfChargeError,
);

const isDisplayedAddon = ({ MetadataList, TemplateAttr }: ProductCatalogueItem) =>
  isValidAddon(TemplateAttr?.OfferType) &&
  !MetadataList?.some(({ Name, Value }) => Name === 'OfferDisplay' && Value === 'No');

/** Prices the add-ons among these entries. An answer that cannot be merged is a failed request. */
export const callAdviceOfCharge = async <Merged>(
  entries: readonly ProductCatalogueItem[],
  merge: (answer: PriceAnswer, catalogueMap: CatalogueMap) => Merged,
): Promise<Outcome<Merged>> => {
  const addons = entries.filter(isDisplayedAddon);
  const prices = await askPrices(priceRequest(addons));
  if (prices.is !== 'answer') return prices;
  // The top-up and the plan are always asked for, so an answer without any price is none.
  if (!prices.answer.purchaseInfoArray?.length) return failed();
  try {
    return answered(merge(prices.answer, new Map(addons.map(entry => [String(entry.CatalogItemId), entry]))));
  } catch (flaw) {
    reportBug(flaw, 'The prices of the add-ons cannot be read');
    return failed(flaw);
  }
};
