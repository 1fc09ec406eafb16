import { goHomeAfterPurchase } from '@/features/home/shared/afterPurchase';
import { hasGrown, isUnconfirmed, UNCONFIRMED } from '@/features/line/state/askUsage';
import { isLineBeingRead } from '@/features/line/state/reloadLine';
import {
  getSpendable,
  getUsageDetails,
  lackingFor,
  selectLastUsage,
  selectSpendable,
  type UsageData,
} from '@/features/line/state/usage';
import { getOwnNumber } from '@/features/profile/state/profile';
import { useAppNavigation } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { failed, type Outcome, VOID } from '@/services/state/outcome';
import { SERVICE_PATIENCE, withTimeLimit } from '@/services/timeLimit';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useRequest } from '@/ui/hooks/useRequest';
import type { TopupOrigin } from '../state/topUpAndPay';
import { alertNotBought } from './alertNotBought';
import { type HandOff, useTopUpAndPay } from './useTopUpAndPay';

type Sale<Order> = {
  order: Order;
  /** What the balance must hold, in IQD. 0 leaves that to the service. */
  price: number;
  /** Whether the line can still have it: its plan may have ended since the page was opened, or a new one have begun. */
  suits?: (usage: UsageData) => boolean;
  apiRequest?: HandOff['apiRequest'];
  isToppedUp?: true;
};

type Doubt = {
  price: number;
  /** The usage before the order, or at the last warning. Null where nobody knew it. */
  before: UsageData | null;
  hasWarned?: true;
};
/** By number and kind: the last order without an answer. */
const doubts: Partial<Record<string, Doubt>> = {};

const getMoney = () => selectSpendable(getState());

/** Whether the last balance shows every top-up: a reading follows each, and empties the slice until it has succeeded. */
const isMoneyKnown = () => Boolean(getState().usageReducer.usageData) && !isLineBeingRead(getState());

const readUsage = () => withTimeLimit(getUsageDetails(getOwnNumber()), SERVICE_PATIENCE).catch(() => VOID);

const mayBePaid = ({ price, before, hasWarned }: Doubt) => {
  const after = selectLastUsage(getState());
  // A top-up hides what was paid, but not what that has brought.
  if (!before || !after || hasGrown(before, after)) return true;
  // Of several add-ons some may have been refused, and calls cost a little, too. Once he is warned they may cost more:
  // whoever pays for his data as he goes must still get to buy some. Fractions are not exact, hence not the whole price.
  return getSpendable(before) - getSpendable(after) >= price * (hasWarned ? 0.9 : 0.1);
};

const isOver = ({ suits }: Sale<unknown>) => {
  const usage = selectLastUsage(getState());
  return Boolean(usage && suits && !suits(usage));
};

/** Sells from the balance. What that lacks is topped up first, and the very same order then goes on by itself. */
export function useBalanceOrder<Order>(
  origin: TopupOrigin,
  place: (order: Order) => Promise<Outcome<unknown>>,
  /** Only with the page in front: after a top-up the screen that took the money tells. */
  { onBought, onFailed }: { onBought: () => void; onFailed: () => void },
) {
  const navigation = useAppNavigation();
  const kind = `${getOwnNumber()} ${origin}`;

  /** Home shows the plan, or that there is none. */
  const leaveIfOver = (sale: Sale<Order>) => {
    if (isOver(sale) && navigation.isFocused()) goHomeAfterPurchase(navigation);
  };

  const sell = async (sale: Sale<Order>) => {
    const doubt = doubts[kind];
    const wasKnown = isMoneyKnown();
    const mustLook = doubt || lackingFor(sale.price, getMoney());
    const isCurrent = !mustLook || (await readUsage()).is === 'answer';
    if (!navigation.isFocused()) return failed();
    if (doubt && (!isCurrent || mayBePaid(doubt))) {
      // Once he is told, he may buy more. An order may still be paid for later: only what goes from now on counts.
      if (isCurrent) doubts[kind] = { ...doubt, before: selectLastUsage(getState()), hasWarned: true };
      return failed(UNCONFIRMED);
    }
    if (isOver(sale)) return failed();

    // Nobody is asked twice for the same money: the service knows whether it is there.
    const amount = isCurrent || wasKnown ? lackingFor(sale.price, getMoney()) : 0;
    if (!amount) return order(sale);
    topUpFor(sale, { amount, apiRequest: sale.apiRequest });
    return VOID;
  };

  const order = async (sale: Sale<Order>) => {
    // If the answer is lost, the balance tells whether the order was paid. The top-up's money must not hide that.
    if (sale.isToppedUp) await readUsage();
    const before = isMoneyKnown() ? selectLastUsage(getState()) : null;
    const outcome = await place(sale.order);
    if (outcome.is === 'answer') delete doubts[kind];
    // A refusal is told over the balance and the plan as they are by now. An earlier order may still be carried out.
    else if (outcome.is === 'error' && !isUnconfirmed(outcome.error)) await readUsage();
    else if (sale.price) doubts[kind] = { price: sale.price, before };
    return outcome;
  };

  const { send, isBusy } = useRequest((sale: Sale<Order>) => (sale.isToppedUp ? order(sale) : sell(sale)), {
    actsCovered: true,
    onAnswer: () => navigation.isFocused() && onBought(),
    onError: (failure, sale) => {
      if (!navigation.isFocused()) return;
      if (isUnconfirmed(failure))
        alertUnconfirmed('payment', () => readUsage().then(() => leaveIfOver(sale)));
      else if (sale.isToppedUp) alertNotBought(() => leaveIfOver(sale));
      else if (isOver(sale)) leaveIfOver(sale);
      else onFailed();
    },
  });
  const topUpFor = useTopUpAndPay(origin, (sale: Sale<Order>) => send({ ...sale, isToppedUp: true }));

  return { sell: send, isBusy };
}
