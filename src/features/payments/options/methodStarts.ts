import AsyncStorage from '@react-native-async-storage/async-storage';
import type { ProductOrderResponse } from '@/features/checkout/state/orderRecords';
import { actionReleasePromotionCodeClear } from '@/features/checkout/state/promotionCart';
import { JOURNEY_TYPE, type JourneyType } from '@/features/newLine/state/journey';
import { readSignUpRecord } from '@/features/newLine/state/signUpRecord';
import { getLocale, strings } from '@/i18n/locale';
import { trackEvent, trackScreen } from '@/services/analytics';
import { EXTERNAL_ID } from '@/services/constants/app';
import type { PaymentMethod } from '@/services/constants/products';
import { getPrice } from '@/services/format/prices';
import { WALLET_PAYMENT } from '@/services/routes';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { dispatchAction } from '@/services/state/handle';
import { failed, type Outcome } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import type { PaymentOptionsParams } from '../routeParams';
import { lacksVerdict } from '../state/askOrder';
import { type CardFailure, payByNewCard, type TypedCard } from '../state/cardChain';
import { withFourDecimals } from '../state/cardIds';
import type { PayingScreen } from '../state/pageVisit';
import { codeFields, NO_REDIRECT, startPayment } from '../state/paymentStart';
import { type RefusedCode, refusedCodeOf } from '../state/refusedCode';
import { payByWallet } from '../state/walletChain';

/** Vouchers are paid from their own sheet. */
export type OrderMethod = Exclude<PaymentMethod, 'voucher'>;

/** One press of "Place order". */
export type Attempt = {
  method: OrderMethod;
  params: PaymentOptionsParams;
  journeyType: JourneyType | '';
  amountDue: number;
  card: TypedCard;
  saveCard: boolean;
};

export type PaymentFailure = {
  is: 'failure';
  /** Without one: "Something went wrong". */
  message?: string;
  isSilent?: boolean;
  /** The order may be paid all the same. */
  isInDoubt?: boolean;
  refusedCode?: RefusedCode;
  report?: CardFailure['report'];
};

type Payment = Attempt & ProductOrderResponse & { payer: Awaited<ReturnType<typeof readPayer>> };
/** Pays an order that has just been saved. */
export type Start = (payment: Payment, screen: PayingScreen) => Promise<Outcome<unknown, PaymentFailure>>;

/** Prices include the tax. */
export const TAX_AMOUNT = 0;

/** Who pays, as the device knows him: a newcomer has no profile yet. */
export async function readPayer() {
  const { email = '', msisdn = '', userId: accountId } = await readSignUpRecord();
  const userId = (await AppStorage.getUserId()) ?? '';
  const externalId = await AsyncStorage.getItem(EXTERNAL_ID);
  return { email, msisdn, userId, accountId: accountId ?? userId, externalId };
}

/** The cart's two codes under the names that the services have for them. */
export const codesOf = ({ couponCode, voucherCode }: PaymentOptionsParams, userId: string) =>
  codeFields({ couponCode, promoCode: voucherCode }, userId);

export const trackPaymentScreen = (
  journeyType: string,
  page: 'payment_menu' | 'card_details' | 'kivo_wallet',
) =>
  trackScreen(strings(`screen_${journeyType === JOURNEY_TYPE.JOIN_QELO ? 'join_qelo' : 'qelo_sim'}_${page}`));

const failure = (details?: Omit<PaymentFailure, 'is'>) =>
  failed<PaymentFailure>({ ...details, is: 'failure' });

/** Pays by card. */
export const onNextPress: Start = async ({ params, payer, amountDue, ...payment }, screen) => {
  if (params.couponCode) logEventInUXCam(UxCamEvents.ReferalCheckout);
  if (params.voucherCode) logEventInUXCam(UxCamEvents.CodeCheckout);
  trackPaymentScreen(payment.journeyType, 'card_details');

  const { msisdn, email, externalId, userId } = payer;
  const paid = await payByNewCard(
    {
      purpose: 'checkout',
      orderId: payment.orderId,
      orderNumber: payment.orderNumber,
      card: payment.card,
      shouldSave: payment.saveCard,
      amounts: {
        session: params.amount ?? 0,
        orderAmount: withFourDecimals(amountDue - TAX_AMOUNT),
        orderTaxAmount: withFourDecimals(TAX_AMOUNT),
      },
      payer: {
        customerId: externalId || userId,
        msisdn,
        code: params.voucherCode ?? '',
        discount: params.discount ?? 0,
      },
      report: { vendorId: 'Quilano_Credit', orderId: String(payment.orderId), msisdn, userId: email },
    },
    screen,
  );
  if (paid.is !== 'error') return paid;
  const { message = strings('payment_failure_message_text') } = paid.error ?? {};
  return failure({ ...paid.error, message });
};

export const trackCardPayment = () =>
  trackEvent(strings('event_credit_card_attempted'), { status: 'success' });

/** Pays on the wallet's page. */
export const onWalletPressed: Start = async ({ params, payer, amountDue, orderId, ...payment }, screen) => {
  const { msisdn, userId } = payer;
  const paid = await payByWallet(
    {
      page: WALLET_PAYMENT,
      orderNumber: payment.orderNumber,
      start: {
        amount: amountDue.toFixed(2),
        msisdn,
        orderId,
        tax: TAX_AMOUNT,
        userId,
        ...codesOf(params, userId),
      },
      confirmation: { amount: amountDue, discount: params.discount ?? 0, code: params.voucherCode ?? '' },
      onPageOpen: () => trackPaymentScreen(payment.journeyType, 'kivo_wallet'),
    },
    screen,
  );
  if (paid.is !== 'error') return paid;
  const { step, message, refusedCode, isInDoubt } = paid.error ?? {};
  return failure({
    refusedCode,
    isInDoubt,
    isSilent: step === 'pageLeft',
    message: step === 'start' ? strings('bottom_sheet_something_went_wrong') : message,
  });
};

export const trackWalletPayment = (amount: number) => {
  trackEvent(strings('event_movra_top-up'), {
    movra_top_up_amount: getPrice(amount),
    movra_payment_amount: getPrice(amount.toFixed(2)),
    movra_top_up_bonusAmount: '0',
  });
  trackEvent(strings('event_movra_attempted'), { status: 'success' });
};

/** Tells the payment service that the courier takes the money. */
export const onCODSelected: Start = async ({ params, payer: { msisdn, userId }, orderId }) => {
  dispatchAction(actionReleasePromotionCodeClear());
  const started = await startPayment({
    amount: 0,
    language: getLocale(),
    msisdn,
    orderId,
    tax: TAX_AMOUNT,
    vendorId: 'Quilano_Cash',
    redirectUrl: NO_REDIRECT,
    serviceType: 'COD',
    userId,
    discount: params.discount ?? 0,
    ...codesOf(params, userId),
  });
  if (started.is !== 'error') return started;
  return failure({ refusedCode: refusedCodeOf(started.error), isInDoubt: lacksVerdict(started.error) });
};
