import type { PlanUsage, UsageData } from '@/features/line/state/usage';

export type TransferMode = 'credit' | 'data';

/** Credit is counted in IQD, and data in tenths of a GB: seven times 0.2 is not 1.4. It is the least amount too. */
export const STEP: Record<TransferMode, number> = { credit: 1000, data: 2 };

/** What the sender may give away. */
export type Allowance = {
  isEnabled: boolean;
  maximum: number;
  /** What the form says that he has. */
  available: number;
  /** Why nothing can be sent, where there is a reason to tell. */
  obstacle?: 'lowBalance' | 'noPlan' | 'notEnoughData' | 'limit';
};

export const NOTHING: Allowance = { isEnabled: false, maximum: 0, available: 0 };

const CREDIT_PER_CYCLE = 50_000;
const DATA_PER_CYCLE = 50;

/** The text "0" is an amount, the number 0 is none. */
const amountOr = <Other>(given: unknown, other: Other) => (given ? Number(given) || 0 : other);

const inSteps = (amount: number, mode: TransferMode) => Math.floor(amount / STEP[mode]) * STEP[mode];

export function creditAllowance({ availableAmount, monthlyAvailableAmount }: UsageData): Allowance {
  const balance = amountOr(availableAmount, undefined);
  const left = amountOr(monthlyAvailableAmount, CREDIT_PER_CYCLE);
  const off = { ...NOTHING, available: Math.max(balance ?? 0, 0) };
  if (balance !== undefined && balance < STEP.credit) return { ...off, obstacle: 'lowBalance' };
  if (left < STEP.credit) return { ...off, obstacle: 'limit' };

  const transferable = Math.min(balance ?? 0, left);
  if (!(transferable >= STEP.credit)) return off;
  const maximum = inSteps(Math.min(transferable, CREDIT_PER_CYCLE), 'credit');
  return { isEnabled: true, maximum, available: transferable };
}

const toTenths = (gigabytes: number) => Number((gigabytes * 10).toFixed(6));

/** `plan` is the data line of a plan that is valid. */
export function dataAllowance(usage: UsageData, plan?: PlanUsage['data'] | null): Allowance {
  if (!plan) return { ...NOTHING, obstacle: 'noPlan' };

  const sent = toTenths(amountOr(usage.totalDataBalanceTransfered, 0) / 1024);
  const quota = Math.floor(DATA_PER_CYCLE - sent);
  const inPlan = toTenths(plan.consumed);
  const left = sent ? Math.min(inPlan, toTenths(amountOr(usage.totalDataBalanceLeft, 0) / 1024)) : inPlan;
  const basis = Number(plan.total) === -1 && inPlan > STEP.data ? inPlan : left;

  if (basis < quota && basis < STEP.data) return { ...NOTHING, obstacle: 'notEnoughData' };
  if (quota < STEP.data) return { ...NOTHING, obstacle: 'limit' };
  if (!(left >= STEP.data)) return NOTHING;
  const maximum = basis < quota ? inSteps(basis, 'data') : quota;
  return { isEnabled: true, maximum, available: maximum };
}
