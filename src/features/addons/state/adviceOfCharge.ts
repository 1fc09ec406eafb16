import { createAction } from '@reduxjs/toolkit';
import type { Purchase } from '@/features/plans/state/planPurchase';
import { MANAGE_ADDON } from '@/services/endpoints';
import { divedeArrayIntoChunks } from '@/services/format/records';
import { at, gateway, record } from '@/services/gateway/gateway';
import { slice } from '@/services/state/slice';
import { asking, latest, send, watcher, withFailure } from '@/services/state/tasks';

/** One change of a balance. What is granted is negative. */
type BalanceImpact = {
  BalanceClassId?: number;
  ImpactAmount?: number;
  QuantityUnit?: string;
  /** The first one names the priced item. */
  BalanceImpactOfferList?: { CatalogItemId: number | string }[];
};
export type PurchaseInfo = {
  BalanceImpactGroupList?: { cycleEndTime?: string; BalanceImpactList?: BalanceImpact[] }[];
};
export type ChunkedPrices = { Result?: number; PurchaseInfoArray?: PurchaseInfo[] };

export const getAddonAOC = createAction<Purchase>('ACTION_GET_MANAGE_ADDON_AOC_REQUEST');
const addonAOCResponse = createAction<ChunkedPrices>('ACTION_GET_MANAGE_ADDON_AOC_RESPONSE');
const addonAOCError = createAction<unknown>('ACTION_GET_MANAGE_ADDON_AOC_ERROR');
export const clearAddonAOC = createAction('ACTION_GET_MANAGE_ADDON_AOC_CLEAR');

type Prices = { isLoading: boolean; response: ChunkedPrices | null; error: unknown };
const initial: Prices = { isLoading: false, response: null, error: null };

/** What the charging system says that purchases would cost. */
export const AOCReducer = slice(initial, on => {
  on(getAddonAOC, { isLoading: true, error: null });
  on(addonAOCResponse, response => ({ ...initial, response }));
  on(addonAOCError, error => ({ ...initial, error }));
  on(clearAddonAOC, initial);
});

const OFFERS_PER_CALL = 4;
const FAILED = 500;

/** All chunks at once. One that fails leaves no prices at all. */
const fetchChunkedPrices = async ({ request, userId }: Purchase): Promise<ChunkedPrices> => {
  const { planType, executeMode } = request;
  const answers = await Promise.all(
    divedeArrayIntoChunks(request.OfferRequestArray ?? [], OFFERS_PER_CALL).map(OfferRequestArray =>
      record<ChunkedPrices>(
        gateway.post(
          at('myplan', `${MANAGE_ADDON}{0}`, userId),
          { planType, msisdn: userId, executeMode, OfferRequestArray },
          { shouldReplayUnanswered: true },
        ),
      ),
    ),
  );
  const failedChunk = answers.find(
    ({ Result, PurchaseInfoArray }) => Result === FAILED || !PurchaseInfoArray,
  );
  if (failedChunk) throw failedChunk;
  return { ...answers[0], PurchaseInfoArray: answers.flatMap(answer => answer.PurchaseInfoArray ?? []) };
};

export const getAOCAddon = send(fetchChunkedPrices, addonAOCResponse, withFailure(addonAOCError));

export const adviceOfChargeWatcher = watcher(latest(getAddonAOC, getAOCAddon));

export const askChunkedPrices = asking(getAddonAOC, addonAOCResponse, addonAOCError);
