import { Dimensions } from 'react-native';
import type { OrderNumber } from '@/features/checkout/state/orderRecords';
import { releasePromoCodeFromHold } from '@/features/checkout/state/promotionCart';
import { getLocale, isAppLangArabic, strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { registerAttributes, trackEvent } from '@/services/analytics';
import {
  API_OPERATION,
  CHALLENGE_WINDOW_FULL_SCREEN,
  PAYMENT_API_OPERATIONS,
  PAYMENT_SERVICE_TYPES,
} from '@/services/constants/products';
import { CREDIT_CARD_3DS_REDIRECT_URL } from '@/services/endpoints';
import { baseUrlWso2 } from '@/services/environment';
import { splitZeroFromBegin } from '@/services/format/texts';
import { at } from '@/services/gateway/gateway';
import { logError } from '@/services/logger';
import { answered, failed, type Outcome, VOID } from '@/services/state/outcome';
import { rememberUser } from '@/services/state/signOut';
import { AppStorage } from '@/services/storage/AppStorage';
import { findOutIfPaid, lacksVerdict, lookAtOrder } from './askOrder';
import { getOrderIdAsPerEnv, newCharge } from './cardIds';
import type { CardAmount, CardPayer, CardPaymentAnswer, CardSession } from './cardRecords';
import { check3dsEnrollment, createSession, startCardPayment, startPaymentAndSaveToken } from './cards';
import { type BankVerdict, open3DSWebView } from './open3DSWebView';
import type { PayingScreen } from './pageVisit';
import { NO_REDIRECT } from './paymentStart';
import { type PaymentError, type RefusedCode, refusedCodeOf } from './refusedCode';
import { SwitchPaymentGateway } from './SwitchPaymentGateway';
import { briefly, forgetPayment, isOrderInDoubt, keepInMind, noteArrival } from './unconfirmed';
import { type ProviderPaymentUpdate, reportPayment } from './wallet';

export type TypedCard = {
  cardHolderName: string;
  cardNumber: string;
  securityCode: string;
  /** Two digits each. */
  expiryMonth: string;
  expiryYear: string;
};

/** Where a payment can end unpaid. */
type CardStep = 'session' | 'card' | 'enrollment' | Exclude<BankVerdict, 'passed'> | 'pay';

type Rules = {
  paysWithoutPage?: boolean;
  /** The failures that the order service is told of. */
  reports: CardStep[];
  releasesPromoCode?: CardStep[];
  /** The user himself turned back, and needs no sheet. */
  isSilent: CardStep[];
  /** What it takes is given back, so nobody needs to be asked about it. */
  isGivenBack?: boolean;
  keepsSession?: CardStep[];
};

const RULES: Record<'checkout' | 'topUp' | 'addCard', Rules> = {
  checkout: {
    reports: ['card', 'enrollment', 'noPage', 'pageRefused', 'pageClosed', 'pageFailed', 'pay'],
    releasesPromoCode: ['card', 'pay'],
    isSilent: ['pageClosed', 'pageLeft'],
  },
  topUp: {
    paysWithoutPage: true,
    reports: ['enrollment', 'pageRefused', 'pageClosed', 'pageFailed', 'pay'],
    isSilent: ['pageLeft'],
  },
  addCard: {
    isGivenBack: true,
    reports: ['card', 'noPage', 'pageRefused', 'pageClosed', 'pageFailed'],
    isSilent: ['pageLeft'],
    keepsSession: ['enrollment', 'pageLeft'],
  },
};

/** What the user reads of a failure before the bank's verdict: "your bank has declined" would be untrue. */
const BEFORE_THE_BANK: Partial<Record<CardStep, TextKey>> = {
  session: 'error_generic_message',
  enrollment: 'top_up_credit_verification_payment_fail_message',
  card: 'top_up_credit_verification_payment_fail_message',
  noPage: 'top_up_credit_verification_payment_fail_message',
  pageClosed: 'top_up_credit_verification_payment_fail_message',
  pageFailed: 'top_up_credit_verification_payment_fail_message',
};

/** What a screen adds to the report of a failure. */
type Report = Pick<ProviderPaymentUpdate, 'msisdn' | 'userId'> & Partial<ProviderPaymentUpdate>;

/** What every payment by card says of itself, with a saved card too. */
type Charged = {
  purpose: keyof typeof RULES;
  orderId: string | number;
  orderNumber: OrderNumber;
  report: Report;
  amounts: { orderAmount: CardAmount; orderTaxAmount: CardAmount };
  /** The `keptSession` of the attempt before. */
  session?: CardSession;
};

export type CardOrder = Charged & {
  card: TypedCard;
  shouldSave: boolean;
  amounts: { session: CardAmount; orderAmount: CardAmount; orderTaxAmount: CardAmount };
  payer: CardPayer;
  /** Hears the id of the enrollment, before that is sent. */
  onEnrollment?: (transactionId: string) => void;
};

export type CardFailure = {
  step: CardStep;
  isSilent: boolean;
  /** Where the bank has not declined. */
  message?: string;
  /** Its money may have been taken: the screen must not say that the bank has declined. */
  isInDoubt?: boolean;
  refusedCode?: RefusedCode;
  keptSession?: CardSession;
  /** How the report ends, if one was sent. Whatever it answers, nothing is paid. */
  report?: Promise<Outcome<unknown, PaymentError>>;
};

/** Places no order: it reports that the payment of one has failed. */
export const placeFailedOrderWithCreditCard = (orderId: string | number, report: Report) =>
  reportPayment({
    amount: 0,
    orderId,
    serviceType: PAYMENT_SERVICE_TYPES.CARD,
    redirectUrl: NO_REDIRECT,
    token: 'card-token',
    language: getLocale(),
    status: 'PAYMENT_FAILED',
    ...report,
  });

/**
 * Pays an order with a card that was typed: session, gateway, enrollment, the bank's page, payment.
 * The screen draws a `SecurePageModal`, in which iOS shows that page.
 */
export async function payByNewCard(
  order: CardOrder,
  screen: PayingScreen,
): Promise<Outcome<CardPaymentAnswer, CardFailure>> {
  let { session } = order;
  // The gateway and the bank's page know nothing of a sign-out.
  const isSameUser = rememberUser();
  const fail = (step: CardStep, error?: PaymentError) => failed(endAt(step, { ...order, session }, error));

  if (!session) {
    const opened = await createSession({
      orderId: getOrderIdAsPerEnv(order.orderId),
      amount: order.amounts.session,
    });
    if (opened.is !== 'answer') return opened.is === 'void' ? opened : fail('session', opened.error);
    session = opened.answer;
    SwitchPaymentGateway.initializeSDK(session.merchantId, session.gatewayBaseUrl);
  }

  const isCardTaken = await updateCardDetailsInSession(order.card, session);
  if (!isSameUser()) return VOID;
  if (!isCardTaken) return fail('card');

  const enrollment = enrollmentOf(order, session);
  order.onEnrollment?.(enrollment.transactionId);
  const enrolled = await check3dsEnrollment(enrollment);
  if (enrolled.is !== 'answer') return enrolled.is === 'void' ? enrolled : fail('enrollment', enrolled.error);

  const verdict = await open3DSWebView(enrolled.answer, screen);
  if (!isSameUser()) return VOID;
  if (verdict !== 'passed' && !(verdict === 'noPage' && RULES[order.purpose].paysWithoutPage))
    return fail(verdict);

  const payment = {
    apiOperation: PAYMENT_API_OPERATIONS.PAY,
    ...chargeOf(order, session),
    ...order.payer,
    targetTransactionId: enrollment.transactionId,
  };
  const paid = await charge(order, () =>
    order.shouldSave
      ? startPaymentAndSaveToken({ ...payment, channel: { name: 'App' } })
      : startCardPayment(payment),
  );
  if (order.shouldSave && paid.is !== 'void') tellOfSaving(paid.is === 'answer').catch(logError);
  return paid;
}

/** Makes the one call that moves money. Where nobody says how it ended, the bank may still charge. */
export async function charge(
  order: Charged,
  pay: () => Promise<Outcome<CardPaymentAnswer, PaymentError>>,
): Promise<Outcome<CardPaymentAnswer, CardFailure>> {
  const { purpose, orderNumber, amounts } = order;
  const payment = RULES[purpose].isGivenBack
    ? undefined
    : await keepInMind({ orderNumber, amount: amounts.orderAmount });

  const sent = await pay();
  if (sent.is === 'void') return sent;
  const isInDoubt = sent.is === 'error' && lacksVerdict(sent.error);
  // A refusal may mean that an earlier payment of the same order has gone through by now.
  const look = isInDoubt ? findOutIfPaid : (number: OrderNumber) => briefly(lookAtOrder(number));
  const isPaid = sent.is === 'answer' || (await look(orderNumber)) === 'paid';
  // Whatever the order says just then: nothing is reported as failed, and the promo code stays with it.
  if (isInDoubt && !isPaid) return failed({ step: 'pay', isSilent: false, isInDoubt });

  if (payment) (isPaid ? noteArrival : forgetPayment)(payment);
  if (sent.is === 'answer') return sent;
  if (isPaid) return answered({ order: { id: getOrderIdAsPerEnv(order.orderId) } });
  return failed(endAt('pay', order, sent.error));
}

function endAt(
  step: CardStep,
  { purpose, orderId, orderNumber, report, session }: Charged,
  error?: PaymentError,
): CardFailure {
  const { reports, releasesPromoCode, isSilent, keepsSession } = RULES[purpose];
  // An earlier payment in doubt may have paid the order, which then keeps its state and its promo code.
  const mayBePaid = isOrderInDoubt(orderNumber);
  if (releasesPromoCode?.includes(step) && !mayBePaid) releasePromoCodeFromHold().catch(logError);
  // Without an error the payment has never left the phone.
  const text = step === 'pay' && !error ? 'error_generic_message' : BEFORE_THE_BANK[step];
  return {
    step,
    isSilent: isSilent.includes(step),
    message: text && strings(text),
    refusedCode: refusedCodeOf(error),
    keptSession: keepsSession?.includes(step) ? session : undefined,
    report:
      reports.includes(step) && !mayBePaid ? placeFailedOrderWithCreditCard(orderId, report) : undefined,
  };
}

const updateCardDetailsInSession = (card: TypedCard, { sessionId, apiVersion }: CardSession) =>
  SwitchPaymentGateway.updateCardDetails(
    card.cardHolderName,
    card.cardNumber,
    card.securityCode,
    card.expiryMonth,
    card.expiryYear,
    sessionId,
    apiVersion,
  ).then(
    () => true,
    () => false,
  );

const chargeOf = ({ orderId, card, amounts }: CardOrder, { sessionId }: CardSession) => ({
  sessionId,
  ...newCharge(orderId),
  secureId: getOrderIdAsPerEnv(orderId),
  orderAmount: amounts.orderAmount,
  orderTaxAmount: amounts.orderTaxAmount,
  cardNumber: card.cardNumber,
  expiryYear: card.expiryYear,
  expiryMonth: splitZeroFromBegin(card.expiryMonth),
});

function enrollmentOf(order: CardOrder, session: CardSession) {
  const charge = chargeOf(order, session);
  const { height, width } = Dimensions.get('window');
  return {
    apiOperation: API_OPERATION,
    ...charge,
    secureIdResponseUrl: baseUrlWso2 + at('paymentmanagement', CREDIT_CARD_3DS_REDIRECT_URL, charge.orderId),
    challengeWindowSize: CHALLENGE_WINDOW_FULL_SCREEN,
    screenHeight: height,
    screenWidth: width,
    language: isAppLangArabic() ? 'ar-IQ' : 'en-US',
  };
}

async function tellOfSaving(savedCreditCard: boolean) {
  if (savedCreditCard) trackEvent(strings('event_card_save'));
  await registerAttributes(await AppStorage.getUserId(), { savedCreditCard });
}
