import { useRef, useState } from 'react';
import type { TextKey } from '@/i18n/texts/types';
import { useSlice } from '@/services/state/appState';
import { attempt } from '@/services/state/tasks';
import { useAppEvent } from '@/ui/hooks/events';
import { useOnChange } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { codeOf } from '@/ui/inputs/cleaning';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import type { Cart } from '../state/cart';
import type { CodeKind } from '../state/promotionCart';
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

  useAppEvent('referral_code_removed', () => (removed.current = 'referral'));

  return isPromotionCartUpdating || reload.isBusy;
}

type Entry = { kind: CodeKind; text: string; error?: TextKey };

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
  const [entry, setEntry] = useState<Entry>({ kind: 'promo', text: '' });
  const [removal, setRemoval] = useState({ kind: 'promo' as CodeKind, code: '', isExpired: false });

  const askToRemove = (kind: CodeKind, isExpired = false) => {
    if (isLocked) return;
    setRemoval({ kind, code: cart?.[codeKinds[kind].field] ?? '', isExpired });
    removeSheet.current?.open();
  };

  const change = useRequest(changeCode, {
    onAnswer: () => {
      entrySheet.current?.close();
      setEntry({ kind: entry.kind, text: '' });
    },
    onError: (why = 'failure', { kind, code }) => {
      if (why === 'otherExpired') {
        entrySheet.current?.close();
        askToRemove(codeKinds[kind].other, true);
      } else if (!code) onFailure();
      const text = why === 'invalid' || why === 'failure' ? entry.text : '';
      const error = why === 'failure' ? 'error_generic_message' : 'checkout_summary_refferal_code_error';
      setEntry({ ...entry, text, error });
    },
  });
  const isBusyElsewhere = useRemovalElsewhere(change.isBusy, onFailure);

  return {
    cart,
    isLocked,
    isBusy: change.isBusy || isBusyElsewhere,
    entrySheet,
    entry,
    openEntry: (kind: CodeKind) => {
      setEntry({ kind, text: kind === entry.kind ? entry.text : '' });
      entrySheet.current?.open();
    },
    type: (text: string) => setEntry({ kind: entry.kind, text: codeOf(text) }),
    submit: () => void (cart && entry.text && change.send({ cart, kind: entry.kind, code: entry.text })),
    removeSheet,
    removal,
    askToRemove,
    askToRemoveExpired: (kind: CodeKind) => askToRemove(kind, true),
    confirmRemoval: () => {
      removeSheet.current?.close();
      if (cart) change.send({ cart, kind: removal.kind, code: '' });
    },
  };
}

export type Codes = ReturnType<typeof useCodes>;
