import { whenOnline } from '@/services/device/network';
import type { HttpFailure } from '@/services/gateway/failure';
import { getState } from '@/services/state/handle';
import { fetchUsage, selectLastUsage, type UsageData } from './usage';

/** The answer that an order must have had, if the usage shows that it was carried out. */
export type Proof<Answer> = (before: UsageData, after: UsageData) => Answer | false;

const leavesDoubt = ({ response }: HttpFailure) =>
  !response || response.status >= 500 || response.data === undefined;

/** Usage answers that an order has overtaken: what has grown since may be that order's work. */
const outdated = new WeakSet<UsageData>();

/**
 * An order whose answer is lost may have been paid for, and whoever is told to try again then pays twice.
 * So the usage is asked first, and the order fails only when that shows nothing of it.
 */
export async function askingUsageIfLost<Answer>(order: Promise<Answer>, proof: Proof<Answer>) {
  const before = selectLastUsage(getState());
  if (!before) return order;

  const answer = await order.catch(async failure => {
    if (!leavesDoubt(failure) || outdated.has(before)) throw failure;
    await whenOnline();
    const after = await fetchUsage(getState().profileReducer.profile?.phoneNo).catch(() => undefined);
    const proven = after && proof(before, after);
    if (!proven) throw failure;
    return proven;
  });
  outdated.add(before);
  return answer;
}

/** Whether the line has more allowances than before, or larger ones: of one catalogue item, or of any. */
export const hasGrown = (before: UsageData, after: UsageData, item?: string | number) => {
  const sizeOf = ({ plan }: UsageData) =>
    (plan?.planDetails ?? [])
      .filter(line => item === undefined || String(line.parentCatalogItemId) === String(item))
      .reduce((size, { total }) => size + (Number(total) || 1), 0);
  return sizeOf(after) > sizeOf(before);
};
