// What the codes on a cart are worth: the promo code in `couponCode`, the referral code in `promoCode`.

/** Where a code is looked at, in the order of the journey. */
const STEPS = ['entry', 'status', 'payment'] as const;
type Step = (typeof STEPS)[number];

export type Code = {
  shows: string;
  isReferral?: boolean;
  percent?: number;
  cap?: number;
  reward?: { addData?: number; addVoice?: number; addCredit?: number };
  /** From this step on it is no longer taken. */
  expiresAt?: Step;
};

const referral: Code = {
  shows: 'a referral: TAZU and any four digits',
  isReferral: true,
  reward: { addData: 5120 },
};

export const promoCodes: Record<string, Code> = {
  SAVE20: { shows: '20 % off, at most 5,000 IQD', percent: 20, cap: 5000 },
  FREELINE: { shows: 'nothing is left to pay', percent: 100 },
  GIFT: {
    shows: 'data, minutes and credit, but no discount',
    reward: { addData: 2048, addVoice: 100, addCredit: 5000 },
  },
  BYGONE: { shows: 'has expired', percent: 10, expiresAt: 'entry' },
  LASTCALL: { shows: 'expires before Next', percent: 10, expiresAt: 'status' },
  TOOLATE: { shows: 'expires before the payment', percent: 10, expiresAt: 'payment' },
  TAZU0001: referral,
  TAZULAST: { ...referral, shows: 'a referral that expires before Next', expiresAt: 'status' },
  TAZULATE: { ...referral, shows: 'a referral that expires before the payment', expiresAt: 'payment' },
};

export const findCode = (typed?: string | null): Code | undefined => {
  const name = typed?.toUpperCase() ?? '';
  return /^TAZU\d{4}$/.test(name) ? referral : promoCodes[name];
};

export const isGoodAt = (code: Code | undefined, step: Step): code is Code =>
  Boolean(code && (!code.expiresAt || STEPS.indexOf(step) < STEPS.indexOf(code.expiresAt)));

type Codes = { couponCode?: string | null; promoCode?: string | null; [field: string]: unknown };

/** Which code of a cart or a payment is not taken at this step. */
export const rejectedCode = ({ couponCode, promoCode }: Codes, step: Step) => {
  const [promo, referral] = [couponCode, promoCode].map(findCode);
  if (couponCode && (!isGoodAt(promo, step) || promo.isReferral)) return 'promo';
  if (promoCode && (!isGoodAt(referral, step) || !referral.isReferral)) return 'referral';
};
