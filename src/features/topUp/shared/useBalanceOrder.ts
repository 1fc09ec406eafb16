import { useRef } from 'react';
import { goHomeAfterPurchase } from '@/features/home/shared/afterPurchase';
import { isUnconfirmed, UNCONFIRMED } from '@/features/home/state/askUsage';
import {
  getUsageDetails,
  isUserPlanValidBasedOnUsageData as hasPlan,
  lackingFor,
  selectLastUsage,
  selectSpendable,
} from '@/features/home/state/usage';
import { getOwnNumber } from '@/features/profile/state/profile';
import { useAppNavigation } from '@/services/navigation';
import { getState } from '@/services/state/handle';
import { failed, type Outcome, VOID } from '@/services/state/outcome';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useRequest } from '@/ui/hooks/useRequest';
import type { TopupOrigin } from '../state/topUpAndPay';
import { alertNotBought } from './alertNotBought';
import { type HandOff, tellPayer, useTopUpAndPay } from './useTopUpAndPay';

type Sale<Order> = {
  order: Order;
  /** What the balance must hold, in IQD. */
  price: number;
  /** "needed" for what ends with the plan, "new" for a plan itself. */
  plan?: 'needed' | 'new';
  apiRequest?: HandOff['apiRequest'];
  isToppedUp?: true;
};

const readUsage = () => getUsageDetails(getOwnNumber());

/**
 * Sells from the balance. What that lacks is topped up first, and the very same order then goes on by itself. Money is
 * asked for, and paid again after a doubt, only by a balance that has just been read.
 */
export function useBalanceOrder<Order>(
  origin: TopupOrigin,
  place: (order: Order) => Promise<Outcome<unknown>>,
  /** Only with the page in front: after a top-up the screen that took the money tells. */
  { onBought, onFailed }: { onBought: () => void; onFailed: () => void },
) {
  const navigation = useAppNavigation();
  const isInDoubt = useRef(false);

  /** The plan has ended since the page was opened, or there is one by now: Home shows it. */
  const leaveIfOver = ({ plan }: Sale<Order>) => {
    const isOver = plan === (hasPlan(selectLastUsage(getState())) ? 'new' : 'needed');
    if (isOver && navigation.isFocused()) goHomeAfterPurchase(navigation);
    return isOver;
  };

  const sell = async (sale: Sale<Order>) => {
    const seen = selectSpendable(getState());
    if (isInDoubt.current || lackingFor(sale.price, seen)) {
      const usage = await readUsage();
      if (usage.is !== 'answer') return usage;
    }
    if (leaveIfOver(sale)) return VOID;
    const present = selectSpendable(getState());
    if (isInDoubt.current && present < seen) {
      // He is told once: without a plan every page that he loads may cost a little.
      isInDoubt.current = false;
      return failed(UNCONFIRMED);
    }
    const amount = lackingFor(sale.price, present);
    if (!amount) return order(sale);
    topUpFor(sale, { amount, apiRequest: sale.apiRequest });
    return VOID;
  };

  const order = async (sale: Sale<Order>) => {
    const outcome = await place(sale.order);
    isInDoubt.current = outcome.is === 'error' && isUnconfirmed(outcome.error);
    // Whoever tells of a failure does so over the balance as it is by now.
    if (outcome.is === 'error') await readUsage();
    if (sale.isToppedUp) tellPayer(outcome);
    return outcome;
  };

  const { send, isBusy } = useRequest((sale: Sale<Order>) => (sale.isToppedUp ? order(sale) : sell(sale)), {
    actsCovered: true,
    onAnswer: () => navigation.isFocused() && onBought(),
    onError: (failure, sale) => {
      if (!navigation.isFocused()) return;
      if (isUnconfirmed(failure))
        alertUnconfirmed('payment', () => readUsage().then(() => leaveIfOver(sale)));
      else if (sale.isToppedUp) alertNotBought();
      else onFailed();
    },
  });
  const topUpFor = useTopUpAndPay(origin, (sale: Sale<Order>) => send({ ...sale, isToppedUp: true }));

  return { sell: send, isBusy };
}
