import { useRef } from 'react';
import { usePayingScreen } from '@/features/payments/shared/usePayingScreen';
import { reloadSavedCards } from '@/features/payments/state/subscriber';
import { strings } from '@/i18n/locale';
import { trackEvent } from '@/services/analytics';
import { getPrice } from '@/services/format/prices';
import { SIM_SWAP } from '@/services/routes';
import { alertUnconfirmed } from '@/ui/alertUnconfirmed';
import { useRequest } from '@/ui/hooks/useRequest';
import { bonusFor } from '../state/rechargeBonus';
import { SERVICE_CHARGE, type TopUpPaymentParams } from '../state/topUpOrder';
import { useBonusTable, useRequiredAmount } from '../state/useTopUpFacts';
import { type CardChoice, topUpByCard } from './topUpByCard';
import { useTopUpResult } from './useTopUpResult';

export function useCardTopUp({ payableAmount = 0, bonusAmount = 0, isSimSwap }: TopUpPaymentParams) {
  const screen = usePayingScreen();
  const required = useRequiredAmount();
  const bonusTable = useBonusTable();
  const enrollment = useRef('');

  const result = useTopUpResult(
    strings('top_up_credit_payment_fail_message'),
    isSimSwap ? () => screen.navigation.navigate(SIM_SWAP) : undefined,
  );

  const due = Number(payableAmount) ? payableAmount : required;
  const amount = result.paid?.amount ?? Number(due);

  const topUp = (choice: CardChoice) => topUpByCard(due, choice, enrollment, screen);
  const payment = useRequest(topUp, {
    onAnswer: () => {
      trackEvent(strings('event_credit_card_topup'), {
        credit_card_top_up_amount: getPrice(amount),
        credit_card_top_up_bonusAmount: getPrice(bonusAmount),
        credit_card_payment_amount: getPrice(amount + SERVICE_CHARGE),
      });
      result.succeed({ amount, bonus: bonusFor(bonusTable, amount, 'card') });
      reloadSavedCards();
    },
    onError: failure => {
      if (!failure) result.fail({ message: strings('error_generic_message') });
      else if (failure.isInDoubt) alertUnconfirmed('payment');
      else if (!failure.isSilent) result.fail(failure);
    },
  });

  const canPay = amount > 0 && !result.paid;
  return {
    total: amount + SERVICE_CHARGE,
    canPay,
    pay: (choice: CardChoice) => canPay && payment.send(choice),
    isWaiting: payment.isBusy && !screen.isPageOpen,
    sheets: result.sheets,
  };
}
