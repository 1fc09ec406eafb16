import { useState } from 'react';
import type { TypedCard } from '../state/cardChain';
import { CODE_LENGTH, isValidExpiry, NUMBER_LENGTH } from './cardEntry';

const empty = { name: '', cardNumber: '', expiry: '', securityCode: '', isSwitchOn: false };

/** The owner's side of `<CardDetails {...form.fields} />`. Call `clear` when the form leaves the screen. */
export function useCardForm() {
  const [typed, setTyped] = useState(empty);
  const keep =
    <Name extends keyof typeof empty>(name: Name) =>
    (value: (typeof empty)[Name]) =>
      setTyped(before => ({ ...before, [name]: value }));

  const { cardNumber, securityCode, expiry, isSwitchOn } = typed;
  const [expiryMonth, expiryYear = ''] = expiry.split('/');
  const card: TypedCard = {
    cardHolderName: typed.name.trim(),
    cardNumber,
    securityCode,
    expiryMonth,
    expiryYear,
  };
  const hasNumber = cardNumber.length === NUMBER_LENGTH;
  const hasCode = securityCode.length === CODE_LENGTH;

  return {
    card,
    /** Save the card, or make it the primary one. */
    isSwitchOn,
    isComplete: Boolean(card.cardHolderName) && hasNumber && hasCode && isValidExpiry(expiry),
    clear: () => setTyped(empty),
    fields: {
      cardNumber,
      isInvalidCardNumber: Boolean(cardNumber) && !hasNumber,
      isInvalidCSV: Boolean(securityCode) && !hasCode,
      onCardHolderName: keep('name'),
      onCardNumber: keep('cardNumber'),
      onExpDate: keep('expiry'),
      onCSV: keep('securityCode'),
      onSaved: keep('isSwitchOn'),
    },
  };
}
