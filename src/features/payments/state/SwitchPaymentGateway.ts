import { environment, PROD } from '@/services/environment';
import { SwitchSDK } from './SwitchSDK';

export const SwitchPaymentGatewayRequestKeys = {
  NAME_ON_CARD: 'nameOnCard',
  CARD_NUMBER: 'cardNumber',
  SECURITY_CODE: 'securityCode',
  MONTH: 'month',
  YEAR: 'year',
  SESSION_ID: 'sessionId',
  API_VERSION: 'apiVersion',
} as const;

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
    const keys = SwitchPaymentGatewayRequestKeys;
    return SwitchSDK.updateCardDetails({
      [keys.NAME_ON_CARD]: nameOnCard,
      [keys.CARD_NUMBER]: cardNumber,
      [keys.SECURITY_CODE]: securityCode,
      [keys.MONTH]: month,
      [keys.YEAR]: year,
      [keys.SESSION_ID]: sessionId,
      [keys.API_VERSION]: apiVersion,
    });
  }

  static open3dSecureWebView(title: string, html: string) {
    return SwitchSDK.open3dSecureWebView(title, html);
  }
}
