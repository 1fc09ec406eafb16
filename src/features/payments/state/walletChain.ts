import type { OrderNumber } from '@/features/checkout/state/orderRecords';
import { getLocaleInitials } from '@/i18n/locale';
import {
  KIVO_WALLET_REDIRECT_URL,
  KIVO_WALLET_STATUS,
  MOVRA_WEBVIEW_URL,
} from '@/services/constants/products';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { getUrlParams } from '@/services/format/texts';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed, type Outcome } from '@/services/state/outcome';
import { findOutIfPaid, lacksVerdict } from './lostAnswer';
import { type PayingScreen, visitPage, type WalletPageRoute } from './pageVisit';
import type { PaymentStartRequest } from './paymentStart';
import { type PaymentError, type RefusedCode, refusedCodeOf } from './refusedCode';
import {
  actionGetTransactionIdClearReducer,
  getMovraUserFriendlyMsgError,
  getTransactionId,
  type ProviderPaymentUpdate,
  reportPayment,
} from './wallet';

type WalletOrder = {
  page: WalletPageRoute;
  orderNumber: OrderNumber;
  start: Omit<PaymentStartRequest, 'redirectUrl' | 'serviceType' | 'language'>;
  /** What the confirmation says beyond the payer, the transaction and its token. */
  confirmation: Pick<ProviderPaymentUpdate, 'amount' | 'discount' | 'code' | 'activated'>;
  onPageOpen?: () => void;
  /** That of the attempt before. It is confirmed again, and the wallet is not asked for the money twice. */
  unconfirmed?: Unconfirmed;
};

/** What the wallet's page has ended with, as long as the service has not said what became of it. */
export type Unconfirmed = { update: ProviderPaymentUpdate; orderNumber: OrderNumber };

export type WalletFailure = {
  /** "pageLeft": the user came back by himself, and needs no sheet. */
  step: 'start' | 'pageLeft' | 'pageError' | 'confirmation';
  /** The provider's reason, or the general one. */
  message: string;
  /** The order, when its money may have been taken. */
  orderInDoubt?: OrderNumber;
  unconfirmed?: Unconfirmed;
  refusedCode?: RefusedCode;
};

const fail = (step: WalletFailure['step'], error?: PaymentError, msg?: string) =>
  failed<WalletFailure>({
    step,
    message: getMovraUserFriendlyMsgError(msg),
    refusedCode: refusedCodeOf(error),
  });

/** Pays an order on the wallet's own page. Only the service's answer to the page's token makes it paid. */
export async function payByWallet(order: WalletOrder, screen: PayingScreen) {
  try {
    return await (order.unconfirmed ? confirm(order.unconfirmed, true) : walk(order, screen));
  } finally {
    dispatchAction(actionGetTransactionIdClearReducer());
  }
}

async function walk(order: WalletOrder, screen: PayingScreen): Promise<Outcome<null, WalletFailure>> {
  const { page, start, confirmation, orderNumber } = order;
  const started = await getTransactionId({
    ...start,
    redirectUrl: KIVO_WALLET_REDIRECT_URL,
    serviceType: 'WALLET',
    language: getLocaleInitials(),
  });
  if (started.is !== 'answer') return started.is === 'void' ? started : fail('start', started.error);
  const { transactionId, serviceType, orderId } = started.answer;

  dispatchAction(actionGetTransactionIdClearReducer());
  order.onPageOpen?.();
  await visitPage(screen, page, formate(MOVRA_WEBVIEW_URL, encodeText(transactionId)), ({ walletReducer }) =>
    Boolean(walletReducer.walletPaymentUrl || walletReducer.walletPaymentError),
  );
  const { walletPaymentUrl, walletPaymentError } = getState().walletReducer;
  if (!walletPaymentUrl) return fail(walletPaymentError ? 'pageError' : 'pageLeft');

  const update = {
    ...confirmation,
    msisdn: start.msisdn,
    orderId: orderId ?? start.orderId,
    serviceType,
    transactionId,
    userId: start.userId,
    token: getUrlParams(walletPaymentUrl).token,
    tax: start.tax ?? 0,
    vendorId: 'Movra',
  };
  return confirm({ update, orderNumber });
}

async function confirm(unconfirmed: Unconfirmed, isRepeat = false): Promise<Outcome<null, WalletFailure>> {
  const { update, orderNumber } = unconfirmed;
  const reported = await reportPayment(update);
  if (reported.is === 'void') return reported;
  if (reported.is === 'answer' && reported.answer.status === KIVO_WALLET_STATUS.success)
    return answered(null);

  const isInDoubt = lacksVerdict(reported.is === 'answer' ? reported.answer : reported.error);
  // A repeat may be refused just because the first one has paid.
  const found = isInDoubt || isRepeat ? await findOutIfPaid(orderNumber) : 'unpaid';
  if (found === 'paid') return answered(null);
  if (isInDoubt || found === 'unknown') {
    const message = getMovraUserFriendlyMsgError();
    return failed({ step: 'confirmation', message, orderInDoubt: orderNumber, unconfirmed });
  }
  return reported.is === 'error'
    ? fail('confirmation', reported.error)
    : fail('confirmation', undefined, reported.answer.msg);
}
