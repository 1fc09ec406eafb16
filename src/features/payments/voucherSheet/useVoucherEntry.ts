import { useRef, useState } from 'react';
import { strings } from '@/i18n/locale';
import { useOnMount, useNewest } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { voucherRefusalOf } from '../state/queryAnswer';
import { checkTypedVoucher, sumOfPrices, type VoucherListItem, voucherQuery } from '../state/vouchers';

type Owner = {
  msisdn: string;
  requiredAmount: number;
  voucherList?: VoucherListItem[];
  onFirstCheck: () => void;
  onRefusal: () => void;
  onPay: (vouchers: VoucherListItem[]) => void;
};

const NO_PIN = { code: '', isComplete: false };
const DEBOUNCE = 600;

/** The PIN that is being typed, and the vouchers that were found good. */
export function useVoucherEntry(owner: Owner) {
  const [pin, setPin] = useState(NO_PIN);
  const [list, setList] = useState(owner.voucherList ?? []);
  const [errorMsg, setErrorMsg] = useState('');
  /** Set while the list holds the vouchers that a redemption did not take. */
  const [partial, setPartial] = useState<{ remaining: number }>();

  const refuse = (reason: string) => {
    setErrorMsg(reason);
    owner.onRefusal();
  };
  const query = useRequest(checkTypedVoucher, {
    newestWins: true,
    onAnswer: (answer, { voucherPin: code }) => {
      setPin(NO_PIN);
      const reason = voucherRefusalOf(answer, 'voucher_code_unavailable');
      if (reason) return refuse(reason);
      setErrorMsg('');
      setList(before => [...without(code, before), { code, price: answer.Amount }]);
    },
    onError: () => refuse(strings('input_kivo_number_generic_error')),
  });

  /** Vouchers that were not taken give way to the next one. */
  const endPartial = () => {
    if (partial) setList([]);
    setPartial(undefined);
    return partial ? [] : list;
  };

  const canCheck = pin.isComplete && !list.some(({ code }) => code === pin.code);
  const canPay = list.length > 0 && !partial;
  const check = () => {
    if (!canCheck) return;
    endPartial();
    // The same refusal is said again.
    setErrorMsg('');
    if (!list.length) owner.onFirstCheck();
    query.send(voucherQuery(owner.msisdn, pin.code));
  };
  /** What has been typed is not left out: it is checked first, and the next press pays. */
  const pay = () => {
    if (canCheck) check();
    else if (pin.code && !pin.isComplete) refuse(strings('voucher_error_code_8'));
    else if (canPay) owner.onPay(list);
  };
  const { schedule, cancel } = useLastPress({ check, pay });

  const totalAmount = sumOfPrices(list);
  const stillDue = partial && partial.remaining < 0 ? partial.remaining : owner.requiredAmount;

  return {
    value: pin.code,
    list,
    errorMsg,
    canCheck,
    canPay,
    totalAmount,
    amtRemaining: partial ? stillDue : owner.requiredAmount - totalAmount,
    isChecking: query.isBusy,
    isPartiallyDepleted: Boolean(partial),
    onEnteringValidDigits: (code: string, isComplete: boolean) => setPin({ code, isComplete }),
    deleteVoucher: ({ code }: VoucherListItem) => setList(before => without(code, before)),
    dismissError: () => setErrorMsg(''),
    press: schedule,
    cancelPress: cancel,
    endPartial,
    show: (vouchers: VoucherListItem[], remaining?: number) => {
      setList(vouchers);
      setPartial(remaining === undefined ? undefined : { remaining });
    },
    clear: () => {
      setPin(NO_PIN);
      setList([]);
      setErrorMsg('');
    },
  };
}

export type VoucherEntry = ReturnType<typeof useVoucherEntry>;

const without = (code: string, vouchers: VoucherListItem[]) => vouchers.filter(other => other.code !== code);

/** Of presses that follow each other closely only the last one acts. */
function useLastPress<Name extends string>(actions: Record<Name, () => unknown>) {
  const newest = useNewest(actions);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = () => clearTimeout(timer.current);
  useOnMount(() => cancel);
  const schedule = (name: Name) => {
    cancel();
    timer.current = setTimeout(() => newest.current[name](), DEBOUNCE);
  };
  return { schedule, cancel };
}
