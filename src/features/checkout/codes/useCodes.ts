import { useRef, useState } from 'react';
import { useSlice } from '@/services/state/appState';
import { attempt } from '@/services/state/tasks';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { Cart } from '../cart';
import type { CodeKind } from '../promotionCart';
import { afterUpdate, changeCode } from './changeCode';
import { codeKinds } from './codeKinds';

/** The payment screen above takes a rejected code off the cart, and leaves the rest to this one. */
function useRemovalElsewhere(isOwnChange: boolean, onFailure: () => void) {
  const { isPromotionCartUpdating, promotionCartUpdateResponse, promotionCartUpdateError } =
    useSlice('promotionCartReducer');
  const removed = useRef<CodeKind>('promo');
  const reload = useRequest(
    attempt((isDone: boolean) => afterUpdate(removed.current, '', isDone)),
    { onError: onFailure, actsCovered: true, newestWins: true },
  );

  useOnChange(promotionCartUpdateResponse ?? promotionCartUpdateError, result => {
    if (!result || isOwnChange) return;
    if (promotionCartUpdateError) onFailure();
    reload.send(!promotionCartUpdateError);
    removed.current = 'promo';
  });

  return {
    isBusy: isPromotionCartUpdating || reload.isBusy,
    onReferralCodeRemoveCall: () => void (removed.current = 'referral'),
  };
}

type Given = {
  cart: Cart | null | undefined;
  /** The codes of a cancelled order stay as they are. */
  isLocked: boolean;
  onFailure: () => void;
};

/** Entering and removing the promo code and the referral code. */
export function useCodes({ cart, isLocked, onFailure }: Given) {
  const entrySheet = useRef<SheetHandle>(null);
  const removeSheet = useRef<SheetHandle>(null);
  const [entry, setEntry] = useState({ kind: 'promo' as CodeKind, text: '', isInvalid: false });
  const [removal, setRemoval] = useState({ kind: 'promo' as CodeKind, code: '', isExpired: false });

  const askToRemove = (kind: CodeKind, isExpired = false) => {
    if (isLocked) return;
    setRemoval({ kind, code: cart?.[codeKinds[kind].field] ?? '', isExpired });
    removeSheet.current?.open();
  };

  const change = useRequest(changeCode, {
    onAnswer: () => {
      entrySheet.current?.close();
      setEntry({ ...entry, text: '', isInvalid: false });
    },
    onError: (refusal, { kind, code }) => {
      const { other } = codeKinds[kind];
      if (String(refusal?.error).startsWith(codeKinds[other].errorPrefix)) {
        entrySheet.current?.close();
        askToRemove(other, true);
      } else if (!code) onFailure();
      setEntry({ ...entry, text: refusal ? '' : entry.text, isInvalid: true });
    },
  });
  const elsewhere = useRemovalElsewhere(change.isBusy, onFailure);

  return {
    cart,
    isLocked,
    isBusy: change.isBusy || elsewhere.isBusy,
    entrySheet,
    entry,
    openEntry: (kind: CodeKind) => {
      setEntry({ kind, text: kind === entry.kind ? entry.text : '', isInvalid: false });
      entrySheet.current?.open();
    },
    type: (text: string) => setEntry({ ...entry, text, isInvalid: false }),
    submit: () =>
      void (cart && entry.text.trim() && change.send({ cart, kind: entry.kind, code: entry.text })),
    removeSheet,
    removal,
    askToRemove,
    askToRemoveExpired: (kind: CodeKind) => askToRemove(kind, true),
    confirmRemoval: () => {
      removeSheet.current?.close();
      if (cart) change.send({ cart, kind: removal.kind, code: '' });
    },
    onReferralCodeRemoveCall: elsewhere.onReferralCodeRemoveCall,
  };
}

export type Codes = ReturnType<typeof useCodes>;
