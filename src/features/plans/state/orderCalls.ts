import { isUnconfirmed, readBeforeOrder } from '@/features/line/state/askUsage';
import { reloadLine } from '@/features/line/state/reloadLine';
import { isUserPlanValidBasedOnUsageData as hasPlan } from '@/features/line/state/usage';
import { PLAN_DOWNGRADE_SAVE_API } from '@/services/endpoints';
import { dateLibrary } from '@/services/format/dates';
import { type HttpFailure, type Reply, unwanted } from '@/services/gateway/failure';
import { at, gateway, record } from '@/services/gateway/gateway';
import { getData, isRefused, type OrderAnswer, type Purchase } from './planPurchase';

/** The service says no with status 200. */
const unlessRefused = (reply: Reply<OrderAnswer>) => {
  if (isRefused(reply.data)) throw unwanted('Refused', reply);
  return reply;
};

export const isRefusedOrder = (failure: unknown) => isRefused((failure as HttpFailure).response?.data);

/** Buys something. A refusal is a failure. */
export const postOrder = async (order: Purchase) =>
  unlessRefused({ status: 200, data: await getData(order) }).data;

/** Changes the plan that the subscriber has. A refusal is a failure. */
export const putOrder = async ({ request, userId }: Purchase) => {
  const call = gateway.put(at('myplan', PLAN_DOWNGRADE_SAVE_API, userId), request);
  const data = await record<OrderAnswer>(call);
  return unlessRefused({ status: (await call).status, data });
};

/**
 * An order that failed on its way may have been carried out, and one that was refused may lack the money that the
 * screen still shows.
 */
export const checkingAfterFailure = <Answer>(order: Promise<Answer>) =>
  order.catch(failure => {
    reloadLine();
    throw failure;
  });

type Line = { endTime?: string };

/** A page that knows of no plan any more names no end. */
const isNear = ({ endTime }: Line) => !endTime || dateLibrary(endTime).isBefore(dateLibrary().add(1, 'day'));

/**
 * For an order that names the plan's end. The plan may have been renewed since the app read it, and the old end would be
 * over at once. So near that, or what a wrong clock takes for it, the usage is asked first, and given back. An order that
 * fails here has cost nothing, and the next one has the new end.
 */
export const checkEnds = async (lines: readonly Line[], msisdn?: string) => {
  const near = lines.filter(isNear);
  if (!near.length) return undefined;
  const usage = await readBeforeOrder(msisdn);
  const ends = [usage.expiryDate, usage.byobEndTime].filter(Boolean);
  const isAnEnd = ({ endTime }: Line) =>
    endTime ? ends.some(end => dateLibrary(end).isSame(endTime, 'day')) : !ends.length;
  if (!near.every(isAnEnd)) throw new Error('The plan has been renewed.');
  return usage;
};

/** For what is sold until the plan's end. */
export const whilePlanRuns = async <Answer>(
  lines: readonly Line[],
  msisdn: string | undefined,
  order: () => Promise<Answer>,
) => {
  const usage = await checkEnds(lines, msisdn);
  if (usage && !hasPlan(usage)) throw new Error('The plan has ended.');
  return order();
};

/** The error action carries the failed answer, unless the order is in doubt: the screens look for `UNCONFIRMED`. */
export const withDoubtOrAnswer =
  <Action>(error: (payload: object) => Action, noAnswer: object) =>
  (failure: unknown) =>
    error(isUnconfirmed(failure) ? failure : ((failure as HttpFailure).response ?? noAnswer));
