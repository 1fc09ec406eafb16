import { useEffect, useRef, useState } from 'react';
import type { TextKey } from '@/i18n/texts/types';
import type { ScreenProps } from '@/services/navigation';
import { useRequest } from '@/ui/hooks/useRequest';
import { codeOf } from '@/ui/inputs/cleaning';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { codeKinds } from '../shared/codeKinds';
import type { Cart } from '../state/cart';
import type { CodeKind } from '../state/promotionCart';
import { changeCode } from './changeCode';

type Entry = { kind: CodeKind; text: string; error?: TextKey };

type Given = {
  cart: Cart | null | undefined;
  /** The codes of a cancelled order stay as they are. */
  isLocked: boolean;
  onFailure: () => void;
  screen: ScreenProps<'CHECKOUT_SUMMARY'>;
};

/** Entering and removing the promo code and the referral code. */
export function useCodes({ cart, isLocked, onFailure, screen: { navigation, route } }: Given) {
  const refusedCode = route.params?.refusedCode;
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
  const remove = (kind: CodeKind) => void (cart && change.send({ cart, kind, code: '' }));
  useEffect(() => {
    if (!cart || !refusedCode) return;
    navigation.setParams({ refusedCode: undefined });
    remove(refusedCode);
  });

  return {
    cart,
    isLocked,
    isBusy: change.isBusy,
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
      remove(removal.kind);
    },
  };
}

export type Codes = ReturnType<typeof useCodes>;
