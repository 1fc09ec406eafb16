import { useRef } from 'react';
import { DrawnCard } from '@/features/payments/shared/DrawnCard';
import { Heading, OutlinedButton, PayButton } from '@/features/payments/shared/pageParts';
import type { SavedCard } from '@/features/payments/state/cards';
import { strings } from '@/i18n/locale';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SavedCardsSheet } from './SavedCardsSheet';

type Props = {
  /** The primary one first. */
  cards: SavedCard[];
  canPay: boolean;
  onPay: (card: SavedCard) => void;
  onAddCard: () => void;
};

const CARD_IDS = {
  number: 'AddCreditCardPrmrycrdNumberID',
  name: 'AddCreditCardPrmrycrdTextnameID',
  expiry: 'AddCreditCardPrmrycrdExpryID',
};

export function SavedCardChoice({ cards: [primary, ...others], canPay, onPay, onAddCard }: Props) {
  const sheet = useRef<SheetHandle>(null);
  const payWithOther = (card: SavedCard) => {
    sheet.current?.close();
    onPay(card);
  };

  return (
    <>
      <Heading testID="AddCreditCardSubTitleID">{strings('top_up_credit_sub_title')}</Heading>
      <DrawnCard card={primary} brandSize={32} testIDs={CARD_IDS} />
      <PayButton
        text={strings('pay_with_primary_card')}
        isActive={canPay}
        onPress={() => onPay(primary)}
        testID="AddCreditCardPayPrimaryCardButtonID"
      />
      <OutlinedButton
        text={strings(others.length ? 'pay_with_another_card' : 'add_a_new_card')}
        isActive={canPay}
        onPress={others.length ? () => sheet.current?.open() : onAddCard}
        testID="AddCreditCardAddNewCardButton2ID"
      />
      <SavedCardsSheet ref={sheet} cards={others} onPay={payWithOther} onAddCard={onAddCard} />
    </>
  );
}
