import { SWITCH_3DS_VIEW_CANCELLED, SWITCH_3DS_VIEW_FAILED } from '@/services/constants/products';
import { isIos } from '@/services/device/platform';
import { CUSTOM_WEBVIEW } from '@/services/routes';
import { dispatchAction, getState } from '@/services/state/handle';
import type { Card3dsEnrollment } from './cardRecords';
import { actionCreditCardInitiatePayAndroidClear } from './cards';
import { type PayingScreen, visitPage } from './pageVisit';
import { SwitchPaymentGateway } from './SwitchPaymentGateway';

/**
 * "pageClosed" is iOS's close button, and "pageFailed" its page that did not load or that the phone has ended.
 * "pageLeft" is Android's way back, which its failed page takes, too, once it has told the user so.
 */
export type BankVerdict = 'passed' | 'noPage' | 'pageRefused' | 'pageClosed' | 'pageFailed' | 'pageLeft';

async function onAndroid(html: string, screen: PayingScreen): Promise<BankVerdict> {
  dispatchAction(actionCreditCardInitiatePayAndroidClear());
  await visitPage(screen, CUSTOM_WEBVIEW, html, ({ creditCard3dsAndroidReducer: verdict }) =>
    Boolean(verdict.shouldInitiatePay || verdict.isError),
  );
  const { shouldInitiatePay, isError } = getState().creditCard3dsAndroidReducer;
  dispatchAction(actionCreditCardInitiatePayAndroidClear());
  if (shouldInitiatePay) return 'passed';
  return isError ? 'pageRefused' : 'pageLeft';
}

async function onIos(html: string, { navigation, setIsPageOpen }: PayingScreen): Promise<BankVerdict> {
  if (!navigation.isFocused()) return 'pageLeft';
  setIsPageOpen(true);
  try {
    await SwitchPaymentGateway.open3dSecureWebView('Verify 3DS', html);
    return 'passed';
  } catch (failure) {
    const { code } = failure as { code?: string };
    if (code === SWITCH_3DS_VIEW_FAILED) return 'pageFailed';
    return code === SWITCH_3DS_VIEW_CANCELLED ? 'pageClosed' : 'pageRefused';
  } finally {
    setIsPageOpen(false);
  }
}

/** Shows the page of the card's bank, if the card needs one. A pass is no proof of payment. */
export async function open3DSWebView({ status, htmlContent }: Card3dsEnrollment, screen: PayingScreen) {
  if (status !== 'PROCEED') return 'noPage';
  return (isIos ? onIos : onAndroid)(htmlContent ?? '', screen);
}
