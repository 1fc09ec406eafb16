import { useState } from 'react';
import { Keyboard } from 'react-native';
import { type UsageData, useLastUsage } from '@/features/line/state/usage';
import { getDisplayDate } from '@/services/format/dates';
import type { HttpFailure } from '@/services/gateway/failure';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad, useRequest } from '@/ui/hooks/useRequest';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { Gift } from '../state/giftBodies';
import { readUsageOf } from '../state/transfers';
import { type Allowance, NOTHING, type TransferMode } from './allowances';
import { formatNumber, getValidDigitsFromTransferNumber, type Receiver } from './receivers';

export type SheetName =
  | NonNullable<Allowance['obstacle']>
  | 'summary'
  | 'rules'
  | 'ownNumber'
  | 'notSubscriber'
  | 'cannotReceive'
  | 'notEligible'
  | 'wentWrong'
  | 'success';

/** A gift as the summary shows it. `firstName` is empty for a typed number. */
export type Submitted = Gift & { numberText: string; firstName: string };

const REFUSALS = new Map<unknown, SheetName>([
  ['NOT_AN_QELO_CUSTOMER', 'notSubscriber'],
  ['LINE_CANNOT_RECEIVE_TRANSFER', 'cannotReceive'],
]);

export const refusalSheetOf = (failure?: HttpFailure) =>
  REFUSALS.get(failure?.response?.data?.status) ?? 'wentWrong';

type Options = {
  mode: TransferMode;
  /** The sender's. */
  msisdn: string;
  readAllowance: (own: UsageData) => Allowance;
  /** The user has confirmed, and the receiver is a subscriber: once for each confirmation. */
  onReceiverFound: (gift: Submitted, theirs: UsageData) => void;
};

/** What the two transfer screens do alike: from the sender's allowance up to the check of the receiver. */
export function useTransfer({ mode, msisdn, readAllowance, onReceiverFound }: Options) {
  const [sheets] = useState(() => new Map<SheetName, SheetHandle | null>());
  const [allowance, setAllowance] = useState(NOTHING);
  const [renewalDate, setRenewalDate] = useState('');
  const [receiver, setReceiver] = useState<Receiver>('');
  const [submitted, setSubmitted] = useState<Submitted>();

  const show = (name: SheetName) => sheets.get(name)?.open();
  const showAndReset = (name: SheetName) => {
    show(name);
    setReceiver('');
  };

  const ownUsage = useLoad(() => readUsageOf(msisdn), {
    onAnswer: usage => {
      const allowed = readAllowance(usage);
      setAllowance(allowed);
      setRenewalDate(usage.renewalDate ? getDisplayDate(usage.renewalDate) : '');
      if (allowed.obstacle) show(allowed.obstacle);
    },
    onError: () => show('wentWrong'),
  });
  // The form may lie under a top-up, and show again once that is paid.
  useOnChange(useLastUsage(), usage => usage && setAllowance(readAllowance(usage)));

  const check = useRequest((gift: Submitted) => readUsageOf(gift.target), {
    onAnswer: (theirs, gift) => onReceiverFound(gift, theirs),
    onError: failure => showAndReset(failure?.response?.status === 400 ? 'notSubscriber' : 'wentWrong'),
  });

  const submit = (amount: number) => {
    Keyboard.dismiss();
    const numberText = formatNumber(receiver);
    const target = getValidDigitsFromTransferNumber(numberText);
    if (!target) return showAndReset('notSubscriber');
    if (target === msisdn) return mode === 'credit' ? showAndReset('ownNumber') : show('ownNumber');

    const firstName = typeof receiver === 'string' ? '' : (receiver.displayName ?? '');
    setSubmitted({ amount, source: msisdn, target, numberText, firstName });
    show('summary');
  };
  const cancel = () => sheets.get('summary')?.close();
  const confirm = () => {
    cancel();
    if (submitted) check.send(submitted);
  };

  return {
    mode,
    msisdn,
    allowance,
    renewalDate,
    receiver,
    setReceiver,
    submitted,
    submit,
    cancel,
    confirm,
    show,
    showAndReset,
    bind: (name: SheetName) => (handle: SheetHandle | null) => void sheets.set(name, handle),
    isBusy: ownUsage.isBusy || check.isBusy,
  };
}

export type TransferHost = ReturnType<typeof useTransfer>;
