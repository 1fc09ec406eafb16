import type { KycRecord } from './state/kyc';

declare module '@/services/navigation' {
  interface RouteParams {
    INPUT_KIVO_AGREEMENT: { msisdn: string };
    INPUT_KIVO_OTP_VALIDATOR: { msisdn: string };
    /** Kivo's reasons for keeping the number, joined by "||". */
    INPUT_KIVO_MNP_ERROR_PAGE: { erorCode: string; customerType: string | undefined };
    ACTIVATION_ERROR_SCREEN:
      | {
          errorMsg?: string;
          /** Kivo's reasons for keeping the number, joined by "||". */
          errorCode?: string;
          customerType?: string;
          isInAppp?: boolean;
          orderType?: string | null;
        }
      | undefined;
    KYC_DOCUMENT_CHECK: { kycData: KycRecord };
  }
}
