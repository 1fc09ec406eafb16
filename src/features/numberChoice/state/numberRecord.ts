import type { Reply } from '@/services/gateway/failure';
import { list, withNumbers } from '@/services/gateway/gateway';

/** One number of the pool, or a Kivo number that moves over, as the answers, the screens' params and the cart carry it. */
export type NumberRecord = {
  msisdnId: string | number;
  /** Ten digits, without the leading 0. */
  msisdnNumber: string;
  /** 1 free, 2 silver, 3 bronze, 4 gold. */
  category?: number | string;
  categoryName?: string;
  /** "25000 IQD", or 0 for a free one. */
  price?: string | number;
  /** Of a search: 1 marks the number that has exactly the searched digits. */
  stage?: number;
  /** Of a search: the digits that matched. */
  searchCriteria?: string;
};

export const FREE = 1;
export const SILVER = 2;
export const BRONZE = 3;
export const GOLD = 4;

/**
 * The numbers that the pool offers. The number and its price may come as mere digits. What costs money, but nobody says
 * how much, is left out.
 */
export const readNumbers = async (call: Promise<Reply>) => {
  const numbers = await list<NumberRecord>(call, 'msisdnNumber');
  return numbers
    .filter(({ category, price }) => price != null || !(Number(category) > FREE))
    .map(number => ({
      ...withNumbers(number, 'stage'),
      msisdnNumber: String(number.msisdnNumber),
      price: /^\d+$/.test(String(number.price)) ? `${number.price} IQD` : number.price,
    }));
};

type Holder = { registrationId: string; userId: string | null; journeyType: string };

/** A number that comes from Kivo is none of the pool's, and costs nothing. */
export const movedNumber = (msisdnNumber: string, holder: Holder): NumberRecord => ({
  ...holder,
  category: String(FREE),
  msisdnId: '',
  msisdnNumber,
  categoryName: 'FREE',
  price: '0',
});

/** Reads a stored number. Some writers store it alone, others the line of the cart that holds it. */
export const readStoredNumber = (stored: string | null): NumberRecord | undefined => {
  const value = JSON.parse(stored || 'null');
  return value?.productDetail ?? (value || undefined);
};
