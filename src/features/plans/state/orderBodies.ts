import {
  IN_DAYS,
  LONG_TERM_DAYS,
  MAIN_PLAN_ITEM,
  PLAN_CATEGORY_META,
  SERVICE_FEE_ITEM,
} from '@/services/constants/products';
import type { MyPlanOfferRequest, OfferRequestEntry } from './planPurchase';

// The service is exact about types: what is a number here must be one, and what is a text too.

/** The end time of what renews by itself. */
export const NEVER = '65535-12-31T23:59:59.999999Z';

const NEXT_MONTH_ITEM = '513';
const DOWNGRADE_ITEM = 489;

/** `fee`: what three months cost up front. A plan without one is monthly. */
type Chosen = { combinationId: string; fee?: number };

/** The plan in force. */
type Current = {
  msisdn?: string;
  resourceId?: string | number;
  combinationId?: string;
  isManageNextMonth?: boolean;
};

const feeLines = (ServiceFee?: number): OfferRequestEntry[] =>
  ServiceFee === undefined ? [] : [{ CatalogItemId: SERVICE_FEE_ITEM, Attr: { ServiceFee } }];

const attributes = ({ combinationId, fee }: Chosen) => ({
  CombinationId: combinationId,
  addlInfo1: fee === undefined ? PLAN_CATEGORY_META.MONTHLY : PLAN_CATEGORY_META.LONGTERM,
});

export const hasFee = ({ OfferRequestArray }: MyPlanOfferRequest) =>
  OfferRequestArray.some(({ CatalogItemId }) => CatalogItemId === SERVICE_FEE_ITEM);

export const buyNowOrder = (
  chosen: Chosen,
  { msisdn, planItem, endTime }: { msisdn?: string; planItem?: string; endTime?: string },
): MyPlanOfferRequest => {
  const CatalogItemId = planItem || MAIN_PLAN_ITEM;
  const end =
    chosen.fee === undefined
      ? { endTime }
      : { EndTimeRelativeOffset: LONG_TERM_DAYS, EndTimeRelativeOffsetUnit: IN_DAYS };
  return {
    msisdn,
    planType: 'PLAN',
    executeMode: 0,
    oldPlanIds: [CatalogItemId],
    autoRenew: false,
    OfferRequestArray: [
      ...feeLines(chosen.fee),
      { planType: 'PLAN', CatalogItemId, ...end, Attr: attributes(chosen) },
    ],
  };
};

export const nextMonthOrder = (
  chosen: Chosen,
  { msisdn, resourceId, combinationId, isManageNextMonth, expiryDate }: Current & { expiryDate?: string },
): MyPlanOfferRequest => ({
  msisdn,
  planType: 'PLAN',
  planAction: 'CHANGE_NEXT_MONTH',
  isManageNextMonth,
  OfferRequestArray: [
    {
      planType: 'PLAN',
      CatalogItemId: NEXT_MONTH_ITEM,
      resourceId,
      endTime: expiryDate,
      Attr: { ...attributes(chosen), CombinationIdOld: combinationId },
    },
    ...feeLines(chosen.fee),
  ],
});

/** The order that switches the plan's renewal. Only the end time tells on from off: `autoRenew` is true in both. */
export const autoRenewalOrder = (
  isOn: boolean,
  { msisdn, resourceId, expiryDate }: { msisdn?: string; resourceId?: string | number; expiryDate?: string },
): MyPlanOfferRequest => ({
  msisdn,
  planType: 'PLAN',
  autoRenew: true,
  OfferRequestArray: [
    { planType: 'PLAN', CatalogItemId: MAIN_PLAN_ITEM, resourceId, endTime: isOn ? NEVER : expiryDate },
  ],
});

export const boosterOrder = (
  CatalogItemId: string | number,
  { msisdn, endTime }: { msisdn?: string; endTime?: string },
): MyPlanOfferRequest => ({
  msisdn,
  planType: 'BOOSTER',
  executeMode: 0,
  OfferRequestArray: [{ planType: 'BOOSTER', CatalogItemId, endTime }],
});

export const downgradeOrder = (
  CombinationId: string,
  { msisdn, resourceId, combinationId: CombinationIdOld, isManageNextMonth }: Current,
): MyPlanOfferRequest => ({
  msisdn,
  executeMode: '0',
  planType: 'PLAN',
  isManageNextMonth,
  planAction: 'DOWNGRADE',
  OfferRequestArray: (['Credit', 'Debit'] as const).map(ServiceAction => ({
    planType: 'PLAN',
    CatalogItemId: DOWNGRADE_ITEM,
    resourceId,
    Attr: { CombinationId, CombinationIdOld, ServiceAction },
  })),
});
