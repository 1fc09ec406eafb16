import type { OrderNumber } from '@/features/checkout/state/orderRecords';
import { getLocaleInitials } from '@/i18n/locale';
import { KIVO_WALLET_REDIRECT_URL, MOVRA_WEBVIEW_URL } from '@/services/constants/products';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { getUrlParams } from '@/services/format/texts';
import { dispatchAction, getState } from '@/services/state/handle';
import { failed, type Outcome } from '@/services/state/outcome';
import { type PayingScreen, visitPage, type WalletPageRoute } from './pageVisit';
import type { PaymentStartRequest } from './paymentStart';
import { type PaymentError, type RefusedCode, refusedCodeOf } from './refusedCode';
import { forgetPayment, keepInMind, settle } from './unconfirmed';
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
};

export type WalletFailure = {
  /** "pageLeft": the user came back by himself, and needs no sheet. */
  step: 'start' | 'pageLeft' | 'pageError' | 'confirmation';
  /** The provider's reason, or the general one. */
  message: string;
  /** Its money may have been taken. */
  isInDoubt?: boolean;
  refusedCode?: RefusedCode;
};

const fail = (step: WalletFailure['step'], error?: PaymentError, msg?: string) =>
  failed<WalletFailure>({
    step,
    message: getMovraUserFriendlyMsgError(msg),
    refusedCode: refusedCodeOf(error),
  });

const inDoubt = () =>
  failed<WalletFailure>({ step: 'confirmation', message: getMovraUserFriendlyMsgError(), isInDoubt: true });

/** Pays an order on the wallet's own page. Only the service's answer to the page's token makes it paid. */
export async function payByWallet(
  order: WalletOrder,
  screen: PayingScreen,
): Promise<Outcome<null, WalletFailure>> {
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
  const payment = await keepInMind({ orderNumber, amount: confirmation.amount });
  await visitPage(screen, page, formate(MOVRA_WEBVIEW_URL, encodeText(transactionId)), ({ walletReducer }) =>
    Boolean(walletReducer.walletPaymentUrl || walletReducer.walletPaymentError),
  );
  const { walletPaymentUrl, walletPaymentError } = getState().walletReducer;
  if (walletPaymentError?.isInDoubt) {
    // The user may have paid only now, long after the page was opened.
    await keepInMind({ ...payment, begunAt: Date.now() });
    return inDoubt();
  }
  if (!walletPaymentUrl) {
    forgetPayment(payment);
    return fail(walletPaymentError ? 'pageError' : 'pageLeft');
  }

  const proof = {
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
  const settled = await settle(await keepInMind({ ...payment, proof }), reportPayment);
  if (settled.is !== 'error') return settled;
  return settled.error ? fail('confirmation', settled.error, settled.error.msg) : inDoubt();
}
