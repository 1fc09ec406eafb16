import type { TextKey } from '@/i18n/texts/types';

export const DEFAULT_CARD_FORMAT = /(\d{1,4})/g;

const brand = <Type extends string>(type: Type, startPattern: RegExp, maxCardNumberLength = 16) => ({
  type,
  startPattern,
  maxCardNumberLength,
  cvcLength: 3,
  format: DEFAULT_CARD_FORMAT,
});

const ELO = [
  '40117[89]|431274|438935|451416|457393|45763[12]|504175|506699|5067[0-7]\\d|509000|627780|636297|636368',
  '65003[0-35-9]|65004\\d|65005[01]|65040[5-9]|65043\\d|65048[5-9]|65049\\d|6505[0-2]\\d|65053[0-8]|650541',
  '650700|650720|650901|6509[2-6]\\d|65097[0-8]|651652|655000|655021',
];

/** Where two brands share leading digits, the earlier one has them. */
export const CARD_TYPES = [
  { ...brand('amex', /^3[47]/, 15), cvcLength: 4, format: /(\d{1,4})(\d{1,6})?(\d{1,5})?/ },
  brand('dankort', /^5019/),
  brand('hipercard', /^(3841[046]0|606282|637095|637568|60(?!11))/, 19),
  brand('dinersclub', /^(36|38|30[0-5])/, 14),
  brand('discover', /^(6011|65|64[4-9]|622)/),
  brand('jcb', /^35/),
  brand('laser', /^(6706|6771|6709)/, 19),
  brand('maestro', /^(5018|5020|5038|6304|6703|6708|6759|676[1-3])/, 19),
  brand('mastercard', /^(5[1-5]|677189|222[1-9]|2[3-6]\d\d|27[01]\d|2720)/),
  brand('unionpay', /^62/, 19),
  brand('visaelectron', /^4(026|17500|405|508|844|91[37])/),
  brand('elo', new RegExp(`^(${ELO.join('|')})`)),
  brand('visa', /^4/, 19),
];

type Brand = (typeof CARD_TYPES)[number]['type'];

export const CARD_TYPES_ENUM = Object.fromEntries(CARD_TYPES.map(({ type }) => [type, type])) as {
  [Type in Brand]: Type;
};

export const CARD_TYPES_LABELS_ENUM: Record<string, TextKey | undefined> = {
  ...Object.fromEntries(CARD_TYPES.map(({ type }): [Brand, TextKey] => [type, `card_text_${type}`])),
  master: 'card_text_mastercard',
};

/** The brand of a number as far as it is typed. */
export const getCardTypeByValue = (number: string) =>
  CARD_TYPES.find(({ startPattern }) => startPattern.test(number));
