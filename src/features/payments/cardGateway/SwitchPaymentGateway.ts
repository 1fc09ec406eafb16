import { environment, PROD } from '@/services/environment';
import { SwitchSDK } from './SwitchSDK';

/** All that the app asks of the card gateway. The security code goes nowhere else. */
export class SwitchPaymentGateway {
  static initializeSDK(merchantId: string, gatewayBaseUrl: string) {
    SwitchSDK.initSDK(merchantId, environment() === PROD, gatewayBaseUrl);
  }

  static updateCardDetails(
    nameOnCard: string,
    cardNumber: string,
    securityCode: string,
    month: string,
    year: string,
    sessionId: string,
    apiVersion: string,
  ) {
    return SwitchSDK.updateCardDetails({
      nameOnCard,
      cardNumber,
      securityCode,
      month,
      year,
      sessionId,
      apiVersion,
    });
  }

  static open3dSecureWebView(title: string, html: string) {
    return SwitchSDK.open3dSecureWebView(title, html);
  }
}
