import { memory } from './state';

export const categories = [
  { id: 1, name: 'FREE', price: 0 },
  { id: 2, name: 'SILVER', price: 50_000 },
  { id: 3, name: 'BRONZE', price: 25_000 },
  { id: 4, name: 'GOLD', price: 250_000 },
];
const [FREE, SILVER, BRONZE, GOLD] = categories;

/** What makes the last six digits of a number worth its price. */
const shapes: [RegExp, (typeof categories)[number]][] = [
  [/^(\d)\1\1(\d)\2\2$|^(\d\d)\3\3$|(\d)\4{4}/, GOLD],
  [/^(\d{3})\1$|(\d)\2{3}$/, SILVER],
  [/(\d)\1\1$/, BRONZE],
];

const categoryOf = (lastSix: string) => shapes.find(([shape]) => shape.test(lastSix))?.[1] ?? FREE;

const SIZE = 4000;
const HOLD = 60 * 60 * 1000;

export type PoolNumber = {
  msisdnId: number;
  msisdnNumber: string;
  category: (typeof categories)[number];
  /** The phone that reserved it. */
  heldBy?: string;
  heldUntil: number;
};

const digits = (value: number, length: number) => String(value).padStart(length, '0');
const times = (count: number, make: (index: number) => string) =>
  Array.from({ length: count }, (_, n) => make(n));

/** The same numbers at every start: 78, two digits, and the six by which people choose. */
const create = (): PoolNumber[] => {
  const chosen = new Set([
    ...times(100, n => digits(n, 2).repeat(3)),
    ...times(100, n => digits(n, 2)[0].repeat(3) + digits(n, 2)[1].repeat(3)),
    ...times(250, n => digits((n * 37) % 1000, 3).repeat(2)),
    ...times(500, n => digits((n * 83) % 1000, 3) + String(n % 10).repeat(3)),
    ...times(SIZE, n => digits((n * 7_368_787 + 104_729) % 1_000_000, 6)),
  ]);
  return [...chosen].slice(0, SIZE).map((lastSix, index) => ({
    msisdnId: 10_001 + index,
    msisdnNumber: `78${10 + ((index * 7) % 10)}${lastSix}`,
    category: categoryOf(lastSix),
    heldUntil: 0,
  }));
};

export const pool = memory(create);

/** Numbers that somebody else always takes first: they are offered, and gone when they are to be reserved. */
export const isSnatched = ({ msisdnNumber }: PoolNumber) => msisdnNumber.endsWith('13');

/** Numbers that can be reserved, and are gone when the account is to be made. */
export const isLostLate = (msisdn: string) => msisdn.endsWith('17');

export const isFree = ({ heldUntil }: PoolNumber) => heldUntil < Date.now();

export const hold = (entry: PoolNumber, phone: string) => {
  entry.heldBy = phone;
  entry.heldUntil = Date.now() + HOLD;
};

/** A number as the answers carry it. */
export const describe = ({ msisdnId, msisdnNumber, category }: PoolNumber) => ({
  msisdnId,
  msisdnNumber,
  category: category.id,
  categoryName: category.name,
  price: `${category.price} IQD`,
});
