import { useRef, useState } from 'react';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { trackEvent } from '@/services/analytics';
import { formate } from '@/services/format/formate';
import { useAppSelector } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { useOnMount } from '@/ui/hooks/timing';
import { useRequest } from '@/ui/hooks/useRequest';
import { CardErrorBottomSheet } from '@/ui/sheets/CardErrorBottomSheet';
import { PaymentSuccessBottomSheet } from '@/ui/sheets/PaymentSuccessBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { lacksVerdict } from '../state/askOrder';
import { primaryFirst } from '../state/cardRecords';
import {
  actionSavedCardsArranged,
  changePrimaryCard,
  deleteCards,
  readSavedCards,
  type SavedCard,
} from '../state/cards';
import type { PaymentError } from '../state/refusedCode';
import { getSubscriber, reloadSavedCards } from '../state/subscriber';

/** The last list that the store has held: it holds none while it asks for the next, nor when that fails. */
function useLastList() {
  const stored = useAppSelector(state => state.creditCardSessionReducer.cardGetResponse);
  const [last, setLast] = useState(stored);
  if (stored && stored !== last) setLast(stored);
  return last;
}

type Changed = Promise<Outcome<unknown, PaymentError>>;

/** A change without a verdict may have been made all the same: the service's list tells. */
async function unlessDone(error: PaymentError | undefined, isDone: (list: SavedCard[]) => boolean): Changed {
  if (!lacksVerdict(error)) return failed(error);
  const read = await readSavedCards(getSubscriber().customerId);
  return read.is === 'answer' && isDone(read.answer) ? answered(null) : failed(error);
}

/** The store has the new order at once, and the former one again if the service does not take it. */
async function arrange({ cards, from, to }: { cards: SavedCard[]; from: number; to: number }): Changed {
  const moved = cards.filter((_, index) => index !== from);
  moved.splice(to, 0, cards[from]);
  const payload = moved.map((card, index) => ({ ...card, preferred: index === 0 }));
  dispatchAction(actionSavedCardsArranged(payload));
  const outcome = await changePrimaryCard({ customerId: getSubscriber().customerId, payload });
  if (outcome.is !== 'error') return outcome;
  dispatchAction(actionSavedCardsArranged(cards));
  return unlessDone(outcome.error, list =>
    primaryFirst(list).every(({ id }, index) => id === payload[index]?.id),
  );
}

async function remove({ id }: SavedCard): Changed {
  const outcome = await deleteCards({ customerId: getSubscriber().customerId, payload: { id } });
  return outcome.is === 'error'
    ? unlessDone(outcome.error, list => !list.some(card => card.id === id))
    : outcome;
}

/** The saved cards, the primary one first, and what can be done with them. The screen places `sheets`. */
export function useSavedCards() {
  const list = useLastList();
  const cards = primaryFirst(list ?? []);
  const [deletedNumber, setDeletedNumber] = useState('');
  const [error, setError] = useState<TextKey>('bottom_sheet_something_went_wrong');
  const successSheet = useRef<SheetHandle>(null);
  const errorSheet = useRef<SheetHandle>(null);

  const showError = (text: TextKey) => () => {
    setError(text);
    errorSheet.current?.open();
  };
  const onError = showError('bottom_sheet_something_went_wrong');
  const reading = useRequest(readSavedCards, { onError });
  const arranging = useRequest(arrange, { onError });
  const deleting = useRequest(remove, {
    onAnswer: (_, { paymentMethodDetail }) => {
      trackEvent(strings('event_card_remove'));
      reloadSavedCards();
      setDeletedNumber(paymentMethodDetail?.maskedCardNumber ?? '');
      successSheet.current?.open();
    },
    onError: showError('payment_settings_delete_card_error_message'),
  });

  // The home screen reads the list. Where that has failed, "no card is saved" would be untrue.
  useOnMount(() => {
    if (!list) reading.send(getSubscriber().customerId);
  });

  return {
    cards,
    hasNone: list?.length === 0,
    isBusy: reading.isBusy || arranging.isBusy || deleting.isBusy,
    move: (from: number, to: number) => arranging.send({ cards, from, to }),
    remove: deleting.send,
    sheets: (
      <>
        <PaymentSuccessBottomSheet
          ref={successSheet}
          message={formate(strings('payment_settings_delete_card_success_message'), deletedNumber)}
        />
        <CardErrorBottomSheet ref={errorSheet} message={strings(error)} />
      </>
    ),
  };
}
