import { createAction } from '@reduxjs/toolkit';
import {
  DAYS_PER_MONTH,
  LONG_TERM_DAYS,
  MAIN_PLAN_ITEM,
  WEEKLY_TRIAL_PLAN_VALIDITY,
} from '@/services/constants/products';
import { PLAN_BUNDLED_OFFER, PLAN_SELECTION, PLAN_SELECTION_V2 } from '@/services/endpoints';
import { at, gateway, record, rows, withRows, withTexts } from '@/services/gateway/gateway';
import { withoutNulls } from '@/services/gateway/withoutNulls';
import { lastingSlice } from '@/services/state/slice';
import { lasting, withAnswer } from '@/services/state/tasks';
import type { PlanOfferAllowance } from './bundleOffers';

/** One plan. Its amounts come as texts. */
export type PlanCombination = {
  combinationId: string;
  /** GB, or "-1" (unlimited) or "-2" (unlimited plus). */
  data: string;
  voice: string;
  sms: string;
  price: string | number;
  /** Days: "30", "90" or "7". */
  duration?: string;
  longTermPlanDiscount?: number;
  suggested?: string;
  display?: string;
  offers?: PlanOfferAllowance[];
  // The app adds these three itself.
  planCategory?: string;
  isLongTermPlan?: boolean;
  recommended?: boolean;
};

/** What has nothing but digits may come as a number. Whoever looks for a plan, a length or an offer has a text. */
export const readPlan = <Plan extends Partial<PlanCombination>>(plan: Plan): Plan => ({
  ...withTexts(plan, 'combinationId', 'duration', 'voice', 'sms'),
  ...(plan.offers && {
    offers: plan.offers.map(group =>
      group?.catalogItemIds ? { ...group, catalogItemIds: group.catalogItemIds.map(String) } : group,
    ),
  }),
});

type PlanCatalogueItem = {
  catalogItemId: string;
  cycleOffsetType: string;
  cyclePeriodInterval: string;
  combinations: PlanCombination[];
};

export type PlanCatalogue = { productInfoList?: (PlanCatalogueItem | undefined)[] };

export type ProductCatalogueItem = {
  CatalogItemId: string;
  ExternalId?: string;
  TemplateAttr: {
    OfferType?: string;
    ServiceFee?: string | number;
    IntlVoiceRegionList?: string[];
    RoamingDataRegionList?: string[];
  };
  CyclePeriod?: string | number;
  CyclePeriodInterval?: string | number;
  /** "true" when the subscriber may be offered it. */
  IsThresholdMet?: string;
  MetadataList?: { Name: string; Value: string }[];
  Description?: string;
};
export type ProductCatalogue = { Results?: ProductCatalogueItem[] };

export type BundleOffer = {
  catalogItemId: string;
  active?: boolean;
  preActivated?: boolean;
  metaData?: Record<string, string>;
  /** The codes of its pictures. */
  imagePath?: { activeImg?: string; inactiveImg?: string; descImg?: string };
};
export type BundleOfferGroup = { metaData?: Record<string, string>; offers?: BundleOffer[] };
export type BundleOfferCatalogue = { bundleOffers?: Record<string, BundleOfferGroup> };

export const makeGetRequestForPlanSelection = createAction('ACTION_PLAN_SELECTION_REQUEST');
export const handleGetResponseForPlanSelection = createAction<ProductCatalogue>(
  'ACTION_PLAN_SELECTION_RESPONSE',
);
export const handleGetResponseErrorForPlanSelection = createAction<unknown>('ACTION_PLAN_SELECTION_ERROR');
export const planSelectionClearRequest = createAction('ACTION_PLAN_SELECTION_CLEAR_REQUEST');

export const makeGetRequestForPlanSelectionV2 = createAction('ACTION_PLAN_SELECTION_REQUEST_V2');
export const handleGetResponseForPlanSelectionV2 = createAction<PlanCatalogue>(
  'ACTION_PLAN_SELECTION_RESPONSE_V2',
);
export const handleGetResponseErrorForPlanSelectionV2 = createAction<unknown>(
  'ACTION_PLAN_SELECTION_ERROR_V2',
);
export const planSelectionClearRequestV2 = createAction('ACTION_PLAN_SELECTION_CLEAR_REQUEST_V2');

export const makeGetRequestForPlanOffer = createAction('ACTION_PLAN_OFFER_REQUEST');
export const handleGetResponseForPlanOffer = createAction<BundleOfferCatalogue>('ACTION_PLAN_OFFER_RESPONSE');
export const handleGetResponseErrorForPlanOffer = createAction<unknown>('ACTION_PLAN_OFFER_ERROR');
export const planOfferClear = createAction('ACTION_PLAN_OFFER_CLEAR');

const MAIN_PLAN_CYCLE_OFFSET = '2';

const mainPlansByPeriod = (catalogue: PlanCatalogue | null | undefined) => {
  const byDays: Record<string, PlanCatalogueItem> = {};
  for (const item of catalogue?.productInfoList ?? []) {
    if (item?.catalogItemId === MAIN_PLAN_ITEM && item.cycleOffsetType === MAIN_PLAN_CYCLE_OFFSET) {
      byDays[item.cyclePeriodInterval] = item;
    }
  }
  return byDays;
};

type PlanSelection = {
  isFetching: boolean;
  isError: boolean;
  response: ProductCatalogue | null;
  error: unknown;
  planCatalogueIsFetching: boolean;
  /** Holds one element: the monthly plans. */
  planCatalogueResponse: PlanCatalogue | null;
  planCatalogueError: unknown;
  longTermPlan: PlanCatalogueItem | null;
  weeklyTrialPlan: PlanCombination | null;
};

const planSelection: PlanSelection = {
  isFetching: false,
  isError: false,
  response: null,
  error: null,
  planCatalogueIsFetching: false,
  planCatalogueResponse: null,
  planCatalogueError: null,
  longTermPlan: null,
  weeklyTrialPlan: null,
};

export const planSelectionReducer = lastingSlice(planSelection, on => {
  on(makeGetRequestForPlanSelection, { isFetching: true, error: null });
  on(handleGetResponseForPlanSelection, response => ({ isFetching: false, response }));
  on(handleGetResponseErrorForPlanSelection, error => ({ isFetching: false, isError: true, error }));
  on(planSelectionClearRequest, { response: null });

  on(makeGetRequestForPlanSelectionV2, {
    planCatalogueIsFetching: true,
    planCatalogueError: null,
    weeklyTrialPlan: null,
    longTermPlan: null,
  });
  on(handleGetResponseForPlanSelectionV2, catalogue => {
    const plans = mainPlansByPeriod(catalogue);
    return {
      planCatalogueIsFetching: false,
      planCatalogueResponse: { productInfoList: [plans[DAYS_PER_MONTH]] },
      longTermPlan: plans[LONG_TERM_DAYS] ?? null,
      weeklyTrialPlan: plans[WEEKLY_TRIAL_PLAN_VALIDITY]?.combinations?.[0] ?? null,
    };
  });
  on(handleGetResponseErrorForPlanSelectionV2, planCatalogueError => ({
    planCatalogueIsFetching: false,
    planCatalogueError,
  }));
  on(planSelectionClearRequestV2, {
    planCatalogueIsFetching: false,
    planCatalogueError: null,
    planCatalogueResponse: null,
    weeklyTrialPlan: null,
    longTermPlan: null,
  });
});

type PlanOffer = {
  planOfferLoading: boolean;
  planOfferResponse: BundleOfferCatalogue | null;
  planOfferError: unknown;
};

const planOffer: PlanOffer = { planOfferLoading: false, planOfferResponse: null, planOfferError: null };

export const planOfferReducer = lastingSlice(planOffer, on => {
  on(makeGetRequestForPlanOffer, { planOfferLoading: true, planOfferResponse: null, planOfferError: null });
  on(handleGetResponseForPlanOffer, planOfferResponse => ({
    planOfferLoading: false,
    planOfferResponse,
    planOfferError: null,
  }));
  on(handleGetResponseErrorForPlanOffer, planOfferError => ({ planOfferLoading: false, planOfferError }));
  on(planOfferClear, planOffer);
});

/** The catalogue of all products. */
export const planSelectionRequest = lasting.serverCall(
  (_nothing: void) =>
    record<ProductCatalogue>(gateway.get(at('productcatalogCached', PLAN_SELECTION)), 'Results')
      .then(withoutNulls)
      .then(answer => withRows(answer, { Results: ['CatalogItemId'] })),
  makeGetRequestForPlanSelection,
  handleGetResponseForPlanSelection,
  withAnswer(handleGetResponseErrorForPlanSelection),
);

/** The catalogue of the plans. */
export const planSelectionRequestV2 = lasting.serverCall(
  (_nothing: void) =>
    record<PlanCatalogue>(gateway.get(at('productcatalogCached', PLAN_SELECTION_V2)), 'productInfoList')
      .then(withoutNulls)
      .then(answer => ({
        productInfoList: rows<PlanCatalogueItem>(answer.productInfoList, 'catalogItemId').map(item => ({
          ...item,
          combinations:
            item.combinations && rows<PlanCombination>(item.combinations, 'combinationId').map(readPlan),
        })),
      })),
  makeGetRequestForPlanSelectionV2,
  handleGetResponseForPlanSelectionV2,
  withAnswer(handleGetResponseErrorForPlanSelectionV2),
);

const readGroup = (group: BundleOfferGroup): BundleOfferGroup => ({
  ...group,
  offers: rows<BundleOffer>(group.offers, 'catalogItemId').map(offer => withTexts(offer, 'catalogItemId')),
});

const readOffers = ({ bundleOffers, ...answer }: BundleOfferCatalogue): BundleOfferCatalogue => ({
  ...answer,
  ...(bundleOffers && {
    bundleOffers: Object.fromEntries(
      Object.entries(bundleOffers).map(([id, group]) => [id, readGroup(group)]),
    ),
  }),
});

/** The catalogue of the partner apps. */
export const planOfferRequest = lasting.serverCall(
  (_nothing: void) =>
    record<BundleOfferCatalogue>(gateway.get(at('productcatalogCached', PLAN_BUNDLED_OFFER)))
      .then(withoutNulls)
      .then(readOffers),
  makeGetRequestForPlanOffer,
  handleGetResponseForPlanOffer,
  withAnswer(handleGetResponseErrorForPlanOffer),
);
