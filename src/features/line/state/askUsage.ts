import { whenOnline } from '@/services/device/network';
import { type HttpFailure, isUndecided, mayStillRun } from '@/services/gateway/failure';
import { getState } from '@/services/state/handle';
import { rememberUser } from '@/services/state/signOut';
import { fetchUsage, getBalance, selectLastUsage, type UsageData } from './usage';

/** What an order fails with when nobody can tell whether it was carried out. */
export const UNCONFIRMED = { message: 'unconfirmed' } as const;

export const isUnconfirmed = (failure: unknown): failure is typeof UNCONFIRMED => failure === UNCONFIRMED;

/** The answer that an order must have had, if the usage shows that it was carried out. */
export type Proof<Answer> = (before: UsageData, after: UsageData) => Answer | false | typeof UNCONFIRMED;

/** No answer, a server's error or a body that cannot be read: none of them says that nothing happened. */
const leavesDoubt = ({ response }: HttpFailure) => isUndecided(response) || response?.data === undefined;

/** The usage right before an order. Nothing is ordered when it cannot be read, nor for whoever has left meanwhile. */
export const readBeforeOrder = async (msisdn?: string) => {
  const isSameUser = rememberUser();
  const usage = await fetchUsage(msisdn).catch(() => null);
  if (!usage) throw new Error('The usage could not be read.');
  if (!isSameUser()) throw new Error('Signed out.');
  return usage;
};

/** Usage answers that an order has overtaken: what has grown since may be that order's work. */
const outdated = new WeakSet<UsageData>();

/**
 * An order whose answer is lost may have been paid for, and whoever is told to try again then pays twice.
 * So the usage is asked first. The order has failed only when the service is done and the usage shows nothing of it.
 */
export async function askingUsageIfLost<Answer>(order: Promise<Answer>, proof: Proof<Answer>) {
  const before = selectLastUsage(getState());
  const isSameUser = rememberUser();

  const answer = await order.catch(async failure => {
    if (!leavesDoubt(failure)) throw failure;
    if (!before || outdated.has(before)) throw UNCONFIRMED;
    await whenOnline();
    if (!isSameUser()) throw failure;
    const after = await fetchUsage(getState().profileReducer.profile?.phoneNo).catch(() => undefined);
    const proven = after ? proof(before, after) : UNCONFIRMED;
    if (!after || isUnconfirmed(proven)) throw UNCONFIRMED;
    if (proven) return proven;
    throw mayStillRun(failure.response) || wasCharged(before, after) ? UNCONFIRMED : failure;
  });
  if (before) outdated.add(before);
  return answer;
}

export const wasCharged = (before: UsageData, after: UsageData) => getBalance(after) < getBalance(before);

/** Whether the line has more allowances than before, or larger ones: of one catalogue item, or of any. */
export const hasGrown = (before: UsageData, after: UsageData, item?: string | number) => {
  const sizeOf = ({ plan }: UsageData) =>
    (plan?.planDetails ?? [])
      .filter(line => item === undefined || String(line.parentCatalogItemId) === String(item))
      .reduce((size, { total }) => size + (Number(total) || 1), 0);
  return sizeOf(after) > sizeOf(before);
};
