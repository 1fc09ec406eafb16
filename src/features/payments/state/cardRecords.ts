/** A text with four decimals, or the number 1 that proves a card. */
export type CardAmount = string | number;

/** An id with the prefix of the environment, or the bare number where there is none. */
export type OrderReference = string | number;

export type CardSessionRequest = { orderId: OrderReference; amount: CardAmount };

export type CardSession = {
  sessionId: string;
  merchantId: string;
  gatewayBaseUrl: string;
  apiVersion: string;
};

type Charge = {
  apiOperation: string;
  transactionId: string;
  orderId: OrderReference;
  orderAmount: CardAmount;
  orderTaxAmount: CardAmount;
  orderCurrency: 'IQD';
  orderDescription: string;
};

type NewCardCharge = Charge & {
  sessionId: string;
  secureId: OrderReference;
  cardNumber: string;
  expiryYear: string;
  expiryMonth: string;
};

export type Card3dsEnrollmentRequest = NewCardCharge & {
  secureIdResponseUrl: string;
  challengeWindowSize: string;
  screenHeight: number;
  screenWidth: number;
  language: string;
};

/** "PROCEED": the holder must pass the page of his bank. */
export type Card3dsEnrollment = { status?: string; htmlContent?: string };

/** What a screen tells of the payer and the purchase. */
export type CardPayer = {
  customerId: string;
  msisdn: string;
  /** The referral code. */
  code?: string;
  discount?: number;
  activated?: boolean;
  preferred?: boolean;
};

export type CardPaymentRequest = NewCardCharge &
  CardPayer & { targetTransactionId: string; channel?: { name: string } };

export type SavedTokenPaymentRequest = Charge & {
  paymentMethodId: SavedCard['id'];
  msisdn: string;
  transactionSource: 'MERCHANT' | 'MOTO';
  channel: { name: string };
  activated: boolean;
  targetTransactionId: string;
};

export type CardPaymentAnswer = { result?: string; status?: string; order?: { id?: OrderReference } };

export type SavedCard = {
  id: string | number;
  name?: string;
  preferred?: boolean;
  paymentMethodDetail?: {
    maskedCardNumber?: string;
    brand?: string;
    expiryMonth?: string | number;
    expiryYear?: string | number;
  };
};

export type CardRefundRequest = {
  apiOperation: string;
  transactionAmount: number;
  transactionCurrency: 'IQD';
  orderId: OrderReference | undefined;
  transactionId: string;
};

/** Where no card is preferred, the service's first one counts as the primary card. */
export const primaryFirst = (cards: SavedCard[]) => [
  ...cards.filter(({ preferred }) => preferred),
  ...cards.filter(({ preferred }) => !preferred),
];
